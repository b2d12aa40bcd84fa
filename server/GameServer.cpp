/*
 * Answers what game clients ask over HTTP. Serve sends files and the policy page at once and lets
 * the other requests through one at a time. For these, Respond asks Route for the content, wraps
 * it with the time and the request's id, and turns exceptions into error answers. Route finds the
 * session and picks the handler from the endpoint table. Handlers work on a copy of the player; a
 * change counts once it is handed back to the accounts, and Respond saves it together with the
 * answer.
 */
#include "server/GameServer.h"

#include <openssl/crypto.h>

#include <boost/algorithm/string/split.hpp>
#include <boost/json.hpp>

#include "backend/facade/VornethEndpoints.h"
#include "backend/http/ServerKey.h"
#include "backend/login/AccountRecords.h"
#include "backend/requests/CommonRequestHeaders.h"
#include "engine/core/Identity.h"
#include "engine/files/Files.h"
#include "engine/log/Logger.h"
#include "engine/text/Utf8.h"
#include "engine/time/MachineClock.h"
#include "reflect/Json.h"
#include "server/Records.h"
#include "server/Refusal.h"
#include "server/rules/Boards.h"
#include "utils/files/FileUtils.h"
#include "utils/text/FormatExtensions.h"

namespace server {
namespace {

/// Sections in the order in which clients load them: one group after the other.
const std::vector<std::vector<std::string>> SectionGroups{{"account"}, {"logistics", "offers"}};

// The results must be names in SectionGroups, because clients only learn the addresses made from
// those; a section under another name would never be fetched. "trains" comes with "logistics",
// while "events", which is not listed, falls to "offers" like every unknown name.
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

/// In place of a publisher's terms, privacy policy and support page.
constexpr const char* PolicyPage =
    "<!doctype html><title>Kelmoor</title><h1>Kelmoor</h1><p>You play with a server on your own machine. All that it "
    "knows of you stays there, so it has no terms, no privacy policy and no support desk.";

template <class T>
T Read(const Request& request) {
  return reflect::FromJson<T>(request.Body);
}

/// "/cdn/a.png" has the parts "cdn" and "a.png"; an empty path has one, which is empty.
std::vector<std::string> SplitPath(const std::string& path) {
  std::vector<std::string> parts;
  boost::split(parts, std::string_view(path).substr(path.starts_with('/') ? 1 : 0), [](char c) { return c == '/'; });
  return parts;
}

/// Empty unless the request has one as clients make it: what others send in its place is not kept.
std::string IdOf(const Request& request) {
  constexpr std::size_t Longest = 64;
  const std::string id = request.GetHeader(VornethHttpHeaders::RequestId);
  // Taken as unsigned because std::isalnum is undefined for negative values. The limit of 128
  // keeps out letters that only some locale knows.
  const bool isSound = id.size() <= Longest && std::ranges::all_of(id, [](unsigned char c) {
                         return c < 128 && (std::isalnum(c) || c == '-');
                       });
  return isSound ? id : std::string();
}

}  // namespace

// The second value only completes the address that clients are told: Route compares the name
// alone, and handlers pick the parts after it from the call. The third decides whether a handler
// may rely on `call.Who`. The download folder, the terms and the privacy policy stand here to be
// announced; Serve answers them before the table is consulted.
std::vector<GameServer::Endpoint> GameServer::Endpoints(bool isForDevelopers) {
  std::vector<Endpoint> endpoints{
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
      {VornethEndpoints::CdnEndpoint, "", false, &GameServer::Accept},
      {VornethEndpoints::Eula, "", false, &GameServer::Accept},
      {VornethEndpoints::Privacy, "", false, &GameServer::Accept},
  };
  if (isForDevelopers)
    endpoints.push_back({VornethEndpoints::ImpersonateLink, "/:player_id:", false, &GameServer::ImpersonateLink});
  return endpoints;
}

GameServer::GameServer(GameServerOptions options) : _options(std::move(options)) {
  // Both this and the table of endpoints must be ready before Start, since a request may come in
  // at once.
  _address = _http.Address();
  _http.Start([this](const Request& request) { return Serve(request); },
              [this](const Request& head) { return Admits(head); });
}

GameServer::~GameServer() { ReleaseHeldAnswers(); }

/// The pages that a browser shows are for all.
bool GameServer::Admits(const Request& head) const {
  const bool isPage = head.Path == std::string("/") + VornethEndpoints::Eula ||
                      head.Path == std::string("/") + VornethEndpoints::Privacy;
  const std::string shown = head.GetHeader(ServerKey::Header);
  // Without a key everybody is admitted. The sizes are compared first because CRYPTO_memcmp reads
  // equally many bytes from both; its duration does not depend on where they differ.
  return _options.Key.empty() || isPage ||
         (shown.size() == _options.Key.size() && CRYPTO_memcmp(shown.data(), _options.Key.data(), shown.size()) == 0);
}

Answer GameServer::Serve(const Request& request) {
  // The models and rules run here a second time: a client in this process keeps its log to itself.
  engine::Logger::SetVerboseHere(false);
  std::vector<std::string> path = SplitPath(engine::ToUtf8(engine::FromUtf8(request.Path)));
  // There is always a first part, as splitting even an empty path gives one.
  Call call{.From = request, .Name = path.front(), .Rest = {path.begin() + 1, path.end()}};
  // Definitions hands out this address with a version after the player's id. Only the id is used
  // here; the version makes the address change along with the file.
  if (call.Name == "data.sqlite") return ServeFile(_games.DataOf(call.Rest.empty() ? "" : call.Rest.front()));
  if (call.Name == VornethEndpoints::Eula || call.Name == VornethEndpoints::Privacy) {
    return {.Body = PolicyPage, .ContentType = "text/html"};
  }
  if (call.Name == VornethEndpoints::CdnEndpoint) {
    // Such a step would lead out of the downloads folder.
    if (std::ranges::find(path, "..") != path.end()) return {.Status = 404};
    std::filesystem::path file = _options.DownloadsFolder;
    for (const std::string& step : call.Rest) file /= step;
    return ServeFile(file);
  }
  // From here on requests run one after the other, so the handlers, the clock's bookkeeping and
  // the accounts need no locks of their own.
  std::unique_lock lock(_mutex);
  if (_options.KeepsRequests) Keep(request);
  const AnswerFault fault = ChooseFault(request);
  Answer answer = Spoiled({.Body = Respond(call, fault)}, fault);
  lock.unlock();
  // Only after unlocking, or one waiting answer would hold up all other requests. The delay is
  // taken out of the answer, so that it is not waited for a second time when the answer is sent.
  if (_options.StoppedClock) Hold(std::exchange(answer.DelaySeconds, 0));
  return answer;
}

// A fault with its default values leaves a normal answer as it is. A broken body of 101 bytes is
// cut to 50.
Answer GameServer::Spoiled(Answer answer, const AnswerFault& fault) {
  answer.Status = fault.Status;
  answer.DelaySeconds = fault.DelaySeconds;
  answer.IsDropped = fault.IsDropped;
  answer.NeverEnds = fault.NeverEnds;
  if (fault.IsEmpty) answer.Body.clear();
  if (fault.IsBroken) answer.Body.resize(answer.Body.size() / 2);
  return answer;
}

/// The whole answer as text. A repeated request gets the answer of its first time.
std::string GameServer::Respond(Call& call, const AnswerFault& fault) {
  const std::string id = IdOf(call.From);
  // The time is read when the answer is put together, after Route has filled in `call.Who`, so it
  // is the time of that player. Null content leaves the member out: a handler that returns null
  // still reports success.
  const auto answer = [&](const char* member, json::value content) {
    json::object whole{{"Success", member == std::string_view("Data")},
                       {"Time", WholeSeconds(Now(call.Who).AddSeconds(fault.ClockShiftSeconds)).ToText()},
                       {"RequestId", id}};
    if (!content.is_null()) whole[member] = std::move(content);
    return reflect::ToText(whole);
  };
  const auto refuse = [&](std::int64_t code, const std::string& message, const std::string& reason) {
    return answer("Error", json::object{{"Message", message}, {"ErrorMessage", reason}, {"Code", code}});
  };
  try {
    // Comes before the search for a known answer, so a repeated request is refused too, and
    // nothing of it is carried out.
    if (fault.ErrorCode != 0) throw Refusal{fault.ErrorCode, "The server was told to refuse"};
    // A known answer is returned without going through Route, so the commands in the request do
    // not count twice. A refusal skips Save: the same request may be tried again and is then
    // worked out afresh.
    const std::string* known = _accounts.FindAnswer(id);
    std::string text = known != nullptr ? *known : answer("Data", Route(call));
    _accounts.Save(id, text);
    return text;
  } catch (const Refusal& refusal) {
    json::object error{{"Message", refusal.Message}, {"ErrorMessage", refusal.Message}, {"Code", refusal.Code}};
    if (!refusal.Context.is_null()) error["Context"] = refusal.Context;
    return answer("Error", std::move(error));
  } catch (const std::system_error& failure) {
    // This handler has to stand before the one for std::exception, from which std::system_error
    // derives; otherwise trouble with the disk would be reported as a general mishap.
    return refuse(
        BackendErrorCodes::FilesNotKept,
        "The game server cannot keep its files: " + failure.code().message() + ". Please fix this, then restart.",
        failure.what());
  } catch (const std::exception& failure) {
    return refuse(100, "Something went wrong in the harbour office.", failure.what());
  }
}

json::value GameServer::Route(Call& call) {
  // Done before the session is looked up, so that a player whose time has run out is already gone
  // for this request.
  _accounts.DeleteDue(Now());
  if (call.Name == "get-endpoints") return GetEndpoints();
  if (call.Name != VornethEndpoints::Login) {  // which begins a session of its own
    call.Who = _accounts.FindSession(call.From.GetHeader(VornethHttpHeaders::PlayerId),
                                     call.From.GetHeader(VornethHttpHeaders::GameAccessToken));
  }
  // The session is looked up for every name but the login, yet demanded only here. Handlers marked
  // as needing one may therefore use `*call.Who` unchecked; in the others it can be empty.
  const auto needsSession = [&](bool needs) {
    if (needs && !call.Who) {
      throw Refusal{BackendErrorCodes::InvalidOrExpireAccessToken, "The session has ended"};
    }
  };
  if (call.Name == "initial-data") {
    needsSession(true);
    return InitialData(call);
  }
  for (const Endpoint& endpoint : _endpoints) {
    if (call.Name != endpoint.Name) continue;
    needsSession(endpoint.NeedsSession);
    return (this->*endpoint.Handle)(call);
  }
  // This number goes into the body as the error's code; the HTTP status remains the one that the
  // fault asks for, normally 200.
  throw Refusal{404, "There is no " + call.Name};
}

// A folder, a missing file and one that cannot be examined all give 404. The file can still vanish
// between the check and the reading, hence the catch.
Answer GameServer::ServeFile(const std::filesystem::path& file) {
  std::error_code isMissing;
  if (!std::filesystem::is_regular_file(file, isMissing)) return {.Status = 404};
  try {
    return {.Body = engine::ReadTextFile(file), .ContentType = "application/octet-stream"};
  } catch (const std::system_error&) {
    return {.Status = 404};
  }
}

/// When the machine's clock is set back, be it in its sleep, time runs on all the same for who is playing, until they
/// log in again.
DateTime GameServer::Now(const std::optional<Player>& player) {
  const DateTime clock = _options.StoppedClock.value_or(DateTime::UtcNow()).AddSeconds(ClockShift());
  // With a stopped clock and no machine clock of its own, no time passes here, and only ShiftClock
  // moves the time on.
  const TimeSpan machine = _options.MachineClock   ? _options.MachineClock()
                           : _options.StoppedClock ? TimeSpan::Zero()
                                                   : engine::ReadMachineClock();
  const TimeSpan passed = machine - std::exchange(_lastMachineClock, machine);
  // Say the last call was at 12:00, the machine counts ten minutes since, and the clock now shows
  // 11:10. It should show 12:10, so 60 minutes are added. Whoever logged in before that gets
  // 12:10; whoever logs in now takes the 60 minutes along as SetBackAtLogin and gets 11:10. A
  // clock set forward gives a negative difference, which counts as zero.
  _setBack += std::max(std::exchange(_lastClock, clock) + passed - clock, TimeSpan::Zero());
  return player ? clock + (_setBack - player->SetBackAtLogin) : clock;
}

json::value GameServer::GetEndpoints() const {
  EndpointsData data;
  for (const Endpoint& endpoint : _endpoints) {
    data.Endpoints.push_back({endpoint.Name, _address + "/" + endpoint.Name + endpoint.Template});
  }
  // Each group becomes a list of its own, which keeps the order of loading: first "account", then
  // "logistics" and "offers" together.
  for (const std::vector<std::string>& group : SectionGroups) {
    std::vector<std::string>& urls = data.InitialDataUrls.emplace_back();
    for (const std::string& name : group) urls.push_back(_address + "/initial-data/" + name);
  }
  return Json(data);
}

/// Nobody who has begun moves to another city: what was built in one is worth nothing in the other.
void GameServer::ChooseCity(Player& player, DateTime now) {
  // The kind of city is not stored as such; the section "city_loop" tells it. A player counts as
  // new until Execute has seen a first command of their own, and only then is the wish ignored,
  // with a notice once per run of the server.
  const char* const city = player.Sections.contains("city_loop") ? "growing" : "plain";
  if (_options.City.empty() || _options.City == city) return;
  if (player.IsNew) return _accounts.BeginAnew(player, now);
  if (std::exchange(_hasToldCity, true)) return;
  std::fprintf(stderr,
               "You began in the %s city and go on there. To begin anew, choose another folder (./play --data, "
               "game_server --state).\n",
               city);
}

void GameServer::Begin(Player& player, DateTime now) {
  try {
    // Errors of the system pass through unchanged so that Respond can report files that cannot be
    // kept. They are std::exceptions too, and the last handler would blame the saved game for
    // them.
    _games.Begin(player, now);
  } catch (const std::system_error&) {
    throw;
  } catch (const std::exception& failure) {  // what the file says of them makes no sense
    throw Refusal{100, "Your game cannot be loaded from " + _options.StateFile.string() + ": " + failure.what() +
                           " The file was left as it is. End the game and put a good copy in its place, or move it "
                           "away to begin anew."};
  }
}

json::value GameServer::Login(const Call& call) {
  const DateTime now = Now();
  Player player = _accounts.Find(Read<LoginRequestData>(call.From), now);
  // Has to precede the lines below, since it may replace the whole player. Keep comes last: when
  // Begin throws, the player stays in the accounts as before, with the old session.
  ChooseCity(player, now);
  player.SetBackAtLogin = _setBack;
  player.GameAccessToken = engine::NewGuid();
  player.LoginTime = now;
  Begin(player, now);
  _accounts.Keep(player);
  return Json(LoginResponseData{.PlayerId = player.PlayerId,
                                .GameAccessToken = player.GameAccessToken,
                                .RememberMeToken = player.RememberMeToken,
                                .LoginTypes = player.LoginTypes});
}

json::value GameServer::StartGame(const Call& call) {
  // Not at the login: it takes a session to keep the account after all.
  const Player& player = *call.Who;
  // The earliest possible time stands for "no deletion planned". The refusal carries the planned
  // time as context.
  if (player.DeletionTime != DateTime::MinValue()) {
    throw Refusal{BackendErrorCodes::PlayerAccountWasScheduledForDeletion, "The account will be deleted",
                  json::object{{"DeletionTime", WholeSeconds(player.DeletionTime).ToText()}}};
  }
  return nullptr;
}

json::value GameServer::Accept(const Call&) { return nullptr; }

json::value GameServer::Definitions(const Call& call) {
  const std::string& id = call.Who->PlayerId;
  _games.Find(*call.Who, Now(call.Who));  // its game data comes with it
  // Taken after Find, so that it describes the file which the address below will deliver. A
  // checksum that cannot be made leaves both it and the version empty.
  const std::string checksum = FileUtils::SHA1Checksum(_games.DataOf(id)).value_or("");
  const std::string version = checksum.substr(0, 8);
  // Developers read the version at the end of the address.
  return Json(DefinitionsResponseData{version, checksum, _address + "/data.sqlite/" + id + "/" + version});
}

json::value GameServer::InitialData(const Call& call) {
  json::array sections;
  for (const auto& [name, data] : call.Who->Sections) {
    // Without a group in the address nothing matches, and the answer is an empty list.
    if (call.Rest.empty() || AddressOfSection(name) != call.Rest.front()) continue;
    sections.push_back(json::object{{"Type", name}, {"Data", data.Get()}});
  }
  return sections;
}

json::value GameServer::ProcessBatch(const Call& call) {
  const auto batch = Read<CommandCollection>(call.From);
  const CommandsCollectionData answer{batch.Id, Execute(call, batch.Commands)};
  // Reached only when Execute has not thrown, so a refused batch is not kept at this point.
  if (_options.KeepsRequests) Keep(batch);
  return Json(answer);
}

json::value GameServer::ProcessCommand(const Call& call) {
  return Json(CommandsCollectionData{.Commands = Execute(call, {Read<CommandData>(call.From)})});
}

// All commands work on one copy of the player, which is kept at the end. If one of them throws,
// the copy is dropped and the accounts hold the player as before the batch.
std::vector<CommandDataEnvelope> GameServer::Execute(const Call& call, const std::vector<CommandData>& commands) {
  const DateTime now = Now(call.Who);
  Player player = *call.Who;
  std::vector<CommandDataEnvelope> pushes = _games.Execute(player, commands, now);
  player.IsNew = player.IsNew && std::ranges::none_of(commands, &CommandData::IsOfPlayer);
  // The last such command wins: deleting and then keeping the account in one batch leaves no
  // deletion planned. Route has DeleteDue carry out what is due.
  for (const CommandData& command : commands) {
    if (command.Command == DeleteAccountInput::AsyncCommandName) player.DeletionTime = now.AddDays(14);
    if (command.Command == KeepAccountInput::AsyncCommandName) player.DeletionTime = DateTime::MinValue();
  }
  std::ranges::move(TakePushes(), std::back_inserter(pushes));
  for (CommandDataEnvelope& push : pushes) {
    // The counter is part of the player, so Keep must follow, or numbers would be given out again.
    // After push 4, player "7" gets "7-5" and "7-6"; a push that brings its own id uses up no
    // number.
    if (push.Id.empty()) push.Id = player.PlayerId + "-" + std::to_string(++player.LastPush);
  }
  _accounts.Keep(player);
  return pushes;
}

// The token is new with each call, and nothing is noted down here to compare it with later.
json::value GameServer::CloudAuthToken(const Call& call) {
  const std::string user = "player-" + call.Who->PlayerId;
  return Json(CloudAuthTokenResponseData{user, user + "." + engine::NewGuid(), "development"});
}

json::value GameServer::UpdateDeviceId(const Call& call) {
  _accounts.MoveDevice(Read<UpdateDeviceIdRequestData>(call.From).DeviceId, *call.Who);
  return nullptr;
}

json::value GameServer::Restore(const Call& call) {
  return _accounts.Restore(*call.Who, Read<RestoreRequestData>(call.From).RestoreWith);
}

json::value GameServer::DecideRestore(const Call& call) {
  return _accounts.DecideRestore(*call.Who, Read<RestoreActionRequestData>(call.From));
}

json::value GameServer::Leaderboard(const Call& call) {
  // The size is checked first, which also covers the category and the id read further down. A
  // bracket that is no number is refused like a missing one.
  const auto bracket = call.Rest.size() < 3 ? std::nullopt : FormatExtensions::TryParseInt(call.Rest[2]);
  if (!bracket) throw Refusal{404, "The address names no board"};
  World* world = _games.Find(*call.Who, Now(call.Who));
  if (world == nullptr) throw Refusal{404, "There are no boards without game data"};
  // The world is put at the player's own time, which can differ from the clock, before the board
  // is made from it.
  world->SetTime(Now(call.Who));
  return Json(Board(*world, call.Rest[0], call.Rest[1], *bracket));
}

json::value GameServer::SupportUrl(const Call&) { return json::object{{"Url", _address + "/eula"}}; }

// Making the link logs nobody in; that takes a login which presents the token.
json::value GameServer::ImpersonateLink(const Call& call) {
  const std::string token = _accounts.NewImpersonation(call.Rest.empty() ? "" : call.Rest.front());
  return json::object{{"Url", "kelmoor://game/impersonate/" + token}};
}

}  // namespace server
