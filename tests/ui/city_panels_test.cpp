/*
 * Plays the building panels of both kinds of city through the real interface: a test describes its
 * city in JSON, taps parcels and buttons, and checks what is shown and which commands reached the
 * server. PlayClassic leads to CityPanel and PlayLoop to CityLoopPanel. Most steps let the city
 * settle before the next tap, because taps during an animation can be ignored; tests that examine
 * such a moment tap without settling. HoldAnswers stretches the time between a command and its
 * answer, to show what the panel does meanwhile.
 */
#include "app/effects/MarkerManager.h"
#include "app/main/MainContext.h"
#include "app/presentation/CityManager.h"
#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "engine/audio/AudioSource.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "model/city/CityBuildingCommands.h"
#include "model/city/CityBuildingModel.h"
#include "support/game/GameTest.h"
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"
#include "ui/hud/city/CityBuildingPanelBehaviour.h"
#include "ui/hud/cityloop/BuildingNavigationElementBehaviour.h"
#include "ui/hud/cityloop/CityLoopBuildingPanelBehaviour.h"

using namespace testing;

namespace {

class CityPanelTest : public GameTest {
 protected:
  /// A city of these buildings, at level 2 and without an event.
  Game& PlayClassic(const std::string& buildings) {
    return Settle(Play(R"({"player": {"PlayerLevel": 2}, "city_building_shop": {"Shops": [], "Buildings": [)" +
                       buildings + "]}}"));
  }
  Game& PlayLoop(const std::string& buildings) {
    // Three parcels are owned, so with one building on parcel 1 there are two empty ones to move
    // or build to.
    return Settle(Play(R"({"player": {"PlayerLevel": 2}, "city_loop": {"Parcels": [1, 2, 3], "Buildings": [)" +
                       buildings + "]}}"));
  }
  // Waits until no parcel shows its "Building" object any more, then another 1.5 seconds for the
  // panel. Running into the limit fails the test but does not stop it. The game is returned so
  // that a call can be chained.
  static Game& Settle(Game& game) {
    EXPECT_TRUE(game.StepUntil([&] { return !game.Shows("City/Parcel/Building"); }, 300));
    game.Wait(1.5);
    return game;
  }
  static CityManager& City(Game& game) { return *game.Presentation().CityManager; }
  // Parcels are found by number through the city manager, since they have no path of their own to
  // tap here.
  static void TapParcel(Game& game, int number) {
    game.Tap(City(game).BuildingsManagerBehaviour->GetParcelTransform(number)->Object());
    Settle(game);
  }
  // Hides nothing of game.Tap but adds the settling; call game.Tap itself to see what happens
  // right after a tap.
  static void Tap(Game& game, std::string_view path) {
    game.Tap(path);
    Settle(game);
  }
  // A panel that is gone must also have given back what it took: the markers are active again and
  // touches are no longer filtered.
  static void ExpectClosing(Game& game, std::string_view panel) {
    EXPECT_TRUE(game.StepUntil([&] { return !game.Shows(panel); }, 90));
    EXPECT_TRUE(game.Presentation().MarkerManager->IsActive());
    EXPECT_FALSE(game.Presentation().InputManager->IsInteractionFilterActive());
  }
  std::vector<std::string> CityCommands() {
    std::vector<std::string> commands = SentCommands();
    // The prefix covers both "CityBuilding:" and "CityLoop:", and drops commands that the game
    // sends for other reasons.
    std::erase_if(commands, [](const std::string& command) { return !command.starts_with("City"); });
    return commands;
  }
  // Gives a member for a building's JSON, not a whole object; the caller puts a comma before it
  // and the closing brace after it. `from` is counted from now: "00:10:00" is ready in ten
  // minutes. The player has 20 of article 100, so 10 can be paid and 25 cannot.
  static std::string Task(const std::string& from, int timber) {
    return R"("UpgradeTask": {"AvailableFrom": "@)" + from + R"(", "RequiredArticles": [{"Id": 100, "Amount": )" +
           std::to_string(timber) + R"(}], "Reward": {"Items": [{"Id": 8, "Value": 15, "Amount": 9}]}})";
  }
  // Left without its closing brace, so that a test can append a task or a rotation: Cottage + "}"
  // is the plain building.
  const std::string Cottage = R"({"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "PopulationCount": 10)";
  const std::string House = R"({"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "Level": 7)";
};

TEST_F(CityPanelTest, AnUpgradeToTheNextLevelIsWatchedToItsEnd) {
  Game& game = PlayClassic(Cottage + "," + Task("00:00:00", 10) + "}");
  TapParcel(game, 1);
  game.Shot("city-panel");
  // The 10 people of Cottage, the 9 that the task's reward adds, and the room for 18.
  EXPECT_THAT(game.Texts("CityPanel/Population"), ElementsAre("10 <color=#26764E>+9</color>/18"));
  EXPECT_FALSE(game.Shows("CityPanel/Store"));
  // The reference turns empty when the object is destroyed, which is how the exchange of the model
  // is noticed below.
  const engine::Ref<engine::SceneObject> oldLook = &game.Object("Cottage");

  game.Tap("CityPanel/Upgrade");
  // The panel stays open during the upgrade, but without its information.
  EXPECT_TRUE(game.Shows("CityPanel") && !game.Shows("CityPanel/Info"));
  EXPECT_TRUE(game.StepUntil([&] { return !oldLook; }, 10));
  const auto newLook = game.Object("Cottage").GetComponentsInChildren<engine::Renderer>().front();
  EXPECT_EQ(newLook->SharedMaterial()->GetFloat("_Saturation"), 1) << "it is never grey";
  ExpectClosing(game, "CityPanel");
  EXPECT_THAT(CityCommands(), ElementsAre(R"(CityBuilding:Upgrade {"BuildingId":1})"));
}

TEST_F(CityPanelTest, ATaskCountsDownAndThenAsksBeforeItTakesGems) {
  Game& game = PlayClassic(Cottage + "," + Task("00:10:00", 25) + "}");
  TapParcel(game, 1);
  game.Shot("city-clock");
  // Settling has already used some seconds of the ten minutes.
  EXPECT_THAT(game.Texts("CityPanel/Time"), ElementsAre(StartsWith("9m")));
  EXPECT_FALSE(game.Shows("CityPanel/Task"));
  game.Skip(600);
  // Some frames must pass after the skip before the panel shows that the time is up.
  game.Step(42);
  EXPECT_FALSE(game.Shows("CityPanel/Clock"));

  // 25 timber are more than the 20 in stock, so this only opens the question; the command follows
  // from its gems button.
  Tap(game, "CityPanel/Upgrade");
  EXPECT_THAT(CityCommands(), IsEmpty());
  Tap(game, "ConfirmArticlesPopup/Gems");
  EXPECT_THAT(CityCommands(), ElementsAre(R"(CityBuilding:UpgradeForGems {"BuildingId":1})"));
}

TEST_F(CityPanelTest, ABuildingIsNotStoredWhileItsNextTaskIsOnItsWay) {
  Game& game = PlayClassic(Cottage + "," + Task("00:00:00", 10) + "}");
  TapParcel(game, 1);
  HoldAnswers(2);
  // The command is given directly instead of through the popup. Its answer takes 2 seconds, so
  // after 1 second there is no task to show, and storing is not offered either.
  ASSERT_TRUE(game.Presentation().ProcessCommand(UpgradeTaskReplaceCityBuildingInput{{.BuildingId = 1}}));
  game.Wait(1);
  EXPECT_FALSE(game.Shows("CityPanel/Task") || game.Shows("CityPanel/Store"));
  // Well past the 2 seconds, with time for the panel to bring the new task in.
  game.Wait(5);
  EXPECT_TRUE(game.Shows("CityPanel/Task"));
}

TEST_F(CityPanelTest, TurnsMovesStoresAndPlacesABuilding) {
  Game& game = PlayClassic(Cottage + R"(, "Rotation": 90})");
  TapParcel(game, 1);
  // Three taps lead to two commands, because the second falls into the turn that the first began.
  // Each turn takes off 90 degrees: from 90 to 0, and from 0 round to 270.
  game.Tap("CityPanel/Turn");
  Tap(game, "CityPanel/Turn");  // it is still in the air
  Tap(game, "CityPanel/Turn");
  Tap(game, "CityPanel/Move");
  game.Shot("city-move");
  EXPECT_TRUE(City(game).IsBuildingPanelBlocking());
  // While the panel is moving a building, a tap on an empty parcel chooses the target; nothing is
  // sent until Confirm.
  TapParcel(game, 2);
  Tap(game, "CityPanel/Confirm");
  Tap(game, "CityPanel/Store");
  EXPECT_FALSE(game.Shows("Cottage") || game.Shows("CityPanel"));

  // With -1 no parcel is chosen yet, so there is nothing to confirm until one is tapped.
  City(game).OpenBuildingPanelForMoveFromInventory(1, -1);
  Settle(game);
  EXPECT_FALSE(game.Shows("CityPanel/Confirm"));
  TapParcel(game, 1);
  game.Tap("CityPanel/Confirm");
  ExpectClosing(game, "CityPanel");
  // Stored and placed again, the building must not leave a second model behind.
  EXPECT_EQ(game.FindAll("Cottage").size(), 1u);
  EXPECT_THAT(CityCommands(), ElementsAre(R"(CityBuilding:ChangeRotation {"BuildingId":1,"Rotation":0})",
                                          R"(CityBuilding:ChangeRotation {"BuildingId":1,"Rotation":270})",
                                          R"(CityBuilding:Move:ToParcel {"BuildingId":1,"Parcel":2})",
                                          R"(CityBuilding:Move:ToStash {"BuildingId":1})",
                                          R"(CityBuilding:Move:FromStash {"BuildingId":1,"Parcel":1})"));
}

TEST_F(CityPanelTest, AfterACancelledPurchaseAHouseCanBeOpened) {
  Game& game = PlayClassic(Cottage + "}");
  // The arguments are the building's definition and the parcel, as the purchase commands of the
  // later tests show.
  City(game).OpenBuildingPanelForBuyNewBuilding(2, 2);
  Settle(game).Tap("CityPanel/Close");
  // Two frames in, the panel is still fading. It must keep its placement look rather than flash
  // the information of a building.
  game.Step(2);
  EXPECT_TRUE(game.Shows("CityPanel/Placement") && !game.Shows("CityPanel/Info")) << "it fades as it was";
  ExpectClosing(game, "CityPanel");
  TapParcel(game, 1);
  EXPECT_TRUE(game.Shows("CityPanel/Info"));
}

TEST_F(CityPanelTest, ABoughtBuildingRisesWhereItsPreviewStood) {
  Game& game = PlayClassic(Cottage + "}");
  City(game).OpenBuildingPanelForBuyNewBuilding(2, 2);
  Settle(game).Shot("city-preview");
  const engine::Ref<engine::SceneObject> preview = &game.Object("Bakery");
  game.Tap("CityPanel/Confirm");
  std::set<std::string> heard;
  // Sounds may be short, so the sources are looked at after every step and not just once at the
  // end.
  const auto listen = [&] {
    for (const auto& source : engine::Engine::Get().GetScenes().FindComponents<engine::AudioSource>()) {
      if (source->IsPlaying() && source->Clip) heard.insert(source->Clip->Name);
    }
    return heard.contains("build_building");
  };
  EXPECT_TRUE(game.StepUntil(listen, 60));
  // Only the beginning of the name and the parameters are fixed here, not what lies between them.
  EXPECT_THAT(CityCommands(), ElementsAre(AllOf(StartsWith("CityBuilding:Purchase"),
                                                EndsWith(R"({"BuildingDefinitionId":2,"Parcel":2})"))));
  ExpectClosing(game, "CityPanel");
  // The preview and the bought building share a name; finding exactly one shows that they did not
  // end up side by side.
  EXPECT_TRUE(game.Shows("Bakery"));
  EXPECT_EQ(game.FindAll("Bakery").size(), 1u);
}

TEST_F(CityPanelTest, APreviewStandsUntilItBecomesTheBoughtBuilding) {
  Game& game = PlayClassic(Cottage + "}");
  HoldAnswers(2);
  City(game).OpenBuildingPanelForBuyNewBuilding(2, 2);
  Settle(game);
  const engine::Ref<engine::SceneObject> preview = &game.Object("Bakery");
  game.Tap("CityPanel/Confirm");
  game.Wait(0.5);
  game.Tap("CityPanel/Close");
  const auto& buildings = game.Get<ICityBuildingModel>()->GetCityBuildings();
  const auto height = [&] {
    // The height of the model's bounds, which would fall if the building were to rise from the
    // ground once more.
    return game.Object("Bakery/Model").GetComponent<engine::Renderer>()->WorldBounds().Extents.y;
  };
  // Measured while the preview stands complete, before the answer has come.
  const float full = height();
  float lowest = full;
  // Notes the lowest height on the way, and ends when the second building is in the model and its
  // animation is over.
  const auto hasCome = [&] {
    if (preview) lowest = std::min(lowest, height());
    return buildings.size() == 2 && !City(game).BuildingsManagerBehaviour->IsCityBuildingBehaviourPlayingAnyAnimation(
                                        buildings.back()->InstanceId());
  };
  EXPECT_TRUE(game.StepUntil(hasCome, 300));
  // A small bounce is allowed: a preview 10 high may sink to just above 8.
  EXPECT_GT(lowest, 0.8f * full);
  // It has to be the same object still, not an equal one put in its place.
  ASSERT_TRUE(preview);
  EXPECT_EQ(game.FindAll("Bakery").size(), 1u);
  TapParcel(game, 2);
  EXPECT_TRUE(game.Shows("CityPanel/Info"));
}

TEST_F(CityPanelTest, APreviewThatLoadsTooLateIsNotShown) {
  Game& game = PlayClassic(Cottage + "}");
  HoldAnswers(2);
  City(game).OpenBuildingPanelForBuyNewBuilding(2, 2);
  // Placed right after opening, without settling, so that the preview has had no time to load.
  game.Find<CityBuildingPanelBehaviour>()->PlaceNewBuilding();
  game.Wait(1);
  // One second in, the purchase is unanswered. A preview arriving now would appear without a panel
  // to belong to, so the building shows only with the answer after 2 seconds.
  EXPECT_FALSE(game.Shows("Bakery"));
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("Bakery"); }, 300));
}

TEST_F(CityPanelTest, ARefusedPurchaseLeavesNoPreview) {
  // With an empty warehouse the purchase cannot be paid, though the preview is shown until it is
  // confirmed.
  Game& game = Play(R"({"player": {"PlayerLevel": 2}, "warehouse": {"Articles": []}})");
  City(game).OpenBuildingPanelForBuyNewBuilding(2, 2);
  ASSERT_TRUE(Settle(game).Shows("Bakery"));
  game.Tap("CityPanel/Confirm");
  ExpectClosing(game, "CityPanel");
  EXPECT_FALSE(game.Shows("Bakery"));
  // Errors from the refusal are expected here; left in the log, they would fail the test in
  // TearDown.
  _log.Clear();
}

TEST_F(CityPanelTest, ABoughtBuildingDoesNotWaitForTheNextBatch) {
  Game& game = PlayClassic(Cottage + "}");
  City(game).OpenBuildingPanelForBuyNewBuilding(2, 2);
  Settle(game);
  game.Tap("CityPanel/Confirm");
  game.Wait(0.5);
  // The model is asked, not SentCommands, because that would send the open batch itself and hide a
  // delay.
  EXPECT_EQ(game.Get<ICityBuildingModel>()->GetCityBuildings().size(), 2u);
}

// In the loop each tapped parcel is sent at once, so cancelling needs a command of its own: 2, 3,
// then back to 1. A fourth command would mean that the building was sent back twice.
TEST_F(CityPanelTest, InTheLoopACancelledMoveGoesBackOnce) {
  Game& game = PlayLoop(House + "}");
  TapParcel(game, 1);
  Tap(game, "CityLoopPanel/Move");
  TapParcel(game, 2);
  TapParcel(game, 3);
  game.Shot("loop-move");
  game.Tap("CityLoopPanel/Cancel");
  ExpectClosing(game, "CityLoopPanel");
  EXPECT_THAT(CityCommands(),
              ElementsAre(HasSubstr(R"("Parcel":2)"), HasSubstr(R"("Parcel":3)"), HasSubstr(R"("Parcel":1)")));
}

TEST_F(CityPanelTest, EscapeLeavesThePanelAndNotTheGame) {
  Game& game = PlayClassic(Cottage + "}");
  TapParcel(game, 1);
  game.Press(engine::Key::Escape);
  ExpectClosing(game, "CityPanel");
  // The same key must not also bring up a question after the panel has taken it.
  EXPECT_FALSE(game.Shows("ConfirmationPopup"));
}

TEST_F(CityPanelTest, EscapeReachesNoPanelBelowAnError) {
  Game& game = PlayClassic(Cottage + "}");
  TapParcel(game, 1);
  // The error lies above the panel and takes the key, so the panel underneath stays open.
  game.Presentation().PopupManager->Open<ServerErrorPopupBehaviour>();
  game.Press(engine::Key::Escape);
  game.Wait(1);
  EXPECT_TRUE(game.Shows("CityPanel"));
}

TEST_F(CityPanelTest, InTheLoopEscapeCancelsAMove) {
  Game& game = PlayLoop(House + "}");
  TapParcel(game, 1);
  Tap(game, "CityLoopPanel/Move");
  TapParcel(game, 2);
  game.Press(engine::Key::Escape);
  ExpectClosing(game, "CityLoopPanel");
  EXPECT_THAT(CityCommands(), ElementsAre(HasSubstr(R"("Parcel":2)"), HasSubstr(R"("Parcel":1)")));
}

TEST_F(CityPanelTest, InTheLoopTouchesWaitForANewLook) {
  Game& game = PlayLoop(House + "," + Task("00:10:00", 10) + "}");
  TapParcel(game, 1);
  // The task is ready only in ten minutes, so the first tap asks whether to speed it up; after
  // that the same button upgrades.
  Tap(game, "CityLoopPanel/Upgrade");
  game.Shot("loop-panel");
  EXPECT_THAT(CityCommands(), IsEmpty()) << "gems are asked for first";
  Tap(game, "ConfirmationPopup/Gems");
  EXPECT_THAT(game.Texts("CityLoopPanel/Level"), ElementsAre("7<size=60%> <color=#4FB583>+1</color> / 10"));
  game.Tap("CityLoopPanel/Upgrade");
  // Checked straight after the tap, as the filter is lifted again by the time the panel has
  // closed.
  EXPECT_TRUE(game.Presentation().InputManager->IsInteractionFilterActive());
  ExpectClosing(game, "CityLoopPanel");
  EXPECT_THAT(CityCommands(), ElementsAre(R"(CityLoop:Building:UpgradeTask:SpeedUp {"BuildingId":1})",
                                          R"(CityLoop:Building:Upgrade {"BuildingId":1})"));
}

TEST_F(CityPanelTest, InTheLoopTheWorldIsOutOfReachWhereTheTaskWasUntilTheNextComes) {
  Game& game =
      PlayLoop(R"({"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "Level": 2, )" + Task("00:00:00", 10) + "}");
  TapParcel(game, 1);
  HoldAnswers(3);
  const engine::RectTransform& button = *game.Object("CityLoopPanel/Upgrade").GetTransform().AsRect();
  // Worked out before the tap, since the button is hidden afterwards and its place could no longer
  // be found by its path.
  const engine::Vector2 place = engine::WorldToScreen(button.PointToWorld({button.LocalRect().Center(), 0}));
  game.TapAt(place);
  game.Shot("loop-upgraded");
  EXPECT_FALSE(game.Shows("CityLoopPanel/Upgrade"));
  const auto hits = engine::EventSystem::Current()->RaycastAll(place);
  ASSERT_FALSE(hits.empty());
  // The first hit is what a tap would reach. It has to belong to the panel, so that an impatient
  // second tap does not land on the city behind it.
  EXPECT_TRUE(hits.front().Object->IsChildOf(game.Object("CityLoopPanel"))) << hits.front().Object->Name;
}

TEST_F(CityPanelTest, InTheLoopAPurchaseNeedsAParcelAndARefusalFreesTheTouches) {
  Game& game = Play(R"({"warehouse": {"Articles": []}, "city_loop": {"Parcels": [1], "Buildings": [)" + House + "}]}}");
  City(game).OpenBuildingPanelForBuyNewBuilding(1, -1);
  // The only owned parcel is taken, so none is proposed and confirming leaves the panel open.
  Tap(game, "CityLoopPanel/Confirm");
  EXPECT_TRUE(game.Shows("CityLoopPanel/Confirm"));

  // Choosing the parcel through the handler gets past the missing one, so that the next
  // confirmation fails for want of payment.
  game.Find<CityLoopBuildingPanelBehaviour>()->WorldHandler().SetParcelSelected(2);  // and the player cannot pay
  game.Tap("CityLoopPanel/Confirm");
  game.Wait(0.3);
  EXPECT_FALSE(game.Shows("CityLoopPanel") || game.Presentation().InputManager->IsInteractionFilterActive());
  EXPECT_THAT(CityCommands(), IsEmpty());
  _log.Clear();
}

TEST_F(CityPanelTest, InTheLoopTouchesComeBackWhenABoughtBuildingNeverDoes) {
  Game& game = PlayLoop(House + "}");
  // The open transaction keeps the purchase from being sent, so no answer can bring the building.
  VornethBehavior<MainContext>::Context()->Backend->BeginTransaction();  // the server hears nothing
  City(game).OpenBuildingPanelForBuyNewBuilding(1, -1);
  Settle(game).Tap("CityLoopPanel/Confirm");
  game.Wait(3);
  // After 3 seconds touches are still held back; they must return by themselves when the wait is
  // given up.
  EXPECT_TRUE(game.Presentation().InputManager->IsInteractionFilterActive());
  ExpectClosing(game, "CityLoopPanel");
}

TEST_F(CityPanelTest, InTheLoopABoughtBuildingStartsOnTheFirstEmptyParcel) {
  Game& game = PlayLoop(House + "}");
  City(game).OpenBuildingPanelForBuyNewBuilding(1, -1);
  Settle(game).Tap("CityLoopPanel/Confirm");
  ExpectClosing(game, "CityLoopPanel");
  EXPECT_EQ(game.FindAll("HarbourHouse").size(), 2u);
  // Parcel 1 holds the house, so the first empty one of 1, 2 and 3 is 2.
  EXPECT_THAT(CityCommands(), ElementsAre(EndsWith(R"({"OfferId":1,"Parcel":2})")));
}

TEST_F(CityPanelTest, InTheLoopABoughtBuildingHoldsItsParcelUntilItComes) {
  Game& game = PlayLoop(House + "}");
  HoldAnswers(20);
  City(game).OpenBuildingPanelForBuyNewBuilding(1, -1);
  Settle(game).Tap("CityLoopPanel/Confirm");
  // The panel does not wait out the 20 seconds; it closes while the purchase is still unanswered.
  game.Wait(5);
  ExpectClosing(game, "CityLoopPanel");
  TapParcel(game, 1);
  Tap(game, "CityLoopPanel/Move");
  // Parcel 2 looks empty but is promised to the purchase, so this tap sends nothing and only the
  // move to 3 appears below.
  TapParcel(game, 2);
  TapParcel(game, 3);
  Tap(game, "CityLoopPanel/Confirm");
  EXPECT_TRUE(game.StepUntil([&] { return game.FindAll("HarbourHouse").size() == 2; }, 900));
  EXPECT_THAT(CityCommands(), ElementsAre(EndsWith(R"({"OfferId":1,"Parcel":2})"), HasSubstr(R"("Parcel":3)")));
}

// Buildings whose task is ready come first, by rising level: parcel 3 with level 1, then parcel 1
// with level 3. The others follow by the time left: parcel 4 with 50 seconds, then parcel 2 with
// 100. Parcel 5 has no task and parcel -1 is no place in the city, so both are left out.
TEST_F(CityPanelTest, TheArrowsVisitReadyBuildingsByLevelThenTheOthersByTime) {
  Game& game = Play();
  const DateTime now = DateTime::MinValue().AddSeconds(1000);
  const std::tuple<int, int, std::optional<int>> rows[] = {{1, 3, -20}, {2, 1, 100}, {3, 1, -10},
                                                           {4, 9, 50},  {5, 1, {}},  {-1, 1, 0}};
  ICityLoopModel::BuildingList buildings;
  for (const auto& [parcel, level, readyIn] : rows) {
    const auto session = MakeShared<CityLoopBuildingSessionData>();
    session->ParcelNumber = parcel;
    session->Level = level;
    if (readyIn) {
      session->UpgradeTask = MakeShared<CityBuildingUpgradeTask>();
      session->UpgradeTask->AvailableFrom = now.AddSeconds(*readyIn);
    }
    buildings.push_back(MakeShared<CityLoopBuildingData>(session, nullptr, game.Presentation().GameModel()));
  }
  std::vector<int> parcels;
  for (const auto& building : BuildingNavigationElementBehaviour::BuildingsWithTasks(buildings, now)) {
    parcels.push_back(building->ParcelNumber());
  }
  EXPECT_THAT(parcels, ElementsAre(3, 1, 4, 2));
}

}  // namespace
