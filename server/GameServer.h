#pragma once
#include <filesystem>
#include <mutex>
#include <optional>
#include <random>
#include <string>
#include <vector>

#include "server/Accounts.h"
#include "server/Games.h"
#include "server/TestHooks.h"

namespace server {

struct GameServerOptions {
  int Port = 0;  ///< 0 takes a free one
  /// Where all players are kept, to go on with the next start; without it they end with the server.
  std::filesystem::path StateFile = {};
  /// The state of a new player: see new-player.json.
  std::filesystem::path NewPlayerFile = {};
  /// What a new player of the growing city has in place of that: see growing-city.json.
  std::filesystem::path GrowingCityFile = {};
  /// The city that is asked for, plain or growing. Only a new player gets it; empty is plain.
  std::string City = {};
  /// The players of a new state are numbered from the next one on.
  std::int32_t LastPlayerId = 1000;
  /// The game data that clients download.
  std::filesystem::path DefinitionsFile = {};
  /// Pictures and other downloads, below "/cdn".
  std::filesystem::path DownloadsFolder = {};
  /// Anybody whom it serves may then play as any player.
  bool IsForDevelopers = false;
  /// Whoever does not show it gets nothing; empty serves all of this machine. See ServerKey.
  std::string Key = {};
  bool IsSecure = false;      ///< speaks HTTPS with a certificate that nobody vouches for
  bool KeepsRequests = true;  ///< for tests that look at them
  /// For tests: the clock stands at this instant, and only ShiftClock moves it.
  std::optional<DateTime> StoppedClock = {};
  /// For tests of a machine that sleeps; with a stopped clock no time passes otherwise.
  std::function<TimeSpan()> MachineClock = {};
  /// The same seed deals the same jobs, ships and containers.
  std::uint32_t Seed = std::random_device()();
};

/// A local game server. Programs and tests start it on a free port; it shares nothing with a client in the same
/// process.
///
///   server::GameServer server({.DefinitionsFile = "build/default/data.sqlite"});
///   backend.GetEndpointsAsync(server.ApiUrl());
class GameServer : public TestHooks {
 public:
  explicit GameServer(GameServerOptions options = {});
  ~GameServer();

  /// Where clients begin.
  std::string ApiUrl() const { return _address + "/get-endpoints"; }
  const std::string& Address() const { return _address; }
  int Port() const { return _http.Port(); }
  const GameServerOptions& Options() const { return _options; }

 private:
  /// One request on its way to its answer.
  struct Call {
    const Request& From;
    std::string Name;               ///< the endpoint's
    std::vector<std::string> Rest;  ///< the path behind it
    std::optional<Player> Who;      ///< none before the login
  };
  struct Endpoint {
    const char* Name;
    const char* Template;  ///< what the client replaces in the announced address
    bool NeedsSession;
    boost::json::value (GameServer::*Handle)(const Call& call);
  };
  static std::vector<Endpoint> Endpoints(bool isForDevelopers);

  bool Admits(const Request& head) const;
  Answer Serve(const Request& request);
  static Answer Spoiled(Answer answer, const AnswerFault& fault);
  std::string Respond(Call& call, const AnswerFault& fault);
  boost::json::value Route(Call& call);
  static Answer ServeFile(const std::filesystem::path& file);
  DateTime Now(const std::optional<Player>& player = {});

  void ChooseCity(Player& player, DateTime now);
  void Begin(Player& player, DateTime now);

  boost::json::value GetEndpoints() const;
  boost::json::value Login(const Call& call);
  boost::json::value StartGame(const Call& call);
  boost::json::value Definitions(const Call& call);
  boost::json::value InitialData(const Call& call);
  boost::json::value ProcessBatch(const Call& call);
  boost::json::value ProcessCommand(const Call& call);
  boost::json::value CloudAuthToken(const Call& call);
  boost::json::value UpdateDeviceId(const Call& call);
  boost::json::value Restore(const Call& call);
  boost::json::value DecideRestore(const Call& call);
  boost::json::value Leaderboard(const Call& call);
  boost::json::value SupportUrl(const Call& call);
  boost::json::value ImpersonateLink(const Call& call);
  boost::json::value Accept(const Call& call);

  std::vector<CommandDataEnvelope> Execute(const Call& call, const std::vector<CommandData>& commands);

  const GameServerOptions _options;
  const std::vector<Endpoint> _endpoints = Endpoints(_options.IsForDevelopers);
  std::string _address;

  std::mutex _mutex;  ///< for all that follows
  Accounts _accounts{_options.StateFile, _options.NewPlayerFile,
                     _options.City == "growing" ? _options.GrowingCityFile : std::filesystem::path(),
                     _options.LastPlayerId};
  Games _games{_options.DefinitionsFile, _options.NewPlayerFile, _options.Seed,
               [this](const std::string& id) { return _accounts.GuildName(id); }};
  bool _hasToldCity = false;
  DateTime _lastClock;
  TimeSpan _lastMachineClock;
  TimeSpan _setBack;  ///< of the machine's clock, so far

  HttpServer _http{_options.Port, _options.IsSecure};  ///< ends first: its threads use the rest
};

}  // namespace server
