/*
 * Starts the local game server from its command line, then either serves until a signal comes or
 * runs one client and ends with the code of that run. Defaults lie under the home folder and are
 * overwritten by the options; words after "--" are the client's own command line. The exit code is
 * 0 after help or a signal, 2 for a wrong option and 1 when serving fails with an exception.
 */
#include <boost/json.hpp>
#include <chrono>
#include <cstdio>
#include <thread>

#include "backend/http/ServerKey.h"
#include "engine/core/Identity.h"
#include "engine/files/Files.h"
#include "engine/files/HomeFolder.h"
#include "engine/files/StandardHandles.h"
#include "engine/log/Logger.h"
#include "reflect/Json.h"
#include "server/GameProcess.h"
#include "server/GameServer.h"
#include "utils/text/FormatExtensions.h"
#include "utils/text/ProgramOptions.h"

namespace {

constexpr const char* Help = R"(The local game server.

Usage: game_server [options] [-- PROGRAM [its options]]
  --port PORT         where it listens on this machine; 0 takes a free one (8080)
  --state FILE        where the players are kept (data/server/players.json, as with ./play)
  --new-player FILE   the state of a new player (server/new-player.json)
  --data FILE         the game data that clients download (build/default/data.sqlite)
  --downloads DIR     pictures and other downloads (content/downloads)
  --city CITY         of a new player: plain or growing (plain); whoever has begun keeps theirs
  --as WHO            player, or developer: then whoever is served can play as any player (player)
With a program, it starts this client, serves nobody else and ends with it.
)";

bool ReadPort(std::string_view text, int& port) {
  constexpr int Largest = 65535;
  // What is no number becomes -1 and so fails the same check as a port out of range.
  port = FormatExtensions::TryParseInt(text).value_or(-1);
  return port >= 0 && port <= Largest;
}

bool IsJson(const std::filesystem::path& file) {
  // Read outside the try, so that only a JSON error counts as false and other failures reach the
  // caller.
  const std::string text = engine::ReadTextFile(file);
  try {
    reflect::ParseJson(text);
    return true;
  } catch (const reflect::JsonError&) {
    return false;
  }
}

/// False when only the help is asked for.
bool ReadOptions(std::span<char* const> words, server::GameServerOptions& options) {
  // Each entry has the option's name, what it expects, and a function that stores the value and
  // tells whether it will do. The functions write straight into `options`.
  const ProgramOption known[]{
      {"--port", "a port up to 65535", [&](const std::string& value) { return ReadPort(value, options.Port); }},
      {"--state", "a file",
       [&](const std::string& value) {
         options.StateFile = value;
         std::error_code closed;  // the server says more of that
         // A file that does not exist yet passes, as at a first start.
         return !std::filesystem::is_directory(value, closed);
       }},
      {"--new-player", "a file such as server/new-player.json",
       [&](const std::string& value) {
         options.NewPlayerFile = value;
         return IsJson(value);
       }},
      {"--data", "an existing file",
       [&](const std::string& value) {
         options.DefinitionsFile = value;
         engine::RequireReadable(value);
         return true;
       }},
      {"--downloads", "an existing folder",
       [&](const std::string& value) {
         options.DownloadsFolder = value;
         return std::filesystem::exists(value + "/.");  // and it can be entered
       }},
      {"--city", "plain or growing",
       [&](const std::string& value) {
         options.City = value;
         return value == "plain" || value == "growing";
       }},
      {"--as", "player or developer",
       [&](const std::string& value) {
         options.IsForDevelopers = value == "developer";
         return options.IsForDevelopers || value == "player";
       }},
  };
  return ProgramOption::ReadAll(words, known);
}

/// Players of an older state, now gone, may have left gifts and chat under their numbers.
std::int32_t NumberOfThisSecond() {
  const double seconds = (DateTime::UtcNow() - DateTime(2020, 1, 1)).TotalSeconds();
  // The upper bound keeps the number within 32 bits, whose largest is 2,147,483,647; the lower one
  // covers a clock set before 2020. One day into 2020 gives 86400.
  return static_cast<std::int32_t>(std::clamp(seconds, 1000.0, 2e9));
}

/// What was answered is saved. A long computation whose answer nobody awaits any more does not hold up the end.
int EndSoon(int code) {
  // The thread runs on while the caller returns and its server is destroyed. If the process is
  // still there after three seconds, _Exit ends it without waiting for destructors. The code is
  // captured by value, since this function is long over by then.
  std::thread([code] {
    std::this_thread::sleep_for(std::chrono::seconds(3));
    std::_Exit(code);
  }).detach();
  return code;
}

int Serve(server::GameServerOptions options, std::vector<std::string> client) {
  server::HoldSignals();
  // A fresh key for each run with a client, which gets it through the setting passed to RunGame
  // below.
  if (!client.empty()) options.Key = engine::NewId();
  const server::GameServer server(options);
  if (!client.empty()) {
    // Goes between the program and its own options: "game --fast" becomes "game --server URL
    // --fast". The address is asked of the running server, because port 0 leaves the choice of
    // port open until then.
    client.insert(client.begin() + 1, {"--server", server.ApiUrl()});
    return EndSoon(server::RunGame(std::move(client), ServerKey::Setting(server.ApiUrl(), options.Key)));
  }
  std::printf("The game server answers at %s\n", server.ApiUrl().c_str());
  // Output to a pipe or a file is buffered, and the line would otherwise stay unseen while the
  // server waits.
  std::fflush(stdout);
  server::WaitForSignal();
  return EndSoon(0);
}

}  // namespace

int main(int count, char** arguments) {
  // Has to come before any file is opened: while handle 1 or 2 is closed, a new file could get its
  // number and receive what is printed.
  engine::OpenClosedStandardHandles();
  const std::filesystem::path home = engine::HomeFolder();
  server::GameServerOptions options{.Port = 8080,
                                    .StateFile = home / "data/server/players.json",
                                    .NewPlayerFile = home / "server/new-player.json",
                                    .GrowingCityFile = home / "server/growing-city.json",
                                    .LastPlayerId = NumberOfThisSecond(),
                                    .DefinitionsFile = home / "build/default/data.sqlite",
                                    .DownloadsFolder = home / "content/downloads",
                                    .KeepsRequests = false};
  std::span<char* const> words(arguments + 1, arguments + count);
  std::vector<std::string> client;
  const auto mark = std::ranges::find(words, std::string_view("--"));
  // Without the mark the difference is 0, and with nothing after it 1; neither names a program.
  // For "--port 0 -- game --fast" it is 3: the client gets "game --fast" and the options keep
  // "--port 0". A second "--" belongs to the client.
  if (words.end() - mark > 1) {
    client.assign(mark + 1, words.end());
    words = {words.begin(), mark};
  }
  try {
    if (!ReadOptions(words, options)) {
      std::fputs(Help, stdout);
      return 0;
    }
  } catch (const std::invalid_argument& wrong) {
    // Goes to stderr, unlike the help that was asked for.
    std::fprintf(stderr, "%s\n\n%s", wrong.what(), Help);
    return 2;
  }
  engine::Logger::SetVerbose(false);
  try {
    return Serve(options, std::move(client));
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
