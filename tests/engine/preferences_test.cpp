/*
 * Checks that preferences last from one object to the next through their file, and what happens
 * when that file is damaged, unreadable or impossible to write. The tests work in a TempFolder,
 * and most read back through a second Preferences object or the raw text, so that they see the
 * file and not the memory of the first object. LogCapture shows which problems were reported. A
 * setter works in memory even where nothing can be saved.
 */
#include "engine/preferences/Preferences.h"

#include <gmock/gmock.h>

#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using engine::Preferences;
using testing::ElementsAre;
using testing::HasSubstr;

TEST(Preferences, LastFromRunToRunAndAreNobodyElses) {
  const TempFolder folder;
  const std::filesystem::path file = folder.Path() / "data/preferences.json";
  {
    // A leftover of this name beside the file must neither stop the saving nor be read in its
    // place.
    folder.Write("data/preferences.json.new", "left behind by a run that ended in between");
    Preferences first(file);
    first.SetText("language", "DE \"x\"");
    first.SetInteger("level", -7);
    first.SetBool("music", false);
    first.SetText("old", "");
    first.Delete("old");
  }
  const auto others = std::filesystem::perms::group_all | std::filesystem::perms::others_all;
  // Neither the group nor others may have any right to the file, since it can hold private values.
  EXPECT_EQ(std::filesystem::status(file).permissions() & others, std::filesystem::perms::none);

  Preferences second(file);
  EXPECT_EQ(second.GetText("language"), "DE \"x\"");
  EXPECT_EQ(second.GetInteger("level"), -7);
  // The default is the opposite of the stored value, so false can only have come from the file.
  EXPECT_FALSE(second.GetBool("music", true));
  EXPECT_FALSE(second.HasKey("old"));
  // A missing key and one of the other kind give the default.
  EXPECT_TRUE(second.GetBool("sound", true));
  EXPECT_EQ(second.GetInteger("language", 3), 3);
  EXPECT_EQ(second.GetText("level", "none"), "none");
  second.DeleteAll();
  // The object second is still alive here, so DeleteAll must have reached the file without waiting
  // for its end.
  EXPECT_FALSE(Preferences(file).HasKey("level"));
}

TEST(Preferences, WhatIsDamagedIsKeptBesideTheNewFile) {
  const TempFolder folder;
  // JSON that is cut off, JSON whose root is no object, and an empty file all count as damaged.
  // The first names a level, yet nothing of it is taken over.
  for (const char* content : {"{\"level\": 3", "[1, 2]", ""}) {
    LogCapture log;
    const std::filesystem::path file = folder.Write("preferences.json", content);
    Preferences preferences(file);
    EXPECT_FALSE(preferences.HasKey("level")) << content;
    EXPECT_THAT(log.Faults(), ElementsAre(HasSubstr("preferences.json is damaged")));
    preferences.SetInteger("level", 4);
    EXPECT_EQ(Preferences(file).GetInteger("level"), 4);
    // The old text stays available, byte for byte. All rounds use the same file name, so a later
    // damaged file takes the place of the one kept before.
    EXPECT_EQ(engine::ReadTextFile(file.string() + ".damaged"), content);
  }
}

TEST(Preferences, AValueOfAnUnknownKindGoesAlone) {
  const TempFolder folder;
  const LogCapture log;
  const Preferences preferences(folder.Write("preferences.json", R"({"token": "abc", "map": {}, "level": 3})"));
  EXPECT_EQ(preferences.GetText("token"), "abc");
  EXPECT_EQ(preferences.GetInteger("level"), 3);
  // Only the entry with an object as its value is dropped and reported; its neighbours on both
  // sides stay.
  EXPECT_FALSE(preferences.HasKey("map"));
  EXPECT_THAT(log.Faults(), ElementsAre(HasSubstr("\"map\"")));
}

TEST(Preferences, WhatCannotBeReadForAMomentIsNotWrittenOver) {
  const TempFolder folder;
  const LogCapture log;
  const std::string content = R"({"token": "abc"})";
  const std::filesystem::path file = folder.Write("preferences.json", content);
  const std::filesystem::path elsewhere = folder.Path() / "elsewhere";
  std::filesystem::rename(file, elsewhere);
  // A folder in the file's place makes reading fail although the real content still exists
  // elsewhere.
  std::filesystem::create_directory(file);
  Preferences preferences(file);
  EXPECT_THAT(log.Faults(), ElementsAre(HasSubstr("Is a directory")));
  std::filesystem::remove(file);
  std::filesystem::rename(elsewhere, file);
  // The file is back and could be written, but this object never saw its content. It therefore
  // keeps the change in memory and leaves the file alone, or the stored token would be lost.
  preferences.SetText("token", "another");
  EXPECT_EQ(preferences.GetText("token"), "another");
  EXPECT_EQ(engine::ReadTextFile(file), content);

  // As when they lie on a disk that is not there today.
  const std::filesystem::path link = folder.Path() / "link.json";
  // The link points into a folder that does not exist. Setting a value must not create that
  // folder.
  std::filesystem::create_symlink("disk/preferences.json", link);
  Preferences(link).SetInteger("level", 1);
  EXPECT_FALSE(std::filesystem::exists(folder.Path() / "disk"));
}

TEST(Preferences, SurviveAFullDisk) {
  const TempFolder folder;
  const LogCapture log;
  // An ordinary file stands where a folder is needed, so nothing can be saved under this path. The
  // value still works in memory, and opening and setting together give a single report.
  Preferences nowhere(folder.Write("file", "") / "preferences.json");
  nowhere.SetInteger("level", 5);
  EXPECT_EQ(nowhere.GetInteger("level"), 5);
  EXPECT_EQ(log.Faults().size(), 1u);
}

}  // namespace
