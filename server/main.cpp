#include <charconv>
#include <cstdio>

#include "engine/files/HomeFolder.h"
#include "engine/log/Logger.h"
#include "server/GameProcess.h"
#include "server/GameServer.h"

namespace {

constexpr const char* Help = R"(The local game server.   game_server [option value]... [-- PROGRAM [option]...]
  --port N         where it listens on this machine (8080; 0 takes a free one)
  --state FILE     where the players are kept (data/players.json)
  --new-player F   the state of a new player (server/new-player.json)
  --data FILE      the game data that clients download (build/default/data.sqlite)
  --downloads DIR  pictures and other downloads (content/downloads)
  --city CITY      plain or growing: the city of a new player (plain); who has begun stays in theirs
  --as WHO         player, or developer: then anybody on this machine can play as any player (player)
With a program, it starts this client and ends with it.
)";

bool IsPort(std::string_view text) {
  constexpr int Largest = 65535;
  int port = -1;
  const auto [end, failure] = std::from_chars(text.begin(), text.end(), port);
  return failure == std::errc() && end == text.end() && port >= 0 && port <= Largest;
}

int Serve(const server::GameServerOptions& options, std::vector<std::string> client) {
  server::HoldSignals();
  const server::GameServer server(options);
  if (!client.empty()) {
    client.insert(client.begin() + 1, {"--server", server.ApiUrl()});
    return server::RunGame(std::move(client));
  }
  std::printf("The game server answers at %s\n", server.ApiUrl().c_str());
  std::fflush(stdout);
  server::WaitForSignal();
  return 0;
}

}  // namespace

int main(int count, char** arguments) {
  const std::filesystem::path home = engine::HomeFolder();
  server::GameServerOptions options{.Port = 8080,
                                    .StateFile = home / "data/players.json",
                                    .NewPlayerFile = home / "server/new-player.json",
                                    .GrowingCityFile = home / "server/growing-city.json",
                                    .DefinitionsFile = home / "build/default/data.sqlite",
                                    .DownloadsFolder = home / "content/downloads",
                                    .KeepsRequests = false};
  std::vector<std::string> client;
  for (int i = 1; i < count; i += 2) {
    const std::string_view name = arguments[i];
    const char* value = i + 1 < count ? arguments[i + 1] : nullptr;
    if (value != nullptr && name == "--") {
      client.assign(arguments + i + 1, arguments + count);
      break;
    }
    if (value != nullptr && name == "--port" && IsPort(value)) {
      options.Port = std::atoi(value);
    } else if (value != nullptr && name == "--state") {
      options.StateFile = value;
    } else if (value != nullptr && name == "--new-player") {
      options.NewPlayerFile = value;
    } else if (value != nullptr && name == "--data") {
      options.DefinitionsFile = value;
    } else if (value != nullptr && name == "--downloads") {
      options.DownloadsFolder = value;
    } else if (value != nullptr && name == "--city") {
      options.City = value;
    } else if (value != nullptr && name == "--as") {
      options.IsForDevelopers = value == std::string_view("developer");
    } else {
      std::fputs(Help, stderr);
      return 2;
    }
  }
  engine::Logger::SetVerbose(false);
  try {
    return Serve(options, std::move(client));
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
