/*
 * Checks how a database that comes with the game is copied into the player's data folder, by a
 * direct call and by a component of a scene. An engine on a temporary folder provides both places,
 * and the tests compare the bytes that arrive.
 */
#include "engine/frame/Engine.h"
#include "engine/scene/Scenes.h"
#include "model/RegisterModel.h"
#include "model/definitions/SQLiteDBUpdater.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

class DBUpdaterTest : public testing::Test {
 protected:
  std::string Stored() const { return engine::ReadTextFile(_folder.Path() / "player/start.sqlite"); }

  // Declared before the engine, which takes its paths from this folder.
  TempFolder _folder;
  LogCapture _log;
  engine::Engine _engine{{.ContentFolder = _folder.Path(), .DataFolder = _folder.Path() / "player"}};
};

TEST_F(DBUpdaterTest, CopiesWhatIsMissingAndReplacesOnlyWhenForced) {
  EXPECT_ANY_THROW(SQLiteDBUpdater::Update("start.sqlite", false)) << "the game brings no such file";
  // A copy that failed must not leave a target behind, which would later pass for an existing
  // file.
  EXPECT_FALSE(std::filesystem::exists(_folder.Path() / "player/start.sqlite"));

  _folder.Write("start.sqlite", "old");
  SQLiteDBUpdater::Update("start.sqlite", false);
  EXPECT_EQ(Stored(), "old");
  _folder.Write("start.sqlite", "new");
  SQLiteDBUpdater::Update("start.sqlite", false);
  EXPECT_EQ(Stored(), "old");
  SQLiteDBUpdater::Update("start.sqlite", true);
  EXPECT_EQ(Stored(), "new");
}

TEST_F(DBUpdaterTest, AScenesFileIsThereOnceTheSceneHasStarted) {
  RegisterModel();
  // The length is given because the text contains a zero byte, at which a plain literal would end.
  // All three bytes have to arrive.
  _folder.Write("resources/databases/start.bytes", std::string("a\0b", 3));
  _folder.Write("scenes/Start.json", R"({"Objects": [{"Name": "Data", "Components": [
    {"Type": "SQLiteDBUpdaterBehaviour", "SourceDatabase": "databases/start", "TargetDatabaseFileName": "start.sqlite"}]}]})");
  _engine.GetScenes().Load("Start");
  // One step is enough to start the scene's component, and the file must be there by then.
  _engine.Step();
  EXPECT_THAT(_log.Faults(), testing::IsEmpty());
  EXPECT_EQ(Stored(), std::string("a\0b", 3));
}

}  // namespace
