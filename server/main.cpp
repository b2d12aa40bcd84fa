#include <csignal>
#include <cstdio>
#include <thread>

#include "engine/log/Logger.h"
#include "server/GameServer.h"

namespace {

volatile std::sig_atomic_t isEnding = 0;

constexpr const char* Help = R"(The local game server.   server [option value]...
  --port N         where it listens on this machine (8080)
  --state FILE     where the players are kept (data/players.json)
  --new-player F   the state of a new player (server/new-player.json)
  --data FILE      the game data that clients download (build/default/data.sqlite)
  --downloads DIR  pictures and other downloads (content/downloads)
  --as WHO         player, or developer: then anybody on this machine can play as any player (player)
)";

}  // namespace

int main(int count, char** arguments) {
  server::GameServerOptions options{.Port = 8080,
                                    .StateFile = "data/players.json",
                                    .NewPlayerFile = "server/new-player.json",
                                    .DefinitionsFile = "build/default/data.sqlite",
                                    .DownloadsFolder = "content/downloads",
                                    .KeepsRequests = false};
  for (int i = 1; i < count; i += 2) {
    const std::string_view name = arguments[i];
    const char* value = i + 1 < count ? arguments[i + 1] : nullptr;
    if (value != nullptr && name == "--port") {
      options.Port = std::atoi(value);
    } else if (value != nullptr && name == "--state") {
      options.StateFile = value;
    } else if (value != nullptr && name == "--new-player") {
      options.NewPlayerFile = value;
    } else if (value != nullptr && name == "--data") {
      options.DefinitionsFile = value;
    } else if (value != nullptr && name == "--downloads") {
      options.DownloadsFolder = value;
    } else if (value != nullptr && name == "--as") {
      options.IsForDevelopers = value == std::string_view("developer");
    } else {
      std::fputs(Help, stderr);
      return 2;
    }
  }
  engine::Logger::SetVerbose(false);
  std::signal(SIGINT, [](int) { isEnding = 1; });
  std::signal(SIGTERM, [](int) { isEnding = 1; });
  try {
    const server::GameServer server(options);
    std::printf("The game server answers at %s\n", server.ApiUrl().c_str());
    std::fflush(stdout);
    while (isEnding == 0) std::this_thread::sleep_for(std::chrono::milliseconds(200));
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
  return 0;
}
