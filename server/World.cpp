/*
 * Replays a client's commands on models of its own and gathers what goes back: pushes, refusals
 * and the state to save. Execute asks the rules first, then Run gives the command to the models,
 * whose accepted commands the Recorder notes. Collect sorts these into _done, which AnswerAll
 * works off with the rules, and _ownCommands, which wait until the client sends the same. Such a
 * command has run here already, so TakeOwn strikes it out instead of running it twice.
 */
#include "server/World.h"

#include <boost/json.hpp>

#include "backend/requests/JsonParser.h"
#include "engine/log/Logger.h"
#include "framework/logging/Log.h"
#include "model/RegisterModel.h"
#include "model/core/ModelTable.h"
#include "reflect/Json.h"
#include "server/rules/Beginnings.h"

namespace server {
namespace {

// The time is left out, because the Recorder sets none.
bool IsSame(const CommandData& left, const CommandData& right) {
  return left.Command == right.Command && left.Parameters.Get() == right.Parameters.Get();
}

}  // namespace

World::World(const Player& player, const std::filesystem::path& definitions, DateTime now, std::uint32_t seed,
             FindGuildName findGuildName)
    : _now(now),
      _memory(player.Memory),
      _guilds(player.Guilds),
      _findGuildName(std::move(findGuildName)),
      _random(seed) {
  _models.Inject(_events);
  _models.SetServices(this);
  _models.LoadDefinitionDatabase("server", definitions);
  RegisterModel(_backendCommands);
  InitialData data;
  for (const auto& [name, section] : player.Sections) data.Add(name, section.Get());
  _models.LoadPlayerData(&data);
  // Attached after the loading, so that no command given during it is recorded.
  _models.CommandProcessor().InjectNetworkProcessor(&_recorder);
}

// Keeps the input as JSON, because Run's input object is gone once Run returns.
void World::Recorder::Process(const CommandInput& inputData, const ICommandOutputData&,
                              const CommandAttribute& commandAttribute) {
  CommandData command;
  command.Command = commandAttribute.CommandName;
  command.Parameters = reflect::JsonTree(ToBackendJson(inputData.Type, inputData.Data));
  Commands.push_back(std::move(command));
}

void World::Begin() {
  BeginSession(*this);
  AnswerAll();
  // The pushes are applied to the models by now. Left in the list, they would go out with the next
  // answer on top of a state that holds them.
  _ownCommands.clear();
  _pushes.clear();
}

void World::Execute(const CommandData& command) {
  _now = command.Time;
  if (TakeOwn(command)) return;
  // Refusals of earlier commands may still be in the list, so only its growth tells that Prepare
  // refused this one.
  const std::size_t refusedSoFar = _refused.size();
  _rules.Prepare(command);
  if (_refused.size() > refusedSoFar) return;
  // This may be taken back. If B arrives before A, which causes it, B is refused here; running A
  // then records B as an own command, and the last step of that call strikes out both.
  if (!Run(command)) _refused.push_back(command);
  AnswerAll();
  // A command that a model gives itself reaches the server before the one that caused it.
  std::erase_if(_refused, [this](const CommandData& refused) { return TakeOwn(refused); });
}

bool World::Run(const CommandData& command) {
  const CommandProcessor::Entry* entry = _models.CommandProcessor().Find(command.Command);
  if (entry == nullptr) {  // one that only the server knows
    _done.push_back(command);
    return true;
  }
  const std::shared_ptr<void> input = entry->InputType->Create();
  reflect::ReadJson(command.Parameters.Get(), *entry->InputType, input.get());
  const bool isAccepted = _models.CommandProcessor().Process(CommandInput(*entry->InputType, input.get())) != nullptr;
  // Also needed after a refusal: what is left in the recorder would be taken for part of the next
  // command.
  Collect(isAccepted ? &command : nullptr);
  return isAccepted;
}

void World::Collect(const CommandData* last) {
  std::vector<CommandData> recorded = std::exchange(_recorder.Commands, {});
  if (last != nullptr && !recorded.empty()) {
    // The player's command is recorded last, after those it caused. If A causes B, the recorder
    // holds B, A: A is dropped for the original, which has its time, _done gets A and then B, and
    // _ownCommands gets B alone.
    recorded.pop_back();
    _done.push_back(*last);
  }
  // May make the models give more commands, hence the second emptying of the recorder. The first
  // has to come before, while the player's command is still the last.
  _events.DispatchAsyncEvents();
  std::ranges::move(std::exchange(_recorder.Commands, {}), std::back_inserter(recorded));
  _ownCommands.insert(_ownCommands.end(), recorded.begin(), recorded.end());
  _done.insert(_done.end(), recorded.begin(), recorded.end());
}

bool World::TakeOwn(const CommandData& command) {
  const auto own = std::ranges::find_if(_ownCommands, [&](const CommandData& item) { return IsSame(item, command); });
  if (own == _ownCommands.end()) return false;
  // Takes out one match only: a command that the models gave twice has to come twice.
  _ownCommands.erase(own);
  return true;
}

/// What the rules push changes the models, which may then give commands of their own.
void World::AnswerAll() {
  // Collect refills the list with commands that the answers caused, so this goes on until a round
  // brings none.
  while (!_done.empty()) {
    for (const CommandData& command : std::exchange(_done, {})) _rules.Answer(command);
    Collect(nullptr);
  }
}

void World::Push(std::string command, const boost::json::value& data, std::string id) {
  const auto apply = [&] {
    const BackendCommandRegistry::Entry* entry = _backendCommands.Find(command, data);
    if (entry == nullptr) throw std::logic_error("no class is registered for it");
    _backendCommands.Execute(*entry, data);
  };
  engine::Guard([&] { return "The server's own push " + command; }, apply);
  // The name may be moved only now, since both functions above refer to it.
  Repeat(std::move(command), data, std::move(id));
}

void World::Repeat(std::string command, const boost::json::value& data, std::string id) {
  _pushes.push_back({std::move(command), std::move(id), reflect::JsonTree(data)});
}

void World::Refuse(std::string command) { _refused.emplace_back().Command = std::move(command); }

std::vector<std::string> World::TakeRefused() {
  std::vector<std::string> names;
  for (const CommandData& command : std::exchange(_refused, {})) names.push_back(command.Command);
  return names;
}

void World::Save(Player& player) const {
  player.Memory = _memory;
  player.Guilds = _guilds;
  const InitialData data = _models.SavePlayerData();
  // Goes through the models, not the data, since a section that is gone shows only by not being
  // found.
  for (const ModelEntry& entry : AllModels()) {
    const std::string name(entry.DataName);
    const reflect::Value section = data.Find(name);
    if (section) {
      player.Sections[name] = reflect::JsonTree(ToBackendJson(*section.GetType(), section.Data()));
    } else {
      player.Sections.erase(name);  // such as the guild that the player has left
    }
  }
}

boost::json::value World::Section(const std::string& dataName) const {
  const reflect::Value section = _models.SavePlayerData().Find(dataName);
  return section ? ToBackendJson(*section.GetType(), section.Data()) : boost::json::object();
}

std::string World::GuildName(const std::string& id) const {
  const auto own = _guilds.find(id);
  if (own != _guilds.end()) return own->second;
  return _findGuildName ? _findGuildName(id) : std::string();
}

void World::RememberGuild(const std::string& id, const std::string& name) {
  constexpr std::size_t Most = 20;
  constexpr std::size_t LongestName = 200;  // in bytes; the game's players have 40 letters
  // An earlier name for the same id then stays.
  if (name.size() > LongestName) return;
  _guilds[id] = name;
  // The 21st guild pushes out the first in the map's order. The key is copied, because a reference
  // to it would die with the entry being erased.
  if (_guilds.size() > Most) _guilds.erase(std::string(_guilds.begin()->first));
}

std::int32_t World::Random(std::int32_t count) {
  // Both bounds are included, so a count of 6 gives 0 to 5. The count has to be at least 1.
  return std::uniform_int_distribution<std::int32_t>(0, count - 1)(_random);
}

}  // namespace server
