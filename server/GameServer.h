#pragma once
#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <random>
#include <string>
#include <unordered_map>
#include <vector>

#include "backend/commands/CommandData.h"
#include "backend/facade/Records.h"
#include "server/AnswerFault.h"
#include "server/DatedGameData.h"
#include "server/HttpServer.h"
#include "server/Player.h"
#include "server/World.h"

namespace server {

struct GameServerOptions {
  int Port = 0;  ///< 0 takes a free one
  /// Where all players are kept, to go on with the next start; without it they end with the server.
  std::filesystem::path StateFile = {};
  /// The state of a new player: see new-player.json.
  std::filesystem::path NewPlayerFile = {};
  /// The game data that clients download.
  std::filesystem::path DefinitionsFile = {};
  /// Pictures and other downloads, below "/cdn".
  std::filesystem::path DownloadsFolder = {};
  bool IsSecure = false;      ///< speaks HTTPS with a certificate that nobody vouches for
  bool KeepsRequests = true;  ///< for tests that look at them
  /// For tests: the clock stands at this instant, and only ShiftClock moves it.
  std::optional<DateTime> StoppedClock = {};
  /// The same seed deals the same jobs, ships and containers.
  std::uint32_t Seed = std::random_device()();
};

/// A local game server. Programs and tests start it on a free port; it shares nothing with a client in the same
/// process.
///
///   server::GameServer server({.DefinitionsFile = "content/data.sqlite"});
///   backend.GetEndpointsAsync(server.ApiUrl());
class GameServer {
 public:
  explicit GameServer(GameServerOptions options = {});
  ~GameServer();

  /// Where clients begin.
  std::string ApiUrl() const { return _address + "/get-endpoints"; }
  const std::string& Address() const { return _address; }
  const GameServerOptions& Options() const { return _options; }

  // What follows is for tests, from any thread.

  /// Spoils the next answers, one after the other.
  void SpoilNext(AnswerFault fault, int times = 1);
  /// Asked for every answer that SpoilNext leaves alone.
  void Spoil(std::function<AnswerFault(const Request& request)> choose);
  /// Pushes a command with the next answer to commands; without an id it gets a new one.
  void Push(CommandDataEnvelope command);
  void ShiftClock(double seconds);
  /// Every batch that was carried out, in that order.
  std::vector<CommandCollection> Batches() const;
  /// Every request as it came, repeated ones included.
  std::vector<Request> Requests() const;

 private:
  /// One request on its way to its answer.
  struct Call {
    const Request& From;
    Player* Who = nullptr;          ///< none before the login
    std::vector<std::string> Rest;  ///< the path behind the endpoint's name
  };
  struct Endpoint {
    const char* Name;
    const char* Template;  ///< what the client replaces in the announced address
    bool NeedsSession;
    boost::json::value (GameServer::*Handle)(const Call& call);
  };
  static const std::vector<Endpoint>& Endpoints();

  Answer Serve(const Request& request);
  Answer Spoiled(Answer answer, const AnswerFault& fault) const;
  AnswerFault ChooseFault(const Request& request);
  std::string Respond(const Request& request, const AnswerFault& fault);
  boost::json::value Route(const Request& request);
  Answer ServeFile(const std::filesystem::path& file) const;
  DateTime Now();

  boost::json::value GetEndpoints();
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

  Player* FindPlayer(const std::function<bool(const Player&)>& matches);
  Player& NewPlayer();
  LoginResponseData StartSession(Player& player);
  /// Runs the commands in the player's world; gives what the client gets for them. Refuses what its rules refuse.
  std::vector<CommandDataEnvelope> Execute(Player& player, const std::vector<CommandData>& commands);
  /// None without game data: then commands are only kept.
  World* GetWorld(const Player& player);
  void Save() const;

  const GameServerOptions _options;
  const DatedGameData _gameData{_options.DefinitionsFile};
  std::string _address;

  mutable std::mutex _mutex;  ///< for all that follows
  server::State _state;
  std::unordered_map<std::string, std::string> _answers;  ///< by request id: a repeated request runs once
  std::deque<std::string> _answerOrder;
  std::map<std::string, std::string> _impersonations;  ///< player ids by token
  std::mt19937 _seeds{_options.Seed};                  ///< one for each world
  DateTime _lastTime;
  double _clockShift = 0;
  std::deque<AnswerFault> _faults;
  std::function<AnswerFault(const Request&)> _chooseFault;
  std::vector<CommandDataEnvelope> _pushes;
  std::vector<CommandCollection> _batches;
  std::map<std::string, std::unique_ptr<World>> _worlds;  ///< by player id
  std::vector<Request> _requests;

  std::unique_ptr<HttpServer> _http;  ///< ends first: its threads use the rest
};

}  // namespace server
