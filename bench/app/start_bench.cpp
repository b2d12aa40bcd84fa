/*
 * Times the game from the launch of its process until it prints a line that begins with "Opening
 * the harbour", and sets that against curl sending the requests which the server recorded during
 * such a start. The fixture starts the game twice when it is built: the first run fills the data
 * folder, the second yields the list of requests. Both measured ways then talk to the same server
 * and report wall-clock seconds themselves, because the work happens in other processes.
 */
#include <signal.h>

#include <boost/json.hpp>
#include <cstdio>

#include "Compare.h"
#include "backend/requests/CommonRequestHeaders.h"
#include "engine/core/Identity.h"
#include "reflect/Json.h"
#include "reflect/ParseNumber.h"
#include "server/GameServer.h"

// From the start of the game's process to its running models, against curl asking the same server the same things.
namespace {

using Watch = std::chrono::steady_clock;

double SecondsSince(Watch::time_point start) { return std::chrono::duration<double>(Watch::now() - start).count(); }

// A shell knows no escape inside single quotes, so each quote closes the string, adds an escaped
// one and opens it again: it's becomes 'it'\''s'.
std::string Quoted(std::string_view word) {
  std::string quoted = "'";
  for (const char letter : word) quoted += letter == '\'' ? std::string("'\\''") : std::string(1, letter);
  return quoted + "'";
}

/// What a command prints, line by line, until `take` has had enough.
void ReadLines(const std::string& command, const std::function<bool(const std::string&)>& take) {
  // pclose runs when the scope is left, also on the early return, and waits for the command to
  // end.
  const std::unique_ptr<std::FILE, int (*)(std::FILE*)> output(::popen(command.c_str(), "r"), ::pclose);
  for (std::array<char, 4096> line; std::fgets(line.data(), line.size(), output.get()) != nullptr;) {
    if (!take(line.data())) return;
  }
}

/// A server with a player who has been there before, so the game data is on the device.
class Harbour {
 public:
  Harbour() {
    StartGame();
    // Marks where the first start's requests end, so that they can be cut off the front and only
    // those of the second remain.
    const auto earlier = static_cast<std::ptrdiff_t>(_server.Requests().size());
    StartGame();
    _requests = _server.Requests();
    _requests.erase(_requests.begin(), _requests.begin() + earlier);
    while (!_requests.back().Path.starts_with("/initial-data")) _requests.pop_back();
    // The start waits for no report.
    std::erase_if(_requests, [](const server::Request& request) {
      return request.Path.starts_with("/dwh_events") || request.Path.starts_with("/applogs");
    });
  }
  ~Harbour() { std::filesystem::remove_all(_folder); }

  // Returns the seconds until the awaited line, and kills the game as soon as it is read.
  double StartGame() {
    const Watch::time_point start = Watch::now();
    int process = 0;
    double seconds = 0;
    // The shell prints its own process number first, and exec then puts the game in its place
    // under the same number. So the first line read names the process to kill.
    ReadLines("echo $$; export SDL_VIDEODRIVER=offscreen; exec " + Quoted(GAME_PROGRAM) + " --server " +
                  _server.ApiUrl() + " --data " + Quoted(_folder.string()),
              [&](const std::string& line) {
                if (process == 0) process = reflect::ParseNumber<int>(line).value();
                if (!line.starts_with("Opening the harbour")) return true;
                seconds = SecondsSince(start);
                ::kill(process, SIGKILL);
                return false;
              });
    // Still zero when the output ended without the awaited line.
    if (seconds == 0) throw std::runtime_error("The game did not start");
    return seconds;
  }

  // One curl process after another; the token from the login's answer goes along with every
  // request after it.
  double AskWithCurl() {
    const Watch::time_point start = Watch::now();
    std::string session;
    for (const server::Request& request : _requests) {
      const boost::json::value answer = reflect::ParseJson(Ask(request, session));
      if (answer.at("Success") != true) throw std::runtime_error("The server refuses " + request.Path);
      if (request.Path.starts_with("/login")) session = answer.at("Data").at("GameAccessToken").as_string();
    }
    return SecondsSince(start);
  }

 private:
  std::string Ask(const server::Request& request, const std::string& session) const {
    std::string command =
        "exec curl -s --noproxy '*' -X " + request.Method + " " + Quoted(_server.Address() + request.Path);
    // Name and value are copies, so the recorded request stays as it is for the next round.
    for (auto [name, value] : request.Header) {
      if (name == VornethHttpHeaders::RequestId) value = engine::NewGuid();
      if (name == VornethHttpHeaders::GameAccessToken) value = session;
      if (name.starts_with("VRNT-") || name == "Content-Type") command += " -H " + Quoted(name + ": " + value);
    }
    if (request.Method == "POST") command += " --data-raw " + Quoted(request.Body);
    std::string answer;
    ReadLines(command, [&](const std::string& line) {
      answer += line;
      return true;
    });
    return answer;
  }

  // A new name for each fixture, so its first start finds no data of an earlier run.
  std::filesystem::path _folder = std::filesystem::temp_directory_path() / ("kelmoor-" + engine::NewGuid());
  server::GameServer _server{{.NewPlayerFile = "server/new-player.json", .DefinitionsFile = GAME_DATA_FILE}};
  std::vector<server::Request> _requests;
};

template <double (Harbour::*Run)()>
void MeasureStart(benchmark::State& state) {
  // Built before the loop, which keeps the two preparing starts out of the times.
  Harbour harbour;
  for (auto _ : state) state.SetIterationTime((harbour.*Run)());
}

const Comparison start("The start, against curl with the same requests", MeasureStart<&Harbour::StartGame>,
                       MeasureStart<&Harbour::AskWithCurl>, 2, Clock::Reported);

}  // namespace
