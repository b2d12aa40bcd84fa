/*
 * Lets the client's models and the server's world play against each other in one process, without
 * a network. Commands that the models process gather in _batch; Send executes them on the server
 * and plays the pushes back into the models. Restart saves the player and builds both sides anew
 * from those sections, and ExpectAgreement compares the two afterwards.
 */
#include "server/support/Table.h"

#include "backend/requests/JsonParser.h"
#include "engine/log/Logger.h"
#include "model/RegisterModel.h"
#include "model/core/ModelTable.h"
#include "reflect/Json.h"
#include "server/NewPlayer.h"

Table::Table(const std::string& sections, std::uint32_t seed, const std::filesystem::path& city) : _seed(seed) {
  engine::Logger::SetVerboseHere(false);  // of days of play only the faults count
  _player.Sections = server::NewPlayerSections("server/new-player.json", _player.PlayerId, Now, city);
  const boost::json::value own = reflect::ParseJson(sections);
  // Sections given by the test replace those of the new player whole; they are not merged.
  for (const auto& [name, section] : own.as_object()) _player.Sections[name] = reflect::JsonTree(section);
  Restart();
}

Table::~Table() { engine::Logger::SetVerboseHere(true); }

void Table::Restart() {
  // There is no server yet when the constructor calls this. Later the running world is saved
  // first, or its progress would be lost with it.
  if (Server) Server->Save(_player);
  server::BringUpToDate(_player, _periods, _gameData, Now);
  _gameData.Publish(_player);
  const std::filesystem::path gameData = _gameData.FileOf(_player.PlayerId);
  // Each restart takes the next seed, so a run can be repeated without every world drawing the
  // same numbers.
  Server = std::make_unique<server::World>(_player, gameData, Now, _seed++);
  Server->Begin();
  // Saved again after Begin, so the models below load what the server changed at its start.
  Server->Save(_player);

  // The models go before the aggregator that was injected into them is replaced.
  Models.reset();
  Events = std::make_unique<EventAggregator>();
  Models = std::make_unique<GameModelContext>();
  Models->Inject(*Events);
  Models->SetServices(static_cast<IGameServices*>(this));
  Models->LoadDefinitionDatabase("table", gameData);
  Models->CommandProcessor().InjectNetworkProcessor(static_cast<INetworkCommandProcessor*>(this));
  InitialData data;
  for (const auto& [name, section] : _player.Sections) data.Add(name, section.Get());
  Models->LoadPlayerData(&data);
  _pushed.emplace(*Models);
  RegisterModel(*_pushed);
}

bool Table::HasNews() {
  Server->Save(_player);
  return _periods.HasNews(_player, Now);
}

void Table::Process(const CommandInput& input, const ICommandOutputData&, const CommandAttribute& attribute) {
  _batch.push_back({attribute.CommandName, Now, reflect::JsonTree(ToBackendJson(input.Type, input.Data))});
}

void Table::Ask(const std::string& command, const std::string& parameters) {
  _batch.push_back({command, Now, reflect::JsonTree(reflect::ParseJson(parameters))});
}

std::vector<std::string> Table::Send() {
  // Judge empties the batch, so this is checked first. Heartbeats alone do not count as a deed.
  if (std::ranges::any_of(_batch, [](const auto& command) { return command.Command != CommandData::Heartbeat; }))
    _player.LastDeed = Now;
  std::vector<std::string> names;
  while (!_batch.empty() || !_answer.empty()) {  // models answer some pushes with commands
    // A waiting answer is heard before new commands are judged. Hearing may fill the batch again,
    // and the loop runs until both are empty.
    const Pushes answer = _answer.empty() ? Judge() : std::exchange(_answer, {});
    Hear(answer);
    for (const CommandDataEnvelope& push : answer) names.push_back(push.Command);
  }
  return names;
}

Table::Pushes Table::Judge() {
  // The batch is emptied before the first command is executed.
  for (const CommandData& command : std::exchange(_batch, {})) Server->Execute(command);
  EXPECT_EQ(Server->TakeRefused(), std::vector<std::string>()) << Now.ToText();
  return Server->TakePushes();
}

void Table::Hear(const Pushes& answer) {
  for (const CommandDataEnvelope& push : answer)
    _pushed->Execute(*_pushed->Find(push.Command, push.Data.Get()), push.Data.Get());
  Events->DispatchAsyncEvents();
}

// The server carries out the commands, but its pushes are dropped, as if the answer had been lost
// on the way. The models stay without it.
void Table::SendInVain() {
  for (const CommandData& command : std::exchange(_batch, {})) Server->Execute(command);
  EXPECT_EQ(Server->TakeRefused(), std::vector<std::string>());
  EXPECT_FALSE(Server->TakePushes().empty());
}

/// A track is listed from when it is first looked at, which is earlier on the client. So is the winner of a round, whom
/// the server names at the next start.
static boost::json::value Ordered(boost::json::value section) {
  if (section.is_object()) section.get_object().erase("ContestWinners");
  boost::json::value* tracks = section.is_object() ? section.get_object().if_contains("Milestones") : nullptr;
  if (tracks != nullptr) {
    std::ranges::sort(tracks->as_array(), {}, [](const auto& track) { return track.at("MilestoneId").as_int64(); });
  }
  return section;
}

void Table::ExpectAgreement(const std::set<std::string>& besides) const {
  const InitialData data = Models->SavePlayerData();
  for (const ModelEntry& entry : AllModels()) {
    const std::string name(entry.DataName);
    // These two refill when somebody looks, and only the client does.
    if (name == "tickets" || name == "destinations" || besides.contains(name)) continue;
    const reflect::Value section = data.Find(name);
    // Sections that the models did not save are not compared.
    if (!section) continue;
    EXPECT_EQ(Ordered(ToBackendJson(*section.GetType(), section.Data())), Ordered(Server->Section(name))) << name;
  }
}
