/*
 * Checks the command line twice over: Options::Read, as the game uses it, and the opening part of
 * the play script, run through bash. Read passes a list of words to the former, and PlayScript
 * reports whether the latter exits with success. The tables of accepted and rejected words go
 * through both, so a rule changed on one side alone fails here. Paths such as "play", "README.md"
 * and "build" are relative, so the tests have to run in the folder that holds them.
 */
#include "app/Options.h"

#include <gmock/gmock.h>

#include "support/TempFolder.h"

using namespace testing;

namespace {

using Words = std::vector<std::string>;

// Takes the words by value, because Options::Read wants pointers to changeable text; the copies
// live until it returns. No program name goes in front.
std::optional<Options> Read(Words words) {
  std::vector<char*> arguments;
  for (std::string& word : words) arguments.push_back(word.data());
  return Options::Read(arguments);
}

/// What ./play answers before it builds anything.
class PlayScript {
 public:
  PlayScript() {
    // Keeps the script up to its first line that starts with "set " and lets it read tools/options
    // after that, so nothing is built. That line has to stay in play, as it marks the place of the
    // cut.
    const std::string play = engine::ReadTextFile("play");
    _folder.Write("play", play.substr(0, play.find("\nset ")) + "\nsource tools/options\n");
  }
  // Each word is put in single quotes, so an empty one or "the harbour" arrives as one argument. A
  // word may not contain a single quote itself. Only the exit status counts; the output is thrown
  // away.
  bool Accepts(const Words& words) const {
    std::string command = "bash '" + (_folder.Path() / "play").string() + "'";
    for (const std::string& word : words) command += " '" + word + "'";
    return std::system((command + " >/dev/null 2>&1").c_str()) == 0;
  }

 private:
  TempFolder _folder;
};

TEST(Options, ReadsWhatItKnows) {
  // A touch reads as x,y@frame: "10,20.5@3" presses at 10 and 20.5 in frame 3. Repeating the
  // option adds a touch and does not replace the first.
  const auto options = Read({"--size", "640x480", "--touch", "10,20.5@3", "--touch", "1,2@4", "--screenshot", "x.png"});
  ASSERT_TRUE(options);
  EXPECT_FALSE(options->IsDeveloper);
  EXPECT_TRUE(Read({"--as", "developer"})->IsDeveloper);
  EXPECT_EQ(options->Width, 640);
  EXPECT_EQ(options->Height, 480);
  EXPECT_EQ(options->Frames, 60) << "a picture needs an end";
  ASSERT_EQ(options->Touches.size(), 2);
  EXPECT_EQ(options->Touches[0].Y, 20.5f);
  EXPECT_EQ(options->Touches[0].Frame, 3);
}

TEST(Options, AServerIsFoundByAnyFormOfItsAddress) {
  const std::pair<const char*, const char*> cases[]{
      {"http://127.0.0.1:8080/get-endpoints", "http://127.0.0.1:8080/get-endpoints"},
      {"http://127.0.0.1:8080", "http://127.0.0.1:8080/get-endpoints"},
      {"http://127.0.0.1:8080/", "http://127.0.0.1:8080/get-endpoints"},
      {"localhost:8080", "http://localhost:8080/get-endpoints"},
      {"[::1]:8080", "http://[::1]:8080/get-endpoints"},
      {"https://game.example", "https://game.example:443/get-endpoints"},
      {"https://game.example/find/get-endpoints", "https://game.example/find/get-endpoints"},
  };
  const PlayScript play;
  for (const auto& [address, url] : cases) {
    EXPECT_EQ(Read({"--server", address})->Server, url);
    EXPECT_TRUE(play.Accepts({"--server", address})) << address;
  }
}

TEST(Options, PlayAndTheGameUnderstandTheSame) {
  const PlayScript play;
  // The limits come in pairs with the table below: 999999999 frames are accepted and one more is
  // not, and a height of 7999 passes where 8000 fails.
  for (const Words& words : std::vector<Words>{{"--help"},
                                               {"--as", "player"},
                                               {"--city", "growing"},
                                               {"--scene", "ElementGallery"},
                                               {"--link", "kelmoor://game/impersonate/token"},
                                               {"--link", "https://game.example"},
                                               {"--frames", "999999999"},
                                               {"--size", "1x7999"},
                                               {"--touch", "0.5,20@0", "--touch", "7,8@9"}}) {
    EXPECT_NO_THROW(Read(words)) << words.back();
    EXPECT_TRUE(play.Accepts(words)) << words.back();
  }
  for (const Words& words : std::vector<Words>{{"--speed", "2"},
                                               {"frames"},
                                               {"--frames"},
                                               {"--frames", ""},
                                               {"--frames", "many"},
                                               {"--frames", "-1"},
                                               {"--frames", "1000000000"},
                                               {"--size", "640"},
                                               {"--size", "0x480"},
                                               {"--size", "640x8000"},
                                               {"--size", "640x480x3"},
                                               {"--touch", "10,20"},
                                               {"--touch", "10@3"},
                                               {"--touch", "1.2.3,4@5"},
                                               {"--touch", "nan,4@5"},
                                               {"--as", "admin"},
                                               {"--city", "sunken"},
                                               {"--scene", "RegionTestScene"},
                                               {"--link", "impersonate"},
                                               {"--server", "8080"},
                                               {"--server", "localhost:65536"},
                                               {"--server", "ftp://localhost"},
                                               {"--server", "the harbour"}}) {
    // The message has to name the first word, so the player learns which option was wrong, even
    // when it is no option at all, like "frames".
    const auto names = Property(&std::invalid_argument::what, HasSubstr(words.front()));
    EXPECT_THAT([&] { Read(words); }, Throws<std::invalid_argument>(names)) << words.back();
    EXPECT_FALSE(play.Accepts(words)) << words.back();
  }
}

TEST(Options, WhyAFileCannotBeWrittenIsSaidBeforeTheGameStarts) {
  const struct {
    const char* Name;
    const char* Value;
    const char* Reason;
  } cases[]{{"--data", "README.md", "Not a directory"},
            {"--data", "README.md/new", "Not a directory"},
            {"--screenshot", "README.md/new", "Not a directory"},
            {"--screenshot", "build", "Is a directory"}};
  for (const auto& [name, value, reason] : cases) {
    // Folders that do not exist yet are no obstacle. The cases fail because a file stands where a
    // folder is needed, or a folder where the file should go.
    EXPECT_NO_THROW(Read({name, "build/new/folder/new"}));
    const auto says = Property(&std::invalid_argument::what, AllOf(HasSubstr(name), HasSubstr(reason)));
    const Words words{name, value};
    EXPECT_THAT([&] { Read(words); }, Throws<std::invalid_argument>(says));
  }
}

TEST(Options, PlayAndTheGameExplainThemAlike) {
  const std::string play = engine::ReadTextFile("play");
  std::istringstream help(Options::Help);
  int count = 0;
  for (std::string line; std::getline(help, line);) {
    // Skips headings and continued lines. An option's line keeps its two leading spaces, so in
    // play it stands behind "#" and three spaces.
    if (!line.starts_with("  --")) continue;
    EXPECT_THAT(play, HasSubstr("\n# " + line + "\n"));
    ++count;
  }
  // If the help changed its indentation, no line would be compared and the loop would pass with
  // nothing checked.
  EXPECT_GT(count, 0);
}

}  // namespace
