/*
 * Runs games from short JSON states and checks what the player sees and can tap around the main
 * screens: top bar, fleet panel, button column, map and shop. A test starts a game with Play, acts
 * on it through taps on object paths, commands or direct changes to a model, lets time pass, and
 * then reads texts, visibility or component state. Wait, Step and StepUntil let the interface
 * catch up, while Skip jumps over long spans such as a train's trip. The order matters: a look or
 * a tap that comes too early meets a popup or a number that is still moving.
 */
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/PlayerLevelDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/player/PlayerCommands.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/HudNavigation.h"
#include "ui/hud/buttons/CityShopButtonBehaviour.h"
#include "ui/hud/buttons/DemographicSurveyButtonBehaviour.h"
#include "ui/hud/column/HudScrollPanelBehaviour.h"
#include "ui/hud/containers/TrainCardUiInstanceBehaviour.h"
#include "ui/hud/fleet/TrainFleetPanelInstance2019Behaviour.h"
#include "ui/hud/fleet/TrainFleetPanelUiInstanceBehaviour.h"
#include "ui/popups/depot/DepotPopup2019Behaviour.h"
#include "utils/text/FormatExtensions.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;
using testing::StartsWith;

namespace {

class HudTest : public GameTest {
 protected:
  static std::string Text(const std::string& key) { return LocalizationProvider::Translate(key); }

  // Changes the stock in the model itself, without a command. A negative amount takes articles
  // away, which lets a test empty the purse or the warehouse behind an open popup. The cast to a
  // reference throws if the game holds another kind of warehouse model.
  static void Give(Game& game, ArticleVO article) {
    dynamic_cast<WarehouseModel&>(*game.Get<IWarehouseModel>()).Add(article);
  }

  // A failed ASSERT leaves only this helper, not the test that called it, so the test goes on and
  // its later checks may fail too.
  static void SendForTimber(Game& game, int trainId) {
    game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{trainId, 1});
    ASSERT_TRUE(game.Get<ITrainModel>()->GetById(trainId)->IsOnTrip(game.Presentation().ServerTime()));
  }
};

TEST_F(HudTest, GoldCountsToItsNewAmountAndTheLevelShowsItsNumbers) {
  Game& game = Play(R"({"warehouse": {"Level": 2, "Articles": [{"Id": 3, "Amount": 1250}, {"Id": 2, "Amount": 7}]}})");
  game.Shot("hud");
  EXPECT_THAT(game.Texts("TopBar/Purse"), ElementsAre("1250", "7"));
  Give(game, {3, 50});
  Give(game, {1, 2});
  // Looks in the middle of the count: the number must have left 1250 and not yet reached 1300.
  // Much longer or shorter waits would miss that window.
  game.Wait(0.3);
  EXPECT_THAT(FormatExtensions::TryParseInt(game.Texts("TopBar/Gold").at(0)),
              testing::Optional(testing::AllOf(testing::Gt(1250), testing::Lt(1300))));
  game.Wait(0.8);
  EXPECT_THAT(game.Texts("TopBar/Purse"), ElementsAre("1300", "7"));

  const int need = game.Presentation().Definitions().Get<PlayerLevelDefinition>(1)->Xp;
  // The bar shows the 2 points given above as a share of what level 1 asks for. The need is read
  // from the definitions, so new game data does not break the test; the cast keeps the division
  // from rounding down to 0.
  EXPECT_FLOAT_EQ(game.Object("Level/Fill").GetComponent<engine::Image>()->FillAmount, 2.0f / static_cast<float>(need));
  game.Tap("TopBar/Level");
  EXPECT_THAT(game.Texts("Level/Tooltip"), ElementsAre("Stationmaster", "Level 1", "2 / " + std::to_string(need)));
  game.Tap("TopBar/Level");
  EXPECT_FALSE(game.Shows("Level/Tooltip"));

  game.Tap("TopBar/Population");
  game.Shot("population");
  EXPECT_THAT(game.Texts("Population/Tooltip"), Contains(testing::EndsWith(" / 40")));
  game.Tap("TopBar/Level");
  EXPECT_FALSE(game.Shows("Population/Tooltip"));
  game.TapAt({640, 360});
  EXPECT_FALSE(game.Shows("TopBar/Tooltip")) << "it would cover the buttons below";
  for (const char* panel : {"TopBar/Level", "TopBar/Population"}) {
    game.Tap(panel);
    // Escape must stop at the tooltip. If it went further, the ConfirmationPopup would show as
    // well.
    game.Press(engine::Key::Escape);
    EXPECT_FALSE(game.Shows("TopBar/Tooltip") || game.Shows("ConfirmationPopup")) << panel;
  }
  game.Tap("TopBar/Level");
  // The tooltip is left open on purpose, to see that a change of screen closes it.
  game.Presentation().ScreenNavigatorManager->NavigateToRegion(
      *game.Presentation().Definitions().Get<RegionDefinition>(1), ScreenInitParameters::UseTransition::No);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("Hud/Quests"); }, 100));
  EXPECT_FALSE(game.Shows("TopBar/Tooltip"));
}

TEST_F(HudTest, TheLastLevelsPromiseNoFurtherOnes) {
  Game& game =
      Play(R"({"player": {"PlayerLevel": 40}, "warehouse": {"Level": 25, "Articles": [{"Id": 1, "Amount": 20000},
    {"Id": 15, "Amount": 1700}]}})");
  game.Tap("TopBar/Level");
  // Each also passes on an empty list, so the next line, which wants "Level 40", is what proves
  // that the tooltip is open.
  EXPECT_THAT(game.Texts("Level/Tooltip"), testing::Each(Not(HasSubstr("/"))));
  EXPECT_THAT(game.Texts("Level/Tooltip"), Contains("Level 40"));
  game.Tap("TopBar/Population");
  game.Shot("last levels");
  EXPECT_THAT(game.Texts("Population/Tooltip"), ElementsAre("Your warehouse cannot grow any larger."));
}

TEST_F(HudTest, WhereTheWarehouseNeedsNoPeopleNoneAreCounted) {
  Game& game = Play();
  game.Tap("TopBar/Population");
  // One sentence stands in for the count; at warehouse level 2, in the first test, the same
  // tooltip has a line ending in " / 40".
  EXPECT_THAT(game.Texts("Population/Tooltip"), ElementsAre("The next warehouse level needs no people."));
}

TEST_F(HudTest, AFullCityCallsForTrainsOnceItsPeopleCanTakeOne) {
  Game& game = Play(R"({"player": {"PlayerLevel": 3}, "warehouse": {"Articles": [{"Id": 1, "Amount": 5000}]},
    "city_loop": {"Parcels": [1], "Buildings": [{"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "Level": 1}],
                  "Population": {"LastCalculatedCount": 1000, "LastCalculatedAt": "@00:00:00"}}})");
  EXPECT_TRUE(game.Shows("TopBar/Population/Growing") && !game.Shows("TopBar/Population/Full"));
  // The level-up is the only command between the two looks, so the mark turns from growing to full
  // because of the level. The 5000 of article 1 are there so that the command is accepted.
  ASSERT_TRUE(game.Presentation().ProcessCommand(PlayerLevelUpInput{}));
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("TopBar/Population/Full"); }, 100));
}

TEST_F(HudTest, ButtonsOpenTheirPopups) {
  Game& game = Play();
  const std::pair<const char*, const char*> buttons[] = {{"Hud/Jobs", "JobListPopupBehaviour"},
                                                         {"Hud/Map", "GlobalMapPopupBehaviour"},
                                                         {"TopBar/Settings", "SettingsPopupBehaviour"}};
  PopupManager& popups = *game.Presentation().PopupManager;
  for (const auto& [button, popup] : buttons) {
    game.Tap(button);
    EXPECT_EQ(popups.GetActualInstance(), popups.Get(popup)) << button;
    // The popup has to be gone before the next round, or the next tap would meet it instead of the
    // button.
    popups.CloseAll();
    game.Wait(0.6);
  }
}

TEST_F(HudTest, TheFleetPanelFollowsTheTrains) {
  Game& game = Play();
  const auto state = [&] { return game.Object("Hud/Fleet").GetComponent<StateMachineComponent>()->GetState(); };
  // Cuts the leading digit off the count, so "0/3" leaves "/3" and the test holds for any number
  // of slots. It relies on the count of busy trains having one digit.
  const std::string slots = game.Texts("Hud/Fleet").at(0).substr(1);
  EXPECT_THAT(game.Texts("Hud/Fleet"), ElementsAre("0" + slots, Text("GUI003")));

  SendForTimber(game, 1);
  EXPECT_THAT(game.Texts("Hud/Fleet"), ElementsAre("1" + slots, testing::EndsWith("s")));
  // With a single slot one trip already occupies the whole fleet, so the expected state depends on
  // the game data.
  EXPECT_EQ(state(), slots == "/1" ? "AllTrainsOccupied" : "OnTrip");
  // Skips an hour to get past the arrival, then waits for the panel to notice it.
  game.Skip(3600);
  game.Wait(1.5);
  EXPECT_EQ(state(), "Collectable");
}

TEST_F(HudTest, ARowSpeedsItsTrainUpAndUnloadsIt) {
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 2, "Amount": 500}]}})");
  game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 2});
  auto& row = engine::Instantiate(
      engine::Engine::Get().GetResources().Load<TrainFleetPanelInstance2019Behaviour>("templates/hud/FleetRow"),
      &game.Object("Popups"));
  const Shared<TrainData> train = game.Get<ITrainModel>()->GetById(1);
  row.Init(train);
  game.Wait(0.7);
  game.Tap("FleetRow/SpeedUp");
  game.Wait(0.7);
  // Takes the gems while the confirmation is open, so the price must be checked again at the tap
  // and not only when the popup opens.
  Give(game, {2, -500});
  game.Tap("ConfirmationPopup/Gems");
  game.Wait(0.7);
  EXPECT_TRUE(train->IsOnTrip(game.Presentation().ServerTime())) << "the gems were spent meanwhile";
  // Jumps to 8 seconds before the arrival: with 600 seconds left it would skip 592. That close to
  // the end the row shows a text in place of a price.
  game.Skip((train->GetArrivalTime() - game.Presentation().ServerTime()).TotalSeconds() - 8);
  game.Wait(0.7);
  game.Shot("fleet-row");
  EXPECT_THAT(game.Texts("FleetRow/Price"), ElementsAre(Text("GUI553")));

  // The purse is at 500 - 500 = 0, so this speed-up goes through without gems.
  game.Tap("FleetRow/SpeedUp");
  EXPECT_TRUE(game.Shows("FleetRow/SpeedUp")) << "it keeps its look during the animation";
  game.Wait(0.5);
  Give(game, {100, 1'000'000});
  // Invokes the click on the button itself, so the row's handler runs whatever the screen shows at
  // that moment. With a million more articles in stock it must refuse to unload.
  row.CollectButton->OnClick.Invoke();
  EXPECT_FALSE(game.Shows("FlyingCount")) << "the warehouse has filled up since";
  Give(game, {100, -1'000'000});
  game.Tap("FleetRow/Collect");
  EXPECT_THAT(game.FindAll("FlyingCount"), SizeIs(1));
  game.Tap("FleetRow/Collect");
  EXPECT_THAT(game.FindAll("FlyingCount"), SizeIs(1)) << "nothing flies from an empty train";
  // The commands are compared as a superset, since others, such as the dispatch, may be among
  // them.
  EXPECT_THAT(SentCommands(), testing::IsSupersetOf({StartsWith("Train:SpeedUp"), StartsWith("Train:Unload")}));
}

TEST_F(HudTest, TheFleetListLeavesItsPanelWithinReach) {
  Game& game = Play();
  SendForTimber(game, 1);
  // The pause after each tap lets a popup finish opening or closing before the next look.
  const auto tap = [&](const char* path) {
    game.Tap(path);
    game.Wait(0.7);
  };
  tap("Hud/Fleet");
  game.Shot("fleet-list");
  EXPECT_TRUE(game.Shows("TrainFleetPopup/FleetRow"));
  EXPECT_FALSE(game.Shows("Hud/Jobs"));
  // The same panel opens and closes the list, so it has to stay tappable while the other buttons,
  // such as Hud/Jobs, are hidden.
  tap("Hud/Fleet");
  EXPECT_FALSE(game.Shows("TrainFleetPopup") || game.Shows("Fleet/More"));
  EXPECT_TRUE(game.Shows("Hud/Jobs"));

  tap("Hud/Fleet");
  tap("Fleet/More");
  EXPECT_TRUE(game.Shows("ShopPopup"));
}

TEST_F(HudTest, TheOlderRowHasOneButtonForTheWholeTrip) {
  // The warehouse starts empty, so the speed-up has to work at a price of 0, and the 20 articles
  // found at the end can only be the train's load.
  Game& game = Play(R"({"warehouse": {"Articles": []}})");
  SendForTimber(game, 1);
  Stage(game, R"({"Name": "Row", "Template": "templates/hud/older/FleetRow"})")
      .GetComponent<TrainFleetPanelUiInstanceBehaviour>()
      ->Init(game.Get<ITrainModel>()->GetById(1));
  game.Step(30);
  game.Shot("older-row");
  EXPECT_THAT(game.Texts("Row/Cargo"), ElementsAre("20"));
  EXPECT_THAT(game.Texts("Row/Action"), ElementsAre("0"));
  game.Tap("Row/Action");
  game.Step(30);
  EXPECT_THAT(game.Texts("Row/Action"), ElementsAre(Text("GUI124")));
  game.Tap("Row/Action");
  EXPECT_EQ(game.Get<IWarehouseModel>()->GetAmount(100), 20);
}

TEST_F(HudTest, TheOlderCardCountsItsTrainsOrIsAShadow) {
  Game& game = Play(R"({"warehouse": {"Articles": []}})");
  const auto card = Stage(game, R"({"Name": "Card", "Template": "templates/hud/older/TrainCard"})")
                        .GetComponent<TrainCardUiInstanceBehaviour>();
  const Shared<TrainData> train = game.Get<ITrainModel>()->GetById(1);
  // The same train is passed twice, which is enough for the card to count "2x".
  card->Init(game.Presentation(), *train->Definition, std::vector{train, train});
  game.Shot("older-card");
  EXPECT_THAT(game.Texts("Card"), ElementsAre("Old Tern", "1", "20", "2x"));
  EXPECT_FALSE(game.Shows("Card/Upgrade"));
  // Fills the same card again, now with no trains: the second Init must clear the texts of the
  // first and fade the picture to 0.3.
  card->Init(game.Presentation(), *train->Definition, {});
  EXPECT_THAT(game.Texts("Card"), testing::IsEmpty());
  EXPECT_FLOAT_EQ(card->TrainImage->Color->A, 0.3f);
}

TEST_F(HudTest, TheCityIsLockedUntilItsLevel) {
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 1, "Amount": 20}]}})");
  const auto city = game.Find<CityShopButtonBehaviour>();
  // Compares with the button's own two sprites, so the test does not depend on which pictures they
  // are.
  EXPECT_EQ(city->ButtonIcon->Sprite, city->ButtonDisabled);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("LevelUpPopup"); }, 60));
  game.Wait(0.6);
  // The city opens only after the level-up has been claimed, so the popup must be up and settled
  // before this tap.
  game.Tap("LevelUpPopup/Claim");
  game.Wait(0.5);
  EXPECT_EQ(city->ButtonIcon->Sprite, city->ButtonEnabled);
  game.Tap("Hud/City");
  EXPECT_TRUE(game.Shows("CityShopPopup"));
}

TEST_F(HudTest, AnEventGetsItsButtonAtItsLevelAndLosesItWhenItExpires) {
  Game& game = Play(R"({"player": {"PlayerLevel": 4}, "warehouse": {"Articles": [{"Id": 1, "Amount": 135}]}})");
  EXPECT_FALSE(game.Shows("Column/Event"));
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("LevelUpPopup"); }, 60));
  game.Wait(0.6);
  game.Tap("LevelUpPopup/Claim");
  game.Step(2);
  // Asks for exactly one button, so a second one added by a later refresh would fail here.
  ASSERT_THAT(game.FindAll("Column/Event"), SizeIs(1));

  Game& later = Play();
  // Ten days are enough: in the column test below the event's button starts with six days left.
  later.Skip(10 * 86400);
  later.Step(30);
  EXPECT_FALSE(later.Shows("Column/Event"));
}

TEST_F(HudTest, AtTheLastLevelEveryButtonOfTheColumnIsInView) {
  Game& game = Play(R"({"player": {"PlayerLevel": 40}})");
  game.Wait(1);
  game.Shot("last-level");
  // Even with the buttons of level 40 the column must fit without scrolling.
  EXPECT_FALSE(game.Find<HudScrollPanelBehaviour>()->IsScrollable());
  game.Tap("Column/Prestige/Button");
  EXPECT_TRUE(game.Shows("PrestigePopup"));
}

TEST_F(HudTest, TheColumnScrollsOnlyWhenItsButtonsStickOutTooFar) {
  Game& game = Play(R"({"player": {"PlayerLevel": 6}})");
  const auto column = game.Find<HudScrollPanelBehaviour>();
  const auto scroll = column->GetComponent<engine::ScrollView>();
  EXPECT_THAT(game.Texts("Column/Event"), Contains(StartsWith(Text("GUI208") + "\n6d")));
  const auto shrink = [&](float overflow) {
    engine::RectTransform& rect = *column->GetTransform().AsRect();
    // Sizes the column so that its content sticks out of the viewport by `overflow`. With content
    // of 400, an upper offset of -20 and an overflow of 60 the height is 400 - 60 + 20 = 360; the
    // viewport, 20 shorter, gets 340.
    rect.SetSize(engine::Vertical, scroll->Content->Height() - overflow - scroll->Viewport->OffsetMax().y);
    // The new size alone is not relied on; this event makes the panel look at its buttons again.
    game.Presentation().EventAggregator()->Trigger(ScreenPanelEvents::OnHudButtonStateChanged{});
    game.Wait(0.2);
  };

  shrink(60);
  EXPECT_TRUE(column->IsScrollable());
  // The column rests at its lower end, so there is more above and nothing below. Position 1 is the
  // upper end, where the arrows change places.
  EXPECT_TRUE(game.Shows("Column/Up"));
  EXPECT_FALSE(game.Shows("Column/Down"));
  game.Shot("column");
  scroll->SetNormalizedPosition(engine::Vertical, 1);
  game.Step(2);
  EXPECT_FALSE(game.Shows("Column/Up"));
  EXPECT_TRUE(game.Shows("Column/Down"));

  // An overflow of 30 is tolerated and one of 60 is not, so the limit lies between the two.
  shrink(30);
  EXPECT_FALSE(column->IsScrollable());
  EXPECT_FALSE(game.Shows("Column/Down"));
}

TEST_F(HudTest, TheMapHasItsOwnButtonsAndOneLeadsHome) {
  Game& game = Play();
  PresentationContext& context = game.Presentation();
  // A way back belongs to the screen that is showing when it is asked for, so this one must be
  // taken before the map opens, and `toMap` before the station returns.
  const engine::Delegate<> toStation = context.ScreenNavigatorManager->WayBack();
  context.ScreenNavigatorManager->NavigateToRegion(*context.Definitions().Get<RegionDefinition>(1),
                                                   ScreenInitParameters::UseTransition::No);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("Hud/Home"); }, 100));
  EXPECT_TRUE(game.Shows("Hud/Quests"));
  game.Wait(1);
  game.Shot("map");
  EXPECT_FALSE(game.Shows("Hud/City"));
  EXPECT_THAT(game.Texts("TopBar/ScreenName"), ElementsAre("LocalMap"));

  const engine::Delegate<> toMap = context.ScreenNavigatorManager->WayBack();
  toStation();
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("Hud/City"); }, 100));
  toMap();
  // It is not enough that some map opens: the way back has to remember region 1.
  ASSERT_TRUE(game.StepUntil([&] { return HudNavigation::ShownRegionId(context) == 1; }, 100));
  game.Wait(1);
  game.Tap("Hud/Home");
  EXPECT_TRUE(game.StepUntil([&] { return context.ScreenManager->ActiveScreen() == ScreenEnum::Station; }, 100));
}

TEST_F(HudTest, EveryWayIntoTheShopLeadsBackToTheRegion) {
  Game& game = Play();
  PresentationContext& context = game.Presentation();
  context.ScreenNavigatorManager->NavigateToRegion(*context.Definitions().Get<RegionDefinition>(1),
                                                   ScreenInitParameters::UseTransition::No);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("Hud/Quests"); }, 100));
  for (const char* button : {"TopBar/Gold", "TopBar/Gems", "Hud/Shop"}) {
    game.Wait(1);
    game.Tap(button);
    game.Wait(0.6);
    game.Tap("ShopPopup/Close");
    game.Wait(0.6);
    EXPECT_EQ(HudNavigation::ShownRegionId(context), 1) << button;
  }

  // Also from a view on the turntable: what it has hidden comes back.
  ScreenNavigatorManager& navigator = *context.ScreenNavigatorManager;
  // Goes from the depot to a train view and on to the shop. The depot must be open first, because
  // the way back is given that popup to bring up again.
  const auto viewTrain = [&] {
    const engine::Ref<PopupBehaviour> depot = context.PopupManager->Open<DepotPopup2019Behaviour>();
    navigator.NavigateToTrainView(context.Definitions().Get<TrainDefinition>(1), 0, navigator.WayBackTo({depot}));
    game.Wait(0.6);
    navigator.NavigateToShop(ShopCategoryOrder::Gems);
    game.Wait(0.6);
  };
  viewTrain();
  game.Tap("ShopPopup/Close");
  game.Wait(0.6);
  EXPECT_EQ(HudNavigation::ShownRegionId(context), 1);
  EXPECT_TRUE(game.Shows("DepotPopup"));

  // Who goes on to the roulette finds nothing in front of it, and then the region again.
  viewTrain();
  // This way back is taken while the shop is still in front. Closing the roulette must then end at
  // the bare region, with neither shop nor depot left over it.
  navigator.NavigateToTrainRoulette(context.Definitions().Get<OfferContainerDefinition>(1), navigator.WayBack());
  game.Wait(0.6);
  game.Shot("roulette-after-depot");
  EXPECT_FALSE(game.Shows("DepotPopup"));
  context.PopupManager->CloseActual();
  game.Wait(0.6);
  EXPECT_EQ(HudNavigation::ShownRegionId(context), 1);
  EXPECT_FALSE(context.PopupManager->IsAnyVisibleInstance());
}

TEST_F(HudTest, TheSurveyRestsAfterALookButNotAfterAnUnreadableTime) {
  // The feature is switched on in the data before the first game starts, so all three games run
  // with it.
  ChangeGameData(_folder, "UPDATE game_features SET enabled = 1 WHERE id = 23");
  // Each game gets the same JSON, so a difference between them comes from what the one before has
  // stored, such as the time of the last look.
  const auto start = [&]() -> Game& {
    return Play(R"({"player": {"PlayerLevel": 8}, "message_board": {"Messages": []}})");
  };
  Game& first = start();
  EXPECT_FALSE(first.Shows("Messages/Button"));
  EXPECT_TRUE(first.Shows("Survey/Button"));
  first.Find<DemographicSurveyButtonBehaviour>()->OnDemographicSurveyClosed({});

  Game& second = start();
  EXPECT_FALSE(second.Shows("Survey/Button"));
  // A time that cannot be read must count as no look at all; otherwise one bad entry would hide
  // the survey.
  second.Presentation().PlayerPrefsManager->SetString(PlayerPrefsManager::LAST_TIME_SEEN_DEMOGRAPHIC_SURVEY, "26.12.");
  EXPECT_TRUE(start().Shows("Survey/Button"));
}

TEST_F(HudTest, AMessageStaysWithinReachUntilItsPresentIsClaimed) {
  // The message is already read, so only the unclaimed reward keeps the button. It is valid for an
  // hour, which rules out expiry as the reason why the button goes.
  Game& game = Play(
      R"({"message_board": {"Messages": [{"Id": "a", "CreatedAt": "@-00:00:05", "AvailableTo": "@01:00:00", "Read": true,
    "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 20}]}}]}})");
  game.Wait(2);
  EXPECT_TRUE(game.Shows("Messages/Button"));
  game.Presentation().ProcessCommand(ClaimMessageRewardInput{"a"});
  game.Wait(2);
  EXPECT_FALSE(game.Shows("Messages/Button"));
}

}  // namespace
