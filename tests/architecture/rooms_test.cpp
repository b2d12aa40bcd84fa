#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>

// A room may include only the rooms above it. app, world and ui are one presentation and know each other.
namespace {

const std::map<std::string, int> Floors{{"reflect", 0}, {"engine", 1}, {"graph", 2},   {"framework", 3},
                                        {"utils", 4},   {"model", 5},  {"backend", 6}, {"app", 7},
                                        {"world", 7},   {"ui", 7},     {"debug", 8}};

TEST(Rooms, IncludeOnlyWhatIsAbove) {
  int includes = 0;
  for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
    const std::string extension = entry.path().extension();
    if (extension != ".h" && extension != ".cpp") continue;
    const auto room = Floors.find(std::next(entry.path().begin())->string());
    if (room == Floors.end()) continue;
    std::ifstream file(entry.path());
    for (std::string line; std::getline(file, line);) {
      if (!line.starts_with("#include \"")) continue;
      const std::string target = line.substr(10, line.find('/') - 10);
      const auto other = Floors.find(target);
      ASSERT_NE(other, Floors.end()) << entry.path() << ": " << line << ": name the room first";
      EXPECT_LE(other->second, room->second) << entry.path() << " may not know " << target;
      ++includes;
    }
  }
  EXPECT_GT(includes, 100);
}

/// What all screens are built on knows none of them, nor the game's own dialogs and markers.
TEST(Rooms, KeepScreensOutOfTheirFramework) {
  const std::regex screen(R"(#include "ui/(?!framework/)|#include "ui/framework/game/)");
  int files = 0;
  for (const auto& entry : std::filesystem::recursive_directory_iterator("src/ui/framework")) {
    if (!entry.is_regular_file() || entry.path().string().starts_with("src/ui/framework/game/")) continue;
    std::ifstream file(entry.path());
    for (std::string line; std::getline(file, line);) {
      EXPECT_FALSE(std::regex_search(line, screen)) << entry.path() << ": " << line;
    }
    ++files;
  }
  EXPECT_GT(files, 50);
}

/// Keys reach only what a finger could reach. InputManager knows the rule; who reads a key past it forgets it.
TEST(Rooms, ReadKeysThroughTheInputManager) {
  const std::regex reading(R"(\[(engine::)?Key::|Input::Get\(\)\[(?!engine::MouseButton)|(WentDown|GetAxis)\(")");
  int files = 0;
  for (const char* room : {"graph", "framework", "utils", "model", "backend", "app", "world", "ui"}) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(std::filesystem::path("src") / room)) {
      if (!entry.is_regular_file() || entry.path().stem() == "InputManager") continue;
      std::ifstream file(entry.path());
      for (std::string line; std::getline(file, line);) {
        EXPECT_FALSE(std::regex_search(line, reading)) << entry.path() << ": " << line;
      }
      ++files;
    }
  }
  EXPECT_GT(files, 100);
}

/// g++ 12 may end the temporaries of an awaited call too early, or twice.
TEST(Rooms, NameATaskBeforeTheyAwaitIt) {
  const std::regex call(R"(co_await (?!(engine::)?(NextFrame|EndOfFrame|Seconds|RealSeconds|Until)\()[^;/]*\()");
  int tasks = 0;
  for (const char* folder : {"src", "server"}) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
      if (!entry.is_regular_file()) continue;
      std::ifstream file(entry.path());
      for (std::string line; std::getline(file, line);) {
        if (line.find("co_await") == std::string::npos || line.starts_with("///")) continue;
        EXPECT_FALSE(std::regex_search(line, call)) << entry.path() << ": " << line;
        ++tasks;
      }
    }
  }
  EXPECT_GT(tasks, 50);
}

std::string TextOfAll(const char* folder) {
  std::ostringstream text;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    if (entry.is_regular_file()) text << std::ifstream(entry.path()).rdbuf();
  }
  return text.str();
}

/// A misspelt one would never be answered.
TEST(Rooms, SendEveryCommandThatTheServerAnswers) {
  const std::string game = TextOfAll("src"), rules = TextOfAll("server/rules");
  const std::regex rule(R"re(\{("\w+:[\w:]+"), (&|nullptr))re");
  int commands = 0;
  for (std::sregex_iterator found(rules.begin(), rules.end(), rule), end; found != end; ++found, ++commands)
    EXPECT_NE(game.find((*found)[1]), std::string::npos) << (*found)[1];
  EXPECT_GT(commands, 50);
}

}  // namespace
