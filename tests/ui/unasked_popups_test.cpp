/*
 * Checks the popups that open without a tap: level-ups, gifts, ends of events and special offers.
 * The tests load a JSON state, move the clock with Skip or keep another popup open, and then look
 * whether the popup comes, waits its turn or stays away. Await is for popups that must appear and
 * Comes mostly for those that must not. Several tests write straight into the models to create
 * situations that would take a player long to reach.
 */
#include "app/presentation/CityManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "model/events/EventsModel.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "support/game/GameTest.h"
#include "ui/framework/game/settings/SettingsPopupBehaviour.h"
#include "ui/popups/events/EventManagerBehaviour.h"
#include "world/camera/CinematicCamera.h"

namespace {

// In seconds, the unit of Skip, so 7 * Day + 60 is a week and a minute.
constexpr double Day = 24 * 3600;

class UnaskedPopupsTest : public GameTest {
 protected:
  // Returns as soon as the popup shows, apart from a short pause that lets a following tap find it
  // settled.
  static bool Await(Game& game, const char* popup) {
    const bool isShown = game.StepUntil([&] { return game.Shows(popup); }, 100);
    game.Wait(0.6);
    return isShown;
  }
  // Waits a fixed time and looks once, so a popup that came and went in between is not noticed.
  static bool Comes(Game& game, const char* popup) {
    game.Wait(5);
    return game.Shows(popup);
  }
  static ScreenNavigatorManager& Navigator(Game& game) { return *game.Presentation().ScreenNavigatorManager; }
};

TEST_F(UnaskedPopupsTest, ALevelThatWasNotReadComesAgainAndTheGiftWaitsForIt) {
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 1, "Amount": 20}]},
      "gifts": [{"Id": "welcome", "Type": 1, "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 5}]}}]})");
  ASSERT_TRUE(Await(game, "LevelUpPopup"));
  EXPECT_FALSE(Comes(game, "ClaimGiftPopup"));

  // Leaves the level-up unclaimed by changing the screen from code. The level must still be 1,
  // because claiming is what raises it.
  Navigator(game).NavigateToRegion(*game.Presentation().Definitions().Get<RegionDefinition>(1),
                                   ScreenInitParameters::UseTransition::No);
  game.Step();
  EXPECT_EQ(game.Get<IPlayerModel>()->Level(), 1);
  // The gift now comes first and the level-up after it, so the order of this list matters.
  for (const char* popup : {"ClaimGiftPopup", "LevelUpPopup"}) {
    ASSERT_TRUE(Await(game, popup));
    game.Tap(std::string(popup) + "/Claim");
  }
  EXPECT_EQ(game.Get<IPlayerModel>()->Level(), 2);
}

TEST_F(UnaskedPopupsTest, GiftsComeOneAfterTheOtherAndEachSaysWhereItIsFrom) {
  Game& game = Play(R"({"gifts": [
      {"Id": "a", "Type": 3, "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 5}]}},
      {"Id": "b", "Type": 2, "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 7}]}}]})");
  // The origins follow the order of the gifts: type 3 is from the event, type 2 from the season.
  for (const char* origin :
       {"A reward from the event is still waiting for you.", "A reward from the season is still waiting for you."}) {
    ASSERT_TRUE(Await(game, "ClaimGiftPopup"));
    EXPECT_THAT(game.Texts("ClaimGiftPopup"), testing::Contains(origin));
    game.Tap("ClaimGiftPopup/Claim");
    // Without this wait the next Await could find the popup that is just closing and take it for
    // the second gift.
    ASSERT_TRUE(game.StepUntil([&] { return !game.Shows("ClaimGiftPopup"); }));
  }
  EXPECT_FALSE(Comes(game, "ClaimGiftPopup"));
  EXPECT_THAT(SentCommands("Gift:"), testing::SizeIs(2));
}

TEST_F(UnaskedPopupsTest, AnEventsEndWaitsUntilThePlayerIsFree) {
  _eventsFollowTheClock = true;
  Game& game = Play(R"({"player": {"PlayerLevel": 6}, "city_building_shop": {"Shops": [], "Buildings": [
      {"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "PopulationCount": 10}]}})");
  game.Wait(3);
  game.Tap(game.Presentation().CityManager->BuildingsManagerBehaviour->GetParcelTransform(1)->Object());
  ASSERT_TRUE(Await(game, "CityPanel"));
  // The event ends while the city panel is open. Its popup has to hold back until the panel is
  // closed.
  game.Skip(7 * Day + 60);
  EXPECT_FALSE(Comes(game, "EventEndPopup"));
  game.Tap("CityPanel/Close");
  EXPECT_TRUE(Await(game, "EventEndPopup"));
}

TEST_F(UnaskedPopupsTest, AnEventsEndIsToldAlsoWhenItIsFoundBeforeTheScreensAreThere) {
  _eventsFollowTheClock = true;
  Game& game = Play(R"({"player": {"PlayerLevel": 6}})");
  game.Wait(3);
  game.Skip(7 * Day + 60);
  bool isEarly = false;
  // Runs the event manager by hand at the moment the game scene has loaded, so the end is found
  // earlier than in normal play. Other scenes are ignored, and isEarly proves that the handler
  // ran.
  engine::Engine::Get().GetScenes().OnLoaded.Add([&](const engine::Scene& scene, engine::LoadMode) {
    if (scene.Name != "GameScene") return;
    isEarly = true;
    engine::Engine::Get().SetFrameCount(0);
    game.Find<EventManagerBehaviour>()->Update();
  });
  GameApplication::Of(game.Presentation()).Restart();
  ASSERT_TRUE(game.StepUntil([&] { return isEarly; }));
  EXPECT_TRUE(Await(game, "EventEndPopup"));
}

TEST_F(UnaskedPopupsTest, AnEventThatThePlayerNeverSawEndsInSilence) {
  _eventsFollowTheClock = true;
  Game& game = Play(R"({"player": {"PlayerLevel": 1}})");
  game.Skip(7 * Day + 60);
  // Raised only after the event has ended, so the player was at level 1 for its whole run and has
  // nothing to be told.
  dynamic_cast<PlayerModel&>(*game.Get<IPlayerModel>()).GetPlayer().SessionData->PlayerLevel = 5;
  EXPECT_FALSE(Comes(game, "EventEndPopup"));
}

TEST_F(UnaskedPopupsTest, TheShopOpensOnlyForAnOfferThatIsNewAndStillThere) {
  Game& game =
      Play(R"({"player": {"PlayerLevel": 10}, "player_feature": {"Features": []}, "shop": {"SpecialOffers": []}})");
  // Adds a group with one pack that is on offer for 3600 seconds from now. Skip(3601) therefore
  // takes it one second past its end.
  const auto offer = [&](std::int32_t groupId, std::int32_t packId) {
    const auto group = MakeShared<ShopSpecialOfferGroupSessionData>();
    const DateTime now = game.Presentation().ServerTime();
    group->DefinitionId = groupId;
    group->AvailableFrom = now;
    group->ExpireAt = now + TimeSpan::FromSeconds(3600);
    group->Presented = true;
    group->SpecialOfferPacks.push_back(MakeShared<SpecialOfferVO>());
    group->SpecialOfferPacks.back()->DefinitionId = packId;
    dynamic_cast<ShopModel&>(*game.Get<IShopModel>()).AddSpecialOfferGroup(group);
  };
  // Opening the shop page counts as having seen the offer, so it must not open again by itself.
  const auto visitShop = [&] {
    game.Presentation().PopupManager->CloseAll();
    game.Wait(0.6);
    game.Tap("Hud/Shop");
    game.Wait(0.6);
  };
  // The second entry runs while the settings popup keeps the shop from opening. Once that popup is
  // closed, only the untouched offer may still open it.
  const std::tuple<const char*, std::function<void()>, bool> cases[] = {
      {"it waited", [] {}, true}, {"it ended", [&] { game.Skip(3601); }, false}, {"it was seen", visitShop, false}};
  for (const auto& [what, meanwhile, opens] : cases) {
    SCOPED_TRACE(what);
    game.Presentation().PopupManager->Open<SettingsPopupBehaviour>();
    offer(3, 5);
    game.Wait(2);
    meanwhile();
    game.Presentation().PopupManager->CloseAll();
    EXPECT_EQ(Comes(game, "ShopPopup"), opens);
    game.Presentation().PopupManager->CloseAll();
    game.Wait(1);
  }
  // Lets the offers of the cases above run out, so that just the groups added next could open the
  // shop.
  game.Skip(3601);
  for (const auto& [group, pack] : {std::pair(4, 6), {21, 21}, {24, 24}, {25, 25}}) offer(group, pack);
  EXPECT_FALSE(Comes(game, "ShopPopup")) << "for what the page does not show";
}

}  // namespace
