/*
 * Starts a game from a given player state, taps the buildings of the station and checks which
 * popups, markers, panels and commands follow. Begin comes first in each test, because it sets the
 * game that the other helpers work on and clears away what opened at the start. A test then looks
 * at a building, taps it or sends a command, and waits for the result. Skip takes it past the end
 * of an event.
 */
#include "app/presentation/CityManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/events/EventCommands.h"
#include "model/goals/ContractListModel.h"
#include "model/player/PlayerCommands.h"
#include "support/game/GameTest.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicCamera.h"

using namespace testing;

namespace {

class StationBuildingsTest : public GameTest {
 protected:
  /// `sections` are further members of the player. What opens by itself at the start is closed.
  Game& Begin(int level, const std::string& sections = "", const std::string& player = "") {
    // Both texts are spliced into the JSON as they are: `player` inside the player object and
    // `sections` after it. Each must therefore begin with a comma, as in `, "city_loop": {...}`.
    _game = &Play(R"({"player": {"PlayerLevel": )" + std::to_string(level) + player + "}" + sections + "}");
    _game->Step(30);
    SentCommands();
    if (level >= FestivalLevel) WaitFor("LanternGeometry");
    ClosePopups();
    return *_game;
  }
  void ClosePopups() {
    // Waits before each check, so a popup that opens only after another has closed is caught too.
    // It ends once a second has passed and none is visible.
    for (_game->Wait(1); _game->Presentation().PopupManager->IsAnyVisibleInstance(); _game->Wait(1)) {
      _game->Presentation().PopupManager->CloseAll();
    }
  }
  void WaitFor(std::string_view path) {
    // A failed ASSERT leaves only this helper, not the test that called it; the test goes on with
    // its next line.
    ASSERT_TRUE(_game->StepUntil([&] { return _game->Shows(path); }, 300)) << path;
  }
  ScreenNavigatorManager& Navigator() { return *_game->Presentation().ScreenNavigatorManager; }
  void LookAt(std::string_view path) {
    // The building has to be on the screen before it can be tapped; the steps below let the camera
    // follow its model.
    Navigator().WorldCamera()->Model().PanPosition = _game->Object(path).GetTransform().Position();
    Navigator().WorldCamera()->Model().ZoomDistance = 350;
    _game->Step(3);
  }
  void Tap(std::string_view path) {
    _game->Tap(path);
    _game->Wait(0.7);
  }

  static constexpr int FestivalLevel = 6;
  Game* _game = nullptr;
};

TEST_F(StationBuildingsTest, TheHarbourOfficeLeadsToTheFestivalAndSellsItsPassOnce) {
  // Both flags are set before Begin, which starts the game.
  _isRich = true;
  _eventsFollowTheClock = true;
  Game& game = Begin(FestivalLevel);
  LookAt("HarbourOffice");
  game.Shot("harbour-office");
  Tap("HarbourOffice");
  EXPECT_TRUE(game.Shows("EventPopup"));
  ClosePopups();

  Tap("MarivoMarker");
  game.Shot("harbour-pass");
  Tap("SpecialOfferPopup/Close");
  ASSERT_TRUE(game.Shows("MarivoMarker")) << "nothing was bought";
  Tap("MarivoMarker");
  Tap("SpecialOfferPopup/Buy");
  Tap("ConfirmationPopup/Gems");
  EXPECT_THAT(SentCommands(), Contains(HasSubstr("Offer")));
  ClosePopups();
  EXPECT_FALSE(game.Shows("MarivoMarker"));
}

TEST_F(StationBuildingsTest, TheHarbourOfficeOffersThePassAsLongAsTheFestivalRuns) {
  Game& game = Begin(FestivalLevel);
  LookAt("HarbourOffice");
  game.Presentation().ProcessCommand(ActivateEventCommandInput{.EventId = 1});
  WaitFor("MarivoMarker");
  // Seven days end the offer of the pass, but the office itself stays.
  game.Skip(7 * 86400);
  game.Wait(2);
  EXPECT_FALSE(game.Shows("MarivoMarker"));
  EXPECT_TRUE(game.Shows("HarbourOffice")) << "there may be something to collect";
}

TEST_F(StationBuildingsTest, BelowTheirLevelsTheBuildingsStayShut) {
  Game& game = Begin(1);
  EXPECT_FALSE(game.Shows("HarbourOffice") || game.Shows("Airport/Field"));
  for (const char* building : {"Headquarters", "StationHouse", "Station/Dock"}) {
    LookAt(building);
    Tap(building);
    EXPECT_FALSE(game.Presentation().PopupManager->IsAnyVisibleInstance()) << building;
  }
  // Exactly one toast is expected for the three taps, so the other two buildings stay silent.
  EXPECT_THAT(game.Texts("Toast"), ElementsAre(HasSubstr("3"))) << "the dock names its level";
}

TEST_F(StationBuildingsTest, APlaneTakesOffForEachContractAndTheAirportListsThem) {
  _eventsFollowTheClock = true;
  Game& game = Begin(FestivalLevel);
  LookAt("Airport");
  // A reference to the live transform, so each check below reads the present height: above 20
  // after 3.2 seconds and back on the ground after 7.7.
  const engine::Transform& plane = game.Object("Airport/Plane").GetTransform();
  game.Presentation().ProcessCommand(CollectContractInput{1, 1});
  game.Wait(3.2);
  game.Shot("take-off");
  EXPECT_GT(plane.Position().y, 20);
  game.Wait(4.5);
  EXPECT_EQ(plane.Position().y, 0);
  Tap("Airport/Field");
  EXPECT_TRUE(game.Shows("EventPopup/ContractsTab"));
}

TEST_F(StationBuildingsTest, WhatBelongsToAnEventGoesWhenThatExpires) {
  Game& game = Begin(FestivalLevel);
  game.Presentation().ProcessCommand(
      ActivateEventForTeamCommandInput{.EventId = 2, .CommunityId = 1, .CommunityTeamId = 3});
  game.Wait(2);
  for (const char* thing : {"Airport/Field", "TeamPavilion/crabs", "CountryLine/Regatta/crabs"}) {
    EXPECT_TRUE(game.Shows(thing)) << thing;
  }
  game.Skip(9 * 86400);
  game.Wait(2);
  for (const char* thing : {"Airport/Field", "HarbourOffice", "TeamPavilion/crabs", "CountryLine/Regatta/crabs"}) {
    EXPECT_FALSE(game.Shows(thing)) << thing;
  }
}

TEST_F(StationBuildingsTest, TheHeadquartersGrowOnceThePlayerIsBackToWatch) {
  Game& game = Begin(3, "", R"(, "Company": {"Rank": 2, "Value": 2600})");
  LookAt("Headquarters");
  Tap("HeadquartersMarker");
  ASSERT_TRUE(game.Shows("ProfilePopup"));
  game.Presentation().ProcessCommand(ClaimCompanyRankInput{});
  WaitFor("Turntable");  // the rank's container comes first
  Navigator().NavigateToMapScreen(ScreenEnum::LocalMap, 1, ScreenInitParameters::UseTransition::No);
  WaitFor("HomeStation");
  ClosePopups();
  EXPECT_FALSE(CinematicCamera::IsPlaying()) << "the map's camera has nothing to show";

  Navigator().NavigateToStationWithoutTransition();
  // Checked before any step is taken: the old look must still be there on arrival, so that the
  // player sees the change to the second one.
  EXPECT_TRUE(game.Shows("Headquarters/Look1"));
  WaitFor("Headquarters/Look2");
  game.Wait(1);
  game.Shot("headquarters");
  ASSERT_TRUE(game.StepUntil([] { return !CinematicCamera::IsPlaying(); }, 100));
  EXPECT_FALSE(game.Shows("HeadquartersMarker"));
}

TEST_F(StationBuildingsTest, InTheLoopTheStationHouseLeadsToTheJourneysAndTheHudBack) {
  Game& game = Begin(4, R"(, "city_loop": {"Parcels": [1]})");
  LookAt("StationHouse");
  Tap("StationHouse");
  ASSERT_TRUE(game.StepUntil([&] { return Navigator().IsRegionActive(4); }, 300));
  game.Wait(2);
  Tap("Hud/Home");
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("Hud/City"); }, 100));
}

TEST_F(StationBuildingsTest, WhileABuildingIsPlacedTheGroundFollowsTheFingerAndOnlyOwnParcelsTakeIt) {
  Game& game = Begin(2, R"(, "city_loop": {"Parcels": [1]})");
  CityManager& city = *game.Presentation().CityManager;
  city.OpenBuildingPanelForBuyNewBuilding(1, -1);
  game.Wait(1);
  const engine::Ref<engine::Transform> forSale = city.BuildingsManagerBehaviour->GetParcelTransform(2);
  const auto onScreen = [&] {
    return engine::Vector2(Navigator().WorldCamera()->Camera()->WorldToScreen(forSale->Position()));
  };
  // The place is noted before the drag. The ground has to follow the finger by (-90, 50), to
  // within 25 pixels.
  const engine::Vector2 before = onScreen(), way{-90, 50};
  game.Drag({600, 450}, engine::Vector2(600, 450) + way);
  game.Step();
  EXPECT_LT(glm::distance(onScreen(), before + way), 25);

  game.Tap(forSale->Object());
  game.Wait(0.7);
  game.Shot("placing");
  // The parcel tapped was number 2, which the player does not own. The command still names parcel
  // 1, so the tap did not move the building.
  Tap("CityLoopPanel/Confirm");
  EXPECT_THAT(SentCommands(), Contains(EndsWith(R"({"OfferId":1,"Parcel":1})")));
}

TEST_F(StationBuildingsTest, WhenTheGroundIsReplacedNothingIsPlacedOnItAnyMore) {
  Game& game = Begin(FestivalLevel, R"(, "city_loop": {"Parcels": [1]})");
  CityManager& city = *game.Presentation().CityManager;
  city.OpenBuildingPanelForBuyNewBuilding(1, -1);
  game.Wait(1);
  ASSERT_TRUE(city.IsBuildingPanelBlocking());
  // Ten days end the festival and take its ground away while the panel is still open; the panel
  // must close and the usual HUD return.
  game.Skip(10 * 86400);
  game.Wait(2);
  EXPECT_FALSE(game.Shows("LanternGeometry"));
  EXPECT_FALSE(city.IsBuildingPanelBlocking());
  EXPECT_TRUE(game.Shows("Hud/Depot"));
}

TEST_F(StationBuildingsTest, AFactoryOpensFromTheMapAndFromThePopupOfAnother) {
  Game& game = Begin(
      2, R"(, "factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 2}, {"DefinitionId": 2, "SlotCount": 2}]})");
  const Definitions& data = game.Presentation().Definitions();
  Navigator().NavigateToRegion(*data.Get<RegionDefinition>(1));
  WaitFor("HomeStation");
  game.Wait(2);
  for (const auto& [id, name] : {std::pair(1, "Sawmill"), {2, "Smokehouse"}}) {
    // Nothing closes the popup between the rounds, so the first factory is opened from the map and
    // the second from the popup of the first.
    Navigator().NavigateToFactory(*data.Get<FactoryDefinition>(id), true);
    game.Wait(3);
    EXPECT_THAT(game.Texts("FactoryPopup"), Contains(name));
    EXPECT_TRUE(Navigator().IsStationScreenActive() && Navigator().WorldCamera()->IsFollowing());
  }
}

}  // namespace
