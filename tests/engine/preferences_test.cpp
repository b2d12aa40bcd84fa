#include "engine/preferences/Preferences.h"

#include <gmock/gmock.h>

#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using engine::Preferences;

TEST(Preferences, LastFromRunToRunAndAreNobodyElses) {
  const TempFolder folder;
  const std::filesystem::path file = folder.Path() / "data/preferences.json";
  {
    folder.Write("data/preferences.json.new", "left behind by a run that ended in between");
    Preferences first(file);
    first.SetText("language", "DE \"x\"");
    first.SetInteger("level", -7);
    first.SetBool("music", false);
    first.SetText("old", "");
    first.Delete("old");
  }
  const auto others = std::filesystem::perms::group_all | std::filesystem::perms::others_all;
  EXPECT_EQ(std::filesystem::status(file).permissions() & others, std::filesystem::perms::none);

  Preferences second(file);
  EXPECT_EQ(second.GetText("language"), "DE \"x\"");
  EXPECT_EQ(second.GetInteger("level"), -7);
  EXPECT_FALSE(second.GetBool("music", true));
  EXPECT_FALSE(second.HasKey("old"));
  // A missing key and one of the other kind give the default.
  EXPECT_TRUE(second.GetBool("sound", true));
  EXPECT_EQ(second.GetInteger("language", 3), 3);
  EXPECT_EQ(second.GetText("level", "none"), "none");
  second.DeleteAll();
  EXPECT_FALSE(Preferences(file).HasKey("level"));
}

TEST(Preferences, SurviveADamagedFileAndAFullDisk) {
  const TempFolder folder;
  for (const char* content : {"{\"level\": 3", "[1, 2]", "{\"level\": 3, \"map\": {}}", ""}) {
    LogCapture log;
    const std::filesystem::path file = folder.Write("preferences.json", content);
    Preferences preferences(file);
    EXPECT_FALSE(preferences.HasKey("level")) << content;
    EXPECT_THAT(log.Faults(), testing::ElementsAre(testing::HasSubstr("preferences.json is damaged")));
    preferences.SetInteger("level", 4);
    EXPECT_EQ(Preferences(file).GetInteger("level"), 4);
  }
  LogCapture log;
  Preferences nowhere(folder.Write("file", "") / "preferences.json");
  nowhere.SetInteger("level", 5);
  EXPECT_EQ(nowhere.GetInteger("level"), 5);
  EXPECT_EQ(log.Faults().size(), 1u);
}

}  // namespace
