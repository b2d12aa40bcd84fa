/*
 * Checks what a player's preferences keep when one game ends and another begins in the same client
 * folder. One test sets marks in a first game and reads them in a second; the other lets a game
 * start on a prepared preferences file and looks at which keys survive. Marks are set and read
 * through PlayerPrefsManager, while the engine's raw store shows the keys themselves.
 */
#include "app/settings/PlayerPrefsManager.h"
#include "engine/preferences/Preferences.h"
#include "model/core/GameModelContext.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "support/game/GameTest.h"

namespace {

class PlayerPrefsTest : public GameTest {};

TEST_F(PlayerPrefsTest, OutliveTheGame) {
  const DateTime end(2030, 1, 1, 12);
  {
    // The block ends this game before the second one starts, so what the second one knows must
    // come from the folder.
    Game game(Server(), _folder.Path() / "client");
    ASSERT_TRUE(game.Start());
    PlayerPrefsManager& prefs = *game.Presentation().PlayerPrefsManager;
    EXPECT_FALSE(prefs.IsTemporaryDispatcherNotificationVisible());
    EXPECT_FALSE(prefs.HasSeenDailyOfferExpireTime(end));
    game.Presentation().Application()->GetContext<GameModelContext>().Get<WarehouseModel>()->Add(
        ArticleVO{SpecialArticles::Gems, 20});
    game.Presentation().ProcessCommand(TemporaryDispatcherHireInput{.DefinitionId = 10});
    prefs.SetSeenDailyOfferExpireTime(end);
  }
  Game game(Server(), _folder.Path() / "client");
  ASSERT_TRUE(game.Start());
  const PlayerPrefsManager& prefs = *game.Presentation().PlayerPrefsManager;
  EXPECT_TRUE(prefs.IsTemporaryDispatcherNotificationVisible());
  EXPECT_TRUE(prefs.HasSeenDailyOfferExpireTime(end));
  // The mark is the expiry time, not a yes or no: 12:00:00 was seen, and an offer ending at
  // 12:00:01 counts as a new one.
  EXPECT_FALSE(prefs.HasSeenDailyOfferExpireTime(end.AddSeconds(1)));
  EXPECT_FALSE(engine::Engine::Get().GetPreferences().HasKey("TEMPORARY_DISPATCHER_NOTIFICATION_KEY"))
      << "each player has their own";
}

TEST_F(PlayerPrefsTest, JobsThatAreGoneLeaveNoMarks) {
  // The file must be there before Play. The id 91001 ends in 1001, so a clean-up that compared
  // only the end of a key would remove a stranger's mark.
  _folder.Write("client/preferences.json", R"({"Job id=old, Pid: 1001": 0, "Job id=old, Pid: 1001_read": 0,
      "Job id=old, Pid: 91001": 0, "language": "EN"})");
  Game& game = Play();
  ASSERT_EQ(game.Get<IPlayerModel>()->Id(), "1001");
  const std::vector<Shared<JobData>> jobs = game.Get<IJobModel>()->GetJobs();
  ASSERT_FALSE(jobs.empty());
  PlayerPrefsManager& prefs = *game.Presentation().PlayerPrefsManager;
  for (const Shared<JobData>& job : jobs) prefs.SetJobOpenedAndRead(*job);
  for (const Shared<JobData>& job : jobs) EXPECT_TRUE(prefs.HasJobStoryRead(*job) && !prefs.IsJobNew(*job));
  const engine::Preferences& stored = engine::Engine::Get().GetPreferences();
  EXPECT_FALSE(stored.HasKey("Job id=old, Pid: 1001") || stored.HasKey("Job id=old, Pid: 1001_read"));
  EXPECT_TRUE(stored.HasKey("Job id=old, Pid: 91001") && stored.HasKey("language")) << "they are somebody else's";
}

}  // namespace
