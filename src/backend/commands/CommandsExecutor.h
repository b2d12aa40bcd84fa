#pragma once
#include <memory>
#include <string>
#include <unordered_set>

#include "backend/commands/CommandData.h"
#include "backend/commands/ResponseDataHandler.h"
#include "model/core/BackendCommand.h"

/// Applies the commands that the server pushes, each once by its id. One that fails is logged, and the next one runs.
class CommandsExecutor final : public ResponseDataHandler {
 public:
  explicit CommandsExecutor(std::unique_ptr<BackendCommandRegistry> commands) : _commands(std::move(commands)) {}

  /// Takes the answers to commands; any other passes on.
  void HandleResponseData(const ResponseData& responseData) override;
  bool HasProcessed(const std::string& commandId) const { return _processedCommands.contains(commandId); }

 private:
  void Process(const CommandDataEnvelope& envelope, const std::shared_ptr<DebugData>& debugData);

  std::unique_ptr<BackendCommandRegistry> _commands;
  std::unordered_set<std::string> _processedCommands;
};

/// Over all commands that the server may push to the game's models.
std::unique_ptr<CommandsExecutor> CreateCommandsExecutor(GameModelContext& context);
