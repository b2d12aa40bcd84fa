#include "server/GameServer.h"

#include <boost/json.hpp>
#include <cmath>

#include "backend/facade/VornethEndpoints.h"
#include "backend/http/Url.h"
#include "backend/requests/JsonParser.h"
#include "backend/requests/RequestData.h"
#include "engine/core/Identity.h"
#include "engine/files/Files.h"
#include "engine/log/Logger.h"
#include "reflect/Json.h"
#include "server/NewPlayer.h"
#include "server/rules/Turn.h"
#include "utils/files/FileUtils.h"

namespace server {
namespace {

/// Sections in the order in which clients load them: one group after the other.
const std::vector<std::vector<std::string>> SectionGroups{{"account"}, {"logistics", "offers"}};

std::string_view AddressOfSection(std::string_view dataName) {
  for (const std::string_view name : {"ab_test", "game", "player", "player_feature", "segmentation", "tutorial"}) {
    if (dataName == name) return "account";
  }
  for (const std::string_view name : {"destinations", "dispatcher", "factories", "jobs", "locations", "ship_contracts",
                                      "ship_offers", "tickets", "trains", "warehouse", "whistle"}) {
    if (dataName == name) return "logistics";
  }
  return "offers";
}

/// A command that the server's copy of the rules refuses. Players see its message.
constexpr std::int64_t RuleCode = 6;

/// In place of a publisher's terms, privacy policy and support page.
constexpr const char* PolicyPage =
    "<!doctype html><title>Kelmoor</title><h1>Kelmoor</h1><p>You play with a server on your own machine. All that it "
    "knows of you stays there, so it has no terms, no privacy policy and no support desk.";

/// Thrown to refuse a request.
struct Refusal {
  std::int64_t Code;
  std::string Message;
  json::value Context = nullptr;
};

std::int64_t LevelOf(const Player& player) { return PlayerSummary(player).at_pointer("/GameData/Level").as_int64(); }

template <class T>
T Read(const Request& request) {
  return reflect::FromJson<T>(request.Body);
}

std::vector<std::string> SplitPath(std::string_view path) {
  std::vector<std::string> parts;
  while (!path.empty()) {
    path.remove_prefix(1);
    const std::size_t end = std::min(path.find('/'), path.size());
    parts.emplace_back(path.substr(0, end));
    path.remove_prefix(end);
  }
  return parts;
}

std::string IdentityOf(const LoginRequestData& login) { return login.LoginType + ":" + login.Identity; }

/// The account type that a login with a platform's identity links.
std::string AccountTypeOf(std::string_view loginType) {
  if (loginType.starts_with("google")) return LoginTypeEnum::GooglePlay;
  if (loginType.starts_with("ios")) return LoginTypeEnum::GameCenter;
  return std::string(loginType);
}

void LinkAccount(Player& player, const LoginRequestData& login) {
  player.Identities.push_back(IdentityOf(login));
  player.LoginTypes.push_back(AccountTypeOf(login.LoginType));
}

}  // namespace

const std::vector<GameServer::Endpoint>& GameServer::Endpoints() {
  static const std::vector<Endpoint> endpoints{
      {VornethEndpoints::Login, "", false, &GameServer::Login},
      {VornethEndpoints::StartGame, "", true, &GameServer::StartGame},
      {VornethEndpoints::Definitions, "", true, &GameServer::Definitions},
      {VornethEndpoints::CommandProcessingCollection, "", true, &GameServer::ProcessBatch},
      {VornethEndpoints::CommandProcessing, "", true, &GameServer::ProcessCommand},
      {VornethEndpoints::UpdateDeviceId, "", true, &GameServer::UpdateDeviceId},
      {VornethEndpoints::StoreNotificationToken, "", true, &GameServer::Accept},
      {VornethEndpoints::CloudAuthToken, "", true, &GameServer::CloudAuthToken},
      {VornethEndpoints::RestoreUrl, "", true, &GameServer::Restore},
      {VornethEndpoints::RestoreActionUrl, "", true, &GameServer::DecideRestore},
      {VornethEndpoints::Leaderboard, "/:category:/:id:/:bracket:", true, &GameServer::Leaderboard},
      {VornethEndpoints::DwhEvents, "/:event_name:", false, &GameServer::Accept},
      {VornethEndpoints::AppLogs, "", false, &GameServer::Accept},
      {VornethEndpoints::SupportUrl, "", false, &GameServer::SupportUrl},
      {VornethEndpoints::ImpersonateLink, "/:player_id:", false, &GameServer::ImpersonateLink},
      {VornethEndpoints::CdnEndpoint, "", false, &GameServer::Accept},
      {VornethEndpoints::Eula, "", false, &GameServer::Accept},
      {VornethEndpoints::Privacy, "", false, &GameServer::Accept},
  };
  return endpoints;
}

GameServer::GameServer(GameServerOptions options) : _options(std::move(options)) {
  if (!_options.StateFile.empty() && std::filesystem::exists(_options.StateFile)) {
    _state = reflect::FromJson<State>(engine::ReadTextFile(_options.StateFile));
  }
  _http = std::make_unique<HttpServer>([this](const Request& request) { return Serve(request); }, _options.Port,
                                       _options.IsSecure);
  _address = _http->Address();
}

GameServer::~GameServer() = default;

void GameServer::SpoilNext(AnswerFault fault, int times) {
  const std::lock_guard lock(_mutex);
  _faults.insert(_faults.end(), static_cast<std::size_t>(times), fault);
}

void GameServer::Spoil(std::function<AnswerFault(const Request&)> choose) {
  const std::lock_guard lock(_mutex);
  _chooseFault = std::move(choose);
}

void GameServer::Push(CommandDataEnvelope command) {
  const std::lock_guard lock(_mutex);
  _pushes.push_back(std::move(command));
}

void GameServer::ShiftClock(double seconds) {
  const std::lock_guard lock(_mutex);
  _clockShift += seconds;
}

std::vector<CommandCollection> GameServer::Batches() const {
  const std::lock_guard lock(_mutex);
  return _batches;
}

std::vector<Request> GameServer::Requests() const {
  const std::lock_guard lock(_mutex);
  return _requests;
}

Answer GameServer::Serve(const Request& request) {
  // The models and rules run here a second time: a client in this process keeps its log to itself.
  engine::Logger::SetVerboseHere(false);
  const std::vector<std::string> path = SplitPath(request.Path);
  if (path.front() == "data.sqlite") return ServeFile(_gameData.FileOf(path.back()));
  if (path.front() == VornethEndpoints::Eula || path.front() == VornethEndpoints::Privacy) {
    return {.Body = PolicyPage, .ContentType = "text/html"};
  }
  if (path.front() == VornethEndpoints::CdnEndpoint) {
    if (std::ranges::find(path, "..") != path.end()) return {.Status = 404};
    std::filesystem::path file = _options.DownloadsFolder;
    for (std::size_t i = 1; i < path.size(); ++i) file /= path[i];
    return ServeFile(file);
  }
  const std::lock_guard lock(_mutex);
  if (_options.KeepsRequests) _requests.push_back(request);
  const AnswerFault fault = ChooseFault(request);
  return Spoiled({.Body = Respond(request, fault)}, fault);
}

AnswerFault GameServer::ChooseFault(const Request& request) {
  if (_faults.empty()) return _chooseFault ? _chooseFault(request) : AnswerFault();
  const AnswerFault fault = _faults.front();
  _faults.pop_front();
  return fault;
}

Answer GameServer::Spoiled(Answer answer, const AnswerFault& fault) const {
  answer.Status = fault.Status;
  answer.DelaySeconds = fault.DelaySeconds;
  answer.IsDropped = fault.IsDropped;
  answer.NeverEnds = fault.NeverEnds;
  if (fault.IsEmpty) answer.Body.clear();
  if (fault.IsBroken) answer.Body.resize(answer.Body.size() / 2);
  return answer;
}

/// The whole answer as text. A repeated request gets the answer of its first time.
std::string GameServer::Respond(const Request& request, const AnswerFault& fault) {
  const std::string id = request.GetHeader("VRNT-Request-Id");
  if (const auto known = _answers.find(id); known != _answers.end()) return known->second;

  json::object answer{{"Success", true}};
  json::value data;
  json::object error;
  try {
    if (fault.ErrorCode != 0) throw Refusal{fault.ErrorCode, "The server was told to refuse"};
    data = Route(request);
  } catch (const Refusal& refusal) {
    error = {{"Message", refusal.Message}, {"ErrorMessage", refusal.Message}, {"Code", refusal.Code}};
    if (!refusal.Context.is_null()) error["Context"] = refusal.Context;
  } catch (const std::exception& failure) {
    error = {{"Message", "The request cannot be carried out"}, {"ErrorMessage", failure.what()}, {"Code", 100}};
  }
  answer["Success"] = error.empty();
  answer["Time"] = WholeSeconds(Now().AddSeconds(fault.ClockShiftSeconds)).ToText();
  answer["RequestId"] = id;
  if (!error.empty()) {
    answer["Error"] = std::move(error);
  } else if (!data.is_null()) {
    answer["Data"] = std::move(data);
  }
  std::string text = reflect::ToText(answer);

  constexpr std::size_t MostAnswers = 1000;
  if (!id.empty()) {
    _answers.emplace(id, text);
    _answerOrder.push_back(id);
  }
  if (_answerOrder.size() > MostAnswers) {
    _answers.erase(_answerOrder.front());
    _answerOrder.pop_front();
  }
  return text;
}

json::value GameServer::Route(const Request& request) {
  Call call{request};
  std::vector<std::string> path = SplitPath(request.Path);
  if (path.front() == "get-endpoints") return GetEndpoints();
  call.Rest.assign(path.begin() + 1, path.end());

  const std::string token = request.GetHeader("VRNT-Game-Access-Token");
  const std::string playerId = request.GetHeader("VRNT-Player-Id");
  call.Who = FindPlayer([&](const Player& player) {
    return !token.empty() && player.GameAccessToken == token && player.PlayerId == playerId;
  });
  const auto needsSession = [&](bool needs) {
    if (needs && call.Who == nullptr) {
      throw Refusal{BackendErrorCodes::InvalidOrExpireAccessToken, "The session has ended"};
    }
  };
  if (path.front() == "initial-data") {
    needsSession(true);
    return InitialData(call);
  }
  for (const Endpoint& endpoint : Endpoints()) {
    if (path.front() != endpoint.Name) continue;
    needsSession(endpoint.NeedsSession);
    return (this->*endpoint.Handle)(call);
  }
  throw Refusal{404, "There is no " + request.Path};
}

Answer GameServer::ServeFile(const std::filesystem::path& file) const {
  if (!std::filesystem::is_regular_file(file)) return {.Status = 404};
  return {.Body = engine::ReadTextFile(file), .ContentType = "application/octet-stream"};
}

/// Never earlier than it was.
DateTime GameServer::Now() {
  _lastTime = std::max(_lastTime, _options.StoppedClock.value_or(DateTime::UtcNow()).AddSeconds(_clockShift));
  return _lastTime;
}

json::value GameServer::GetEndpoints() {
  EndpointsData data;
  for (const Endpoint& endpoint : Endpoints()) {
    data.Endpoints.push_back({endpoint.Name, _address + "/" + endpoint.Name + endpoint.Template});
  }
  for (const std::vector<std::string>& group : SectionGroups) {
    std::vector<std::string>& urls = data.InitialDataUrls.emplace_back();
    for (const std::string& name : group) urls.push_back(_address + "/initial-data/" + name);
  }
  return Json(data);
}

Player* GameServer::FindPlayer(const std::function<bool(const Player&)>& matches) {
  const auto found = std::ranges::find_if(_state.Players, matches);
  return found == _state.Players.end() ? nullptr : &*found;
}

Player& GameServer::NewPlayer() {
  Player& player = _state.Players.emplace_back();
  player.PlayerId = std::to_string(++_state.LastPlayerId);
  player.RememberMeToken = engine::NewGuid();
  player.Sections = NewPlayerSections(_options.NewPlayerFile, player.PlayerId, Now());
  return player;
}

LoginResponseData GameServer::StartSession(Player& player) {
  player.GameAccessToken = engine::NewGuid();
  // The client is about to load the saved state: the world starts from it too.
  _worlds.erase(player.PlayerId);
  Renew(player, Now());
  if (World* world = GetWorld(player)) {
    world->Begin();
    world->Save(player);
  }
  Save();
  return {.PlayerId = player.PlayerId,
          .GameAccessToken = player.GameAccessToken,
          .RememberMeToken = player.RememberMeToken,
          .LoginTypes = player.LoginTypes};
}

json::value GameServer::Login(const Call& call) {
  const auto login = Read<LoginRequestData>(call.From);
  Player* player = nullptr;
  if (login.LoginType == LoginType::RememberMeToken) {
    player = FindPlayer([&](const Player& candidate) { return candidate.RememberMeToken == login.Identity; });
  } else if (login.LoginType == LoginType::Impersonate) {
    const auto found = _impersonations.find(login.Identity);
    if (found != _impersonations.end()) {
      player = FindPlayer([&](const Player& candidate) { return candidate.PlayerId == found->second; });
    }
  } else {
    const std::string identity = IdentityOf(login);
    player = FindPlayer([&](const Player& candidate) {
      return std::ranges::find(candidate.Identities, identity) != candidate.Identities.end();
    });
    if (player == nullptr) {
      player = &NewPlayer();
      player->Identities.push_back(identity);
    }
  }
  if (player == nullptr) throw Refusal{BackendErrorCodes::InvalidOrExpireLoginToken, "The login is not known"};
  return Json(StartSession(*player));
}

json::value GameServer::StartGame(const Call& call) {
  // Not at the login: it takes a session to keep the account after all.
  const Player& player = *call.Who;
  if (player.DeletionTime != DateTime::MinValue()) {
    throw Refusal{BackendErrorCodes::PlayerAccountWasScheduledForDeletion, "The account will be deleted",
                  json::object{{"DeletionTime", WholeSeconds(player.DeletionTime).ToText()}}};
  }
  return nullptr;
}

json::value GameServer::Accept(const Call&) { return nullptr; }

json::value GameServer::Definitions(const Call& call) {
  const std::string& id = call.Who->PlayerId;
  GetWorld(*call.Who);  // its game data comes with it
  const std::string checksum = FileUtils::SHA1Checksum(_gameData.FileOf(id)).value_or("");
  return Json(DefinitionsResponseData{checksum.substr(0, 8), checksum, _address + "/data.sqlite/" + id});
}

json::value GameServer::InitialData(const Call& call) {
  json::array sections;
  for (const auto& [name, data] : call.Who->Sections) {
    if (call.Rest.empty() || AddressOfSection(name) != call.Rest.front()) continue;
    sections.push_back(json::object{{"Type", name}, {"Data", data.Get()}});
  }
  return sections;
}

json::value GameServer::ProcessBatch(const Call& call) {
  const auto batch = Read<CommandCollection>(call.From);
  const CommandsCollectionData answer{batch.Id, Execute(*call.Who, batch.Commands)};
  if (_options.KeepsRequests) _batches.push_back(batch);
  return Json(answer);
}

json::value GameServer::ProcessCommand(const Call& call) {
  const auto command = Read<CommandData>(call.From);
  if (command.Command == "Game:DeleteAccount") call.Who->DeletionTime = Now().AddDays(14);
  if (command.Command == "Game:KeepAccount") call.Who->DeletionTime = DateTime::MinValue();
  return Json(CommandsCollectionData{.Commands = Execute(*call.Who, {command})});
}

std::vector<CommandDataEnvelope> GameServer::Execute(Player& player, const std::vector<CommandData>& commands) {
  std::vector<CommandDataEnvelope> pushes;
  if (World* world = GetWorld(player)) {
    for (const CommandData& command : commands) world->Execute(command);
    const std::vector<std::string> refused = world->TakeRefused();
    if (!refused.empty()) throw Refusal{RuleCode, "The server's rules refuse " + refused.front()};
    pushes = world->TakePushes();
    world->Save(player);
  }
  std::ranges::move(std::exchange(_pushes, {}), std::back_inserter(pushes));
  for (CommandDataEnvelope& push : pushes) {
    if (push.Id.empty()) push.Id = player.PlayerId + "-" + std::to_string(++player.LastPush);
  }
  Save();
  return pushes;
}

World* GameServer::GetWorld(const Player& player) {
  if (_options.DefinitionsFile.empty()) return nullptr;
  std::unique_ptr<World>& world = _worlds[player.PlayerId];
  if (world == nullptr) {
    _gameData.Publish(player);
    world = std::make_unique<World>(player, _gameData.FileOf(player.PlayerId), Now(), _seeds());
  }
  return world.get();
}

json::value GameServer::CloudAuthToken(const Call& call) {
  const std::string user = "player-" + call.Who->PlayerId;
  return Json(CloudAuthTokenResponseData{user, user + "." + engine::NewGuid(), "development"});
}

json::value GameServer::UpdateDeviceId(const Call& call) {
  const auto update = Read<UpdateDeviceIdRequestData>(call.From);
  const std::string identity = IdentityOf({LoginType::DeviceId, update.DeviceId});
  // A device belongs to the player who used it last.
  for (Player& player : _state.Players) std::erase(player.Identities, identity);
  call.Who->Identities.push_back(identity);
  Save();
  return nullptr;
}

json::value GameServer::Restore(const Call& call) {
  const auto request = Read<RestoreRequestData>(call.From);
  const std::string identity = IdentityOf(request.RestoreWith);
  Player* owner = FindPlayer([&](const Player& candidate) {
    return std::ranges::find(candidate.Identities, identity) != candidate.Identities.end();
  });
  if (owner == nullptr) {
    LinkAccount(*call.Who, request.RestoreWith);
    Save();
    owner = call.Who;
  }
  const auto summary = [](const Player& player) {
    json::value described = PlayerSummary(player);
    described.as_object()["RememberMeToken"] = player.RememberMeToken;
    return described;
  };
  // A beginner has nothing to lose, and gets the older account without being asked.
  const bool isAutomatic = LevelOf(*call.Who) == 1 && LevelOf(*owner) > 1;
  const char* result = owner == call.Who ? RestoreResult::Ok : RestoreResult::Conflict;
  return json::object{{"Result", isAutomatic ? RestoreResult::AutoRestored : result},
                      {"RememberMeToken", (isAutomatic ? owner : call.Who)->RememberMeToken},
                      {"CurrentPlayer", summary(*call.Who)},
                      {"RestoredPlayer", summary(*owner)},
                      {"LoginTypes", Json(call.Who->LoginTypes)}};
}

json::value GameServer::DecideRestore(const Call& call) {
  const auto request = Read<RestoreActionRequestData>(call.From);
  Player* restored =
      FindPlayer([&](const Player& candidate) { return candidate.RememberMeToken == request.RestoredRememberMeToken; });
  if (restored == nullptr) throw Refusal{BackendErrorCodes::InvalidOrExpireLoginToken, "The account is not known"};
  if (request.Action == RestoreAction::Replace && restored != call.Who) {
    // The platform account now brings back the player of today.
    for (const std::string& identity : restored->Identities) {
      if (!identity.starts_with(LoginType::DeviceId)) call.Who->Identities.push_back(identity);
    }
    std::erase_if(restored->Identities,
                  [](const std::string& identity) { return !identity.starts_with(LoginType::DeviceId); });
    call.Who->LoginTypes = std::exchange(restored->LoginTypes, {});
    restored = call.Who;
    Save();
  }
  return Json(RestoreActionResponseData{restored->RememberMeToken, restored->LoginTypes});
}

json::value GameServer::Leaderboard(const Call& call) {
  if (call.Rest.size() < 3) throw Refusal{404, "The address names no board"};
  World* world = GetWorld(*call.Who);
  if (world == nullptr) throw Refusal{404, "There are no boards without game data"};
  world->SetTime(Now());
  return Json(Board(*world, call.Rest[0], call.Rest[1], std::atoi(call.Rest[2].c_str())));
}

json::value GameServer::SupportUrl(const Call&) { return json::object{{"Url", _address + "/eula"}}; }

json::value GameServer::ImpersonateLink(const Call& call) {
  const std::string playerId = call.Rest.empty() ? "" : call.Rest.front();
  if (FindPlayer([&](const Player& player) { return player.PlayerId == playerId; }) == nullptr) {
    throw Refusal{404, "There is no player " + playerId};
  }
  const std::string token = engine::NewGuid();
  _impersonations[token] = playerId;
  return json::object{{"Url", "kelmoor://game/impersonate/" + token}};
}

void GameServer::Save() const {
  if (_options.StateFile.empty()) return;
  engine::WriteFile(_options.StateFile, reflect::ToText(Json(_state), true), true);
}

}  // namespace server
