#include "app/Options.h"

#include <gmock/gmock.h>

namespace {

std::optional<Options> Read(std::vector<std::string> words) {
  words.insert(words.begin(), "play");
  std::vector<char*> arguments;
  for (std::string& word : words) arguments.push_back(word.data());
  return Options::Read(static_cast<int>(arguments.size()), arguments.data());
}

TEST(Options, ReadsWhatItKnows) {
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

TEST(Options, RefusesEverythingElse) {
  for (const std::vector<std::string>& words : std::vector<std::vector<std::string>>{{"--help"},
                                                                                     {"--frames"},
                                                                                     {"--frames", "many"},
                                                                                     {"--frames", "-1"},
                                                                                     {"--size", "640"},
                                                                                     {"--size", "0x480"},
                                                                                     {"--size", "640x480x3"},
                                                                                     {"--touch", "10,20"},
                                                                                     {"--touch", "10@3"},
                                                                                     {"--as", "admin"},
                                                                                     {"--city", "sunken"},
                                                                                     {"--speed", "2"}}) {
    EXPECT_FALSE(Read(words)) << words.back();
  }
}

}  // namespace
