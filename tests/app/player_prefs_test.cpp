#include "app/settings/PlayerPrefsManager.h"
#include "engine/preferences/Preferences.h"
#include "model/core/GameModelContext.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "support/game/GameTest.h"

namespace {

class PlayerPrefsTest : public GameTest {};

TEST_F(PlayerPrefsTest, OutliveTheGame) {
  const DateTime end(2030, 1, 1, 12);
  {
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
  EXPECT_FALSE(prefs.HasSeenDailyOfferExpireTime(end.AddSeconds(1)));
  EXPECT_FALSE(engine::Engine::Get().GetPreferences().HasKey("TEMPORARY_DISPATCHER_NOTIFICATION_KEY"))
      << "each player has their own";
}

}  // namespace
