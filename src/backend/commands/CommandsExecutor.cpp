/*
 * Runs the commands that come with an answer against the registry of model commands.
 * HandleResponseData picks out command answers and guards each command by itself, while Process
 * looks it up, skips repeated ids and executes it.
 */
#include "backend/commands/CommandsExecutor.h"

#include "engine/log/Logger.h"
#include "framework/logging/Log.h"
#include "model/RegisterModel.h"

namespace {
constexpr std::string_view LogTag = "CommandsExecutor";
}

void CommandsExecutor::HandleResponseData(const ResponseData& responseData) {
  const auto* response = dynamic_cast<const CommandResponseData*>(&responseData);
  if (response == nullptr) return PassOn(responseData);
  for (const CommandDataEnvelope& envelope : response->Data.Commands) {
    engine::Guard([&] { return "Pushed command '" + envelope.Command + "' id=" + envelope.Id; },
                  [&] { Process(envelope, response->DebugData); });
  }
}

void CommandsExecutor::Process(const CommandDataEnvelope& envelope, const std::shared_ptr<DebugData>& debugData) {
  const BackendCommandRegistry::Entry* command = _commands->Find(envelope.Command, envelope.Data.Get());
  // Checked before the id is noted, so a command that is unknown or without data does not count as
  // processed.
  if (command == nullptr || envelope.Data.IsEmpty()) {
    return Log::Warning("No command data class exists for command '" + envelope.Command + "'!", LogTag);
  }
  // The id is noted before execution: a command that throws is not run again when it is pushed
  // again. Without an id there is no such check, and it runs each time.
  if (!envelope.Id.empty() && !_processedCommands.insert(envelope.Id).second) return;
  Log::Debug("Execute '" + command->ClassName + "' id=" + (envelope.Id.empty() ? "null" : envelope.Id), LogTag);
  // The callback gets the data record and puts the request's timing into it, if its type derives
  // from IDebugData.
  _commands->Execute(*command, envelope.Data.Get(), [&](void* record) {
    if (!command->DataType->IsA(reflect::TypeOf<IDebugData>())) return;
    const reflect::Field& field = *command->DataType->FindField("DebugData");
    *static_cast<std::shared_ptr<DebugData>*>(field.Address(record)) = debugData;
  });
}

std::unique_ptr<CommandsExecutor> CreateCommandsExecutor(GameModelContext& context) {
  auto commands = std::make_unique<BackendCommands>(context);
  RegisterModel(*commands);
  return std::make_unique<CommandsExecutor>(std::move(commands));
}
