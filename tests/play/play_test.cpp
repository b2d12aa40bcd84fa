/*
 * Runs the built server and game as real processes in a temporary folder and judges them from
 * outside: by what they print, their exit codes, and the files they leave. A test composes a
 * command line from the helpers of PlayTest, hands it to Program, waits for a known line of
 * output, then sends a signal or lets the program finish. Output is complete only after End, which
 * also waits for the processes that the program started.
 */
#include <gmock/gmock.h>

#include <csignal>
#include <cstring>
#include <fstream>
#include <thread>

#include "play/Program.h"
#include "server/support/Exchange.h"
#include "support/TempFolder.h"

// The server and the game as ./play starts them.
namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::Not;

using Words = std::vector<std::string>;

// The game's line that tests wait for before they interfere. A signal sent earlier would test the
// start and not a running game.
constexpr const char* IsOpen = "The harbour is open.";
/// No window, and no pictures, which would take most of the time.
const Words Unseen{"SDL_VIDEODRIVER=offscreen", "MESA_GL_VERSION_OVERRIDE=3.3"};

class PlayTest : public testing::Test {
 protected:
  PlayTest() {
    // Only these two folders are made beforehand. The folder of the state file is left out, so
    // that the server has to cope without it.
    for (const auto& folder : {Temporary(), Home()}) std::filesystem::create_directory(folder);
  }

  std::filesystem::path Temporary() const { return _folder.Path() / "tmp"; }
  /// As empty as on a new machine. What drivers and the sound library put there is theirs.
  std::filesystem::path Home() const { return _folder.Path() / "home"; }
  std::filesystem::path State() const { return _folder.Path() / "server/players.json"; }
  std::string StateText() const { return engine::ReadTextFile(State()); }

  /// With settings of the environment before it. Drivers leave memory behind when a program ends: that is no fault
  /// here.
  Words Command(const Words& settings, const Words& program) const {
    // The given settings come after these defaults, and env lets the later of two equal names win.
    // That is how a test can replace TMPDIR.
    Words command{"/usr/bin/env", "ASAN_OPTIONS=detect_leaks=0", "TMPDIR=" + Temporary().string(),
                  "HOME=" + Home().string(), "XDG_RUNTIME_DIR=" + Home().string()};
    command.insert(command.end(), settings.begin(), settings.end());
    command.insert(command.end(), program.begin(), program.end());
    return command;
  }
  Words Server() const {
    // Port 0 lets the system choose a free port, so servers of several tests do not collide. The
    // chosen port has to be read from the output or the command line.
    return {BUILD_FOLDER "/server/game_server", "--port", "0", "--state", State(), "--data",
            BUILD_FOLDER "/data.sqlite"};
  }
  Words Game() const { return {BUILD_FOLDER "/src/kelmoor", "--data", _folder.Path()}; }
  // What follows "--" is the command that the server starts as its game, so the options given here
  // reach the game and not the server.
  Words Play(const Words& settings = Unseen, const Words& options = {}) const {
    Words program = Server();
    program.emplace_back("--");
    std::ranges::copy(Game(), std::back_inserter(program));
    std::ranges::copy(options, std::back_inserter(program));
    return Command(settings, program);
  }

  TempFolder _folder;
};

TEST_F(PlayTest, SignalsEndTheGameAsClosingItsWindowDoes) {
  // A signal to the negative id reaches the whole group, as Ctrl+C in a terminal does. With
  // SIGTERM only the server is told, and it has to end the game itself.
  const std::pair<int, bool> cases[]{{SIGINT, true}, {SIGTERM, false}, {SIGHUP, true}};
  for (const auto& [signal, reachesAll] : cases) {
    Program play(Play());
    ASSERT_TRUE(play.Says(IsOpen)) << play.Output();
    ::kill(reachesAll ? -play.Id() : play.Id(), signal);
    EXPECT_EQ(play.End(), 0) << ::strsignal(signal) << ": " << play.Output();
    EXPECT_TRUE(std::filesystem::is_empty(Temporary()));
  }
}

/// Of a program that has started another one: what the other's file in /proc says.
std::string FactOfChild(pid_t parent, const char* name) {
  const auto read = [](const std::string& file) {
    std::ostringstream text;
    text << std::ifstream("/proc/" + file).rdbuf();
    return text.str();
  };
  const std::string id = std::to_string(parent);
  // Linux lists children per thread, and the main thread has the id of its process. Only children
  // started by that thread appear here, separated by spaces, and the first one is taken.
  const std::string child = read(id + "/task/" + id + "/children");
  return read(child.substr(0, child.find(' ')) + "/" + name);
}

TEST_F(PlayTest, TheServerServesItsGameAndNobodyElse) {
  Program play(Play());
  ASSERT_TRUE(play.Says(IsOpen)) << play.Output();
  const std::string command = FactOfChild(play.Id(), "cmdline");
  const std::string start = "http://127.0.0.1:";
  // The arguments in cmdline are separated by null characters, so atoi stops at the end of the
  // port.
  const int port = std::atoi(command.c_str() + command.find(start) + start.size());
  EXPECT_THAT(Exchange(port, "GET /get-endpoints HTTP/1.1\r\nHost: localhost\r\n\r\n"),
              testing::StartsWith("HTTP/1.1 403"));
  // Finding SDL_VIDEODRIVER proves that the environment was really read; without it, the absence
  // of the address would also hold for an empty text.
  EXPECT_THAT(FactOfChild(play.Id(), "environ"), AllOf(HasSubstr("SDL_VIDEODRIVER"), Not(HasSubstr(start))));
}

TEST_F(PlayTest, NoComputationHoldsUpTheEndOfTheServer) {
  Program server(Command({}, Server()));
  ASSERT_TRUE(server.Says("get-endpoints\n")) << server.Output();
  // The last colon of the output stands before the port, and atoi stops at the slash that follows
  // it.
  const int port = std::atoi(server.Output().c_str() + server.Output().rfind(':') + 1);
  const auto post = [](const std::string& path, const std::string& headers, const std::string& body) {
    return "POST /" + path + " HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n" + headers +
           "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
  };
  const std::string login = Exchange(port, post("login", "", R"({"LoginType": "device_id", "Identity": "one"})"));
  const auto told = [&](const std::string& name) {
    // Skips the name with its three quotes and the colon, which makes four characters more than
    // the name: for Time, the eight of "Time":" with its opening quote.
    const std::size_t start = login.find("\"" + name + "\":\"") + name.size() + 4;
    return login.substr(start, login.find('"', start) - start);
  };
  const std::string beat = R"({"Command":"Game:Heartbeat","Time":")" + told("Time") + "\"}";
  // One request carries about two megabytes of small commands, so that working through it keeps
  // the server busy for long.
  std::string beats = beat;
  while (beats.size() < 2'000'000) beats += "," + beat;
  const std::string request =
      post("command_processing_collection",
           "VRNT-Player-Id: " + told("PlayerId") + "\r\nVRNT-Game-Access-Token: " + told("GameAccessToken") + "\r\n",
           R"({"Id":1,"Commands":[)" + beats + "]}");
  // The connections are kept open until after the server has ended; a client that hung up early
  // could relieve it of the work.
  std::vector<std::unique_ptr<Connection>> waiting;
  for (int i = 0; i < 10; ++i) waiting.push_back(std::make_unique<Connection>(port, request));
  // Gives the server time to begin computing, so that the signal arrives in the middle of it.
  std::this_thread::sleep_for(std::chrono::seconds(1));
  ::kill(server.Id(), SIGTERM);
  EXPECT_EQ(server.End(), 0);
  // An empty answer shows that the last request was dropped and not completed first.
  EXPECT_EQ(waiting.back()->ReadAll(), "") << "all of them would have taken a minute";
}

TEST_F(PlayTest, WhatAKilledServerLeftIsClearedAwayInTimeAndNothingElse) {
  const auto at = [&](const std::string& end) {
    // The name holds 31 hexadecimal digits, one short of the 32 that the server's own folders
    // have. The ending decides: "0" completes it, while "", "00" and "z" make it too short, too
    // long or not hexadecimal.
    return Temporary() / ("kelmoor-game-data-0123456789abcdef0123456789abcde" + end);
  };
  const std::filesystem::path left = at("0"), file = at("1"), link = at("2"), fresh = at("3");
  std::vector<std::filesystem::path> others{Temporary() / "game-data-1", at(""), at("00"), at("z")};
  for (const auto& folder : others) std::filesystem::create_directory(folder);
  for (const auto& folder : {left, fresh}) std::filesystem::create_directory(folder);
  std::ofstream(file) << "Somebody's own";
  // The link has a fitting name but leads to a folder that must stay, so clearing away must
  // neither remove nor follow it.
  std::filesystem::create_directory_symlink(others.front(), link);
  others.insert(others.end(), {file, link});
  const auto lastWeek = std::filesystem::file_time_type::clock::now() - std::chrono::days(8);
  // The times are set back after everything has been written, because writing to the file would
  // make it new again. Eight days are old enough for removal, as the folder in left shows.
  for (const auto& other : others) std::filesystem::last_write_time(other, lastWeek);
  std::filesystem::last_write_time(left, lastWeek);
  Words words = Server();
  // A game that ends at once is enough, since the clearing does not depend on anything being
  // played.
  words.insert(words.end(), {"--", "/bin/true"});
  EXPECT_EQ(Program(Command({}, words)).End(), 0);
  EXPECT_FALSE(std::filesystem::exists(left));
  EXPECT_TRUE(std::filesystem::exists(fresh)) << "its server may still run";
  for (const auto& other : others) EXPECT_TRUE(std::filesystem::exists(other)) << other;
}

TEST_F(PlayTest, ASecondGameWithTheSameDataIsRefusedUntilTheFirstHasEnded) {
  {
    Program first(Play());
    ASSERT_TRUE(first.Says(IsOpen)) << first.Output();
    const std::string before = StateText();
    Program second(Play());
    EXPECT_NE(second.End(), 0);
    EXPECT_THAT(second.Output(), HasSubstr("Another game is running"));
    // A single line means that the refusal is all the player sees, with no further errors after
    // it.
    EXPECT_EQ(std::ranges::count(second.Output(), '\n'), 1);
    EXPECT_EQ(StateText(), before);
    ::kill(first.Id(), SIGKILL);
    // Only the server was killed. End returns when the game has gone too, so the next start meets
    // no remains of the first, and a lock must not outlive its owner.
    first.End();
  }
  Program next(Play());
  EXPECT_TRUE(next.Says(IsOpen)) << next.Output();
}

TEST_F(PlayTest, PlayersWhoCannotBeReadStayAsTheyAre) {
  // Valid JSON without players, a text cut off in the middle and an empty file are all refused.
  // None may be taken for a new state, as saving would then overwrite what is left of the players.
  for (const char* text : {"null", "{}", R"({"Players": null})", R"({"Players": [{"PlayerId": "10)", ""}) {
    _folder.Write("server/players.json", text);
    Program play(Play());
    EXPECT_NE(play.End(), 0);
    EXPECT_THAT(play.Output(), AllOf(HasSubstr(State()), HasSubstr("move it away"))) << text;
    EXPECT_EQ(StateText(), text);
  }
}

TEST_F(PlayTest, WhatWasNotSavedIsSaidAndEndsWithAFailure) {
  // Past the lessons, so that the welcome gift comes at once.
  std::string player = engine::ReadTextFile("server/new-player.json");
  const std::string lessons = R"("Groups": [)";
  // The names are inserted without a comma after them, so the list in that file has to be empty
  // for the result to be JSON.
  player.insert(player.find(lessons) + lessons.size(), R"("first_train", "first_job", "first_product", "first_house")");
  Words serving = Server();
  serving.insert(serving.end(), {"--new-player", _folder.Write("new-player.json", player)});
  // Server and game are started separately here, so that the server can be killed while the game
  // plays on.
  Program server(Command({}, serving));
  ASSERT_TRUE(server.Says("get-endpoints\n")) << server.Output();
  const std::string address = server.Output().substr(server.Output().find("http://"));
  Words words = Game();
  const std::string claim = "640,490@900";
  // The frame limit ends the game by itself. The touch has to come after the server is gone, or
  // its effect would be saved.
  words.insert(words.end(), {"--server", address.substr(0, address.find('\n')), "--touch", claim, "--frames", "1000"});
  words.insert(words.begin(), {"nice", "-n", "19"});  // on a busy machine the server is gone before the touch, too
  Program game(Command(Unseen, words));
  ASSERT_TRUE(game.Says(IsOpen)) << game.Output();
  ::kill(server.Id(), SIGKILL);
  server.End();
  EXPECT_EQ(game.End(), 1);
  EXPECT_THAT(game.Output(), HasSubstr("Not all that you did was saved"));
}

TEST_F(PlayTest, LinkedPlayersStayWhereTheyAre) {
  const std::filesystem::path elsewhere = _folder.Path() / "elsewhere.json";
  std::filesystem::create_directory(State().parent_path());
  std::filesystem::create_symlink(elsewhere, State());
  // The link leads to a file that does not exist. Starting anew would hide that the players are
  // elsewhere, so the message has to name both paths.
  Program lost(Play());
  EXPECT_NE(lost.End(), 0);
  EXPECT_THAT(lost.Output(), AllOf(HasSubstr(State()), HasSubstr(elsewhere), HasSubstr("remove the link")));

  _folder.Write("elsewhere.json", R"({"Players": []})");
  Program found(Play(Unseen, {"--frames", "1"}));
  EXPECT_EQ(found.End(), 0) << found.Output();
  // Saving has to write through the link. Replacing the file by renaming a new one over it would
  // leave a plain file here and old data at the target.
  EXPECT_TRUE(std::filesystem::is_symlink(State()));
  EXPECT_THAT(engine::ReadTextFile(elsewhere), HasSubstr("PlayerId"));
}

TEST_F(PlayTest, TheServerNamesAWrongOptionAtOnce) {
  // Among the cases are 65536, one above the highest port, an option without its value, and a
  // folder where a file is needed.
  const Words cases[]{{"--as", "develper"}, {"--city", "x"},        {"--port", "65536"},
                      {"--port"},           {"--data", "/nowhere"}, {"--state", _folder.Path()},
                      {"--speed", "2"}};
  for (const Words& words : cases) {
    Words command{BUILD_FOLDER "/server/game_server"};
    std::ranges::copy(words, std::back_inserter(command));
    Program server(command);
    EXPECT_EQ(server.End(), 2);
    // Only the first line is compared, so the option must be named there and not just in some
    // later help text.
    EXPECT_THAT(server.Output().substr(0, server.Output().find('\n')), HasSubstr(words.front()));
  }
}

TEST_F(PlayTest, TheServerSaysWhyItCannotUseAFile) {
  const std::string loop = _folder.Path() / "loop";
  // The link points to itself, so opening anything below it fails with an error of the system,
  // whose own words must reach the player.
  std::filesystem::create_symlink("loop", loop);
  for (const char* name : {"--state", "--new-player", "--data", "--downloads"}) {
    Program server({BUILD_FOLDER "/server/game_server", "--port", "0", name, loop + "/file"});
    EXPECT_NE(server.End(), 0);
    EXPECT_THAT(server.Output(), HasSubstr("Too many levels of symbolic links")) << name;
  }
}

/// The script, with a server that only says what it was asked for.
TEST_F(PlayTest, AFolderOfAnyNameHoldsThePlayersFiles) {
  for (const char* file : {"play", "tools/options"}) _folder.Write(file, engine::ReadTextFile(file));
  for (const char* program : {"tools/prepare", "build/default/server/game_server"}) {
    std::filesystem::permissions(_folder.Write(program, "#!/bin/sh\nprintf '<%s>' \"$@\"\n"),
                                 std::filesystem::perms::owner_all);
  }
  const auto play = [&](const std::string& data) {
    return Words{"/usr/bin/env", "-C", _folder.Path(), "bash", "play", "--data", data};
  };
  // A leading dash could be mistaken for an option by the tools that the script calls, and a space
  // could split the name.
  for (const std::string name : {"-mine", "my harbour"}) {
    Program script(play(name));
    EXPECT_EQ(script.End(), 0);
    EXPECT_THAT(script.Output(),
                AllOf(HasSubstr("<--state><" + name + "/server/players.json>"), HasSubstr("<--data><" + name + ">")));
    EXPECT_TRUE(std::filesystem::is_directory(_folder.Path() / name));
  }
  // In this folder "play" is the script itself, a file, so no folder of that name can be made.
  Program refused(play("play"));
  EXPECT_EQ(refused.End(), 1);
  EXPECT_THAT(refused.Output(), HasSubstr("Not a directory. Choose another folder with --data."));
}

TEST_F(PlayTest, AMissingTemporaryFolderIsNamed) {
  Program play(Play({"TMPDIR=/nowhere"}));
  EXPECT_NE(play.End(), 0);
  EXPECT_THAT(play.Output(), AllOf(HasSubstr("TMPDIR"), HasSubstr("/nowhere")));
}

/// A screen with nobody before it.
class Screen : public Program {
 public:
  // With -displayfd, Xvfb picks a free display and writes its number once it is ready. Its errors
  // are dropped to keep the output to that number, and exec gives it the id of the shell, so that
  // a signal to Id() reaches it.
  Screen() : Program({"/bin/sh", "-c", "exec Xvfb -displayfd 1 -screen 0 640x360x24 2>/dev/null"}) {}

  /// The settings that show a game there.
  Words Settings() {
    EXPECT_TRUE(Says("\n")) << Output();
    // The empty values override what the tester's own session has set, which could otherwise draw
    // the game to another display.
    return {"SDL_VIDEODRIVER=", "WAYLAND_DISPLAY=", "DISPLAY=:" + Output().substr(0, Output().find('\n'))};
  }
};

/// As on logging out.
TEST_F(PlayTest, AGameWhoseDisplayGoesAwaySavesAndSaysWhyItEnds) {
  // Declared before the game, so it is destroyed after it and stays up while the game is being
  // ended.
  Screen display;
  Program play(Play(display.Settings(), {"--size", "320x180"}));
  ASSERT_TRUE(play.Says(IsOpen)) << play.Output();
  ::kill(display.Id(), SIGKILL);
  EXPECT_EQ(play.End(), 0) << play.Output();
  EXPECT_THAT(play.Output(), HasSubstr("The display has gone away"));
}

/// Else what is said there would go to the display, or into a file.
TEST_F(PlayTest, AGameWithoutStandardOutputIsPlayedAndEndsAsAnyOther) {
  Screen display;
  // The last "sh" only fills $0, so that "$@" starts with the first word of the command. Standard
  // output is closed, while errors still reach the pipe.
  Words silent{"/bin/sh", "-c", "exec \"$@\" >&-", "sh"};
  std::ranges::copy(Play(display.Settings(), {"--size", "320x180"}), std::back_inserter(silent));
  Program play(silent);
  // The line that other tests wait for cannot arrive without standard output, so the state file
  // has to show that the game is open.
  const auto hasPlayed = [this] {  // the server has told the open game something
    return std::filesystem::exists(State()) && StateText().find("\"LastPush\": 0") == std::string::npos;
  };
  // Waits at most 1200 * 100 ms = 120 seconds, as long as Program waits for output.
  for (int i = 0; i < 1200 && !hasPlayed(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(100));
  EXPECT_TRUE(hasPlayed());
  ::kill(play.Id(), SIGTERM);
  EXPECT_EQ(play.End(), 0) << play.Output();
  // A newly opened file gets the lowest free descriptor. With standard output closed that can be
  // number 1, and printed text would then end up in a file such as this lock.
  EXPECT_TRUE(std::filesystem::is_empty(State().string() + ".lock"));
}

TEST_F(PlayTest, WithoutAWindowThePlayerLearnsWhy) {
  // An empty DISPLAY and one that names a display nobody serves fail differently, and the player
  // is told which it is.
  const std::pair<const char*, const char*> cases[]{{"DISPLAY=", "there is no display"},
                                                    {"DISPLAY=:987", "the display does not answer"}};
  for (const auto& [display, reason] : cases) {
    Program play(Play({"SDL_VIDEODRIVER=", "WAYLAND_DISPLAY=", display}));
    EXPECT_NE(play.End(), 0);
    EXPECT_THAT(play.Output(),
                AllOf(HasSubstr(reason), HasSubstr("SDL_VIDEODRIVER=offscreen"), Not(HasSubstr(IsOpen))));
  }
}

}  // namespace
