#pragma once
#include <filesystem>
#include <functional>
#include <random>
#include <string>
#include <vector>

#include "backend/commands/CommandData.h"
#include "framework/events/EventAggregator.h"
#include "model/core/BackendCommand.h"
#include "model/core/GameModelContext.h"
#include "server/Player.h"
#include "server/rules/Rules.h"

namespace server {

/// One player's game on the server's side: the client's own models and rules, on a bus and a clock of their own.
/// Whatever the two sides disagree on shows at once, as a refused command.
class World final : public IGameServices {
 public:
  /// Gives the name of a guild that another player has founded, or nothing.
  using FindGuildName = std::function<std::string(const std::string& id)>;

  World(const Player& player, const std::filesystem::path& definitions, DateTime now, std::uint32_t seed,
        FindGuildName findGuildName = {});

  /// Runs a command as it ran on the client, then lets the server's rules add what only the server knows.
  void Execute(const CommandData& command);
  /// What awaits a player who comes back: new jobs, ships and regions. The client loads it with its state.
  void Begin();
  /// For a question that comes without a command, which would bring its time along.
  void SetTime(DateTime now) { _now = now; }
  /// Adds a command that the client gets with the next answer, and applies it here.
  void Push(std::string command, const boost::json::value& data, std::string id = {});
  /// The same for what the models here know already and a client that asks again does not. The id keeps it from
  /// counting twice for a client that does.
  void Repeat(std::string command, const boost::json::value& data, std::string id = {});

  /// The wire names of what was refused since the last call.
  std::vector<std::string> TakeRefused();
  /// For the rules, of a command that the models do not know.
  void Refuse(std::string command);
  std::vector<CommandDataEnvelope> TakePushes() { return std::exchange(_pushes, {}); }
  /// Commands that the models here gave themselves. The client's models do the same, and send them.
  const std::vector<CommandData>& OwnCommands() const { return _ownCommands; }
  void SetOwnCommands(std::vector<CommandData> commands) { _ownCommands = std::move(commands); }
  void Save(Player& player) const;

  DateTime ServerTime() const override { return _now; }
  std::string DeviceId() const override { return "server"; }
  const ::Definitions& Definitions() const { return _models.Definitions(); }
  const GameModelContext& Models() const { return _models; }
  /// A section of the player's state as it stands now; an empty object when there is none.
  boost::json::value Section(const std::string& dataName) const;
  /// A number that only the server remembers, from 0.
  std::int32_t& Memory(const std::string& name) { return _memory[name]; }
  std::int32_t Memory(const std::string& name) const {
    const auto found = _memory.find(name);
    return found == _memory.end() ? 0 : found->second;
  }
  /// Under which it was founded; empty when nobody here remembers.
  std::string GuildName(const std::string& id) const;
  void RememberGuild(const std::string& id, const std::string& name);
  /// From 0 to below the count.
  std::int32_t Random(std::int32_t count);

 private:
  /// Takes the commands that the models accepted, those that they gave themselves included.
  class Recorder final : public INetworkCommandProcessor {
   public:
    void Process(const CommandInput& inputData, const ICommandOutputData& outputData,
                 const CommandAttribute& commandAttribute) override;
    std::vector<CommandData> Commands;
  };

  bool Run(const CommandData& command);
  /// Takes over what the models recorded. `last` is the player's own command among them, if any.
  void Collect(const CommandData* last);
  bool TakeOwn(const CommandData& command);
  void AnswerAll();

  DateTime _now;
  EventAggregator _events;
  GameModelContext _models;
  BackendCommands _backendCommands{_models};
  Recorder _recorder;
  Rules _rules{*this, _events};
  reflect::OrderedMap<std::string, std::int32_t> _memory;
  reflect::OrderedMap<std::string, std::string> _guilds;
  FindGuildName _findGuildName;
  std::vector<CommandData> _ownCommands;
  std::vector<CommandData> _done;  ///< the rules have not answered these yet
  std::vector<CommandData> _refused;
  std::vector<CommandDataEnvelope> _pushes;
  std::mt19937 _random;
};

}  // namespace server
