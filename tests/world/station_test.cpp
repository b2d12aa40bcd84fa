/*
 * Plays the station of a whole game and checks what stands on its ground: parcels, factories, the
 * offer wall, an event's ground, the warehouse, city buildings and the plots of the city loop. A
 * test gives Play its starting state as JSON or takes that of a new player, lets time pass with
 * Step, Wait or Skip, and compares the scene with expected names or a string of parcel letters.
 * Models arrive over several frames, so tests wait for a name before they rely on it. The mesh
 * switcher is tested on a bare engine.
 */
#include "app/ads/OfferWallManager.h"
#include "app/presentation/CityManager.h"
#include "app/presentation/StationPresenter.h"
#include "app/presentation/TrainPresenter.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "engine/assets/Assets.h"
#include "engine/frame/Screen.h"
#include "engine/services/PhoneServices.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "model/city/CityBuildingCommands.h"
#include "model/definitions/CityLoopBuildingDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TrainDefinition.h"
#include "model/factories/FactoryCommands.h"
#include "model/trains/TrainCommands.h"
#include "support/game/GameTest.h"
#include "world/city/CityBuildingsManagers.h"
#include "world/city/CityParcels.h"
#include "world/city/CityRoadsManagers.h"
#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/station/FactoriesManagerBehaviour.h"
#include "world/station/FactoryParcels.h"
#include "world/station/StationGeometrySwitcher.h"
#include "world/station/premises/OfferWallBuildingBehaviour.h"
#include "world/station/premises/StationWarehouseBuildingBehaviour.h"

using namespace testing;

namespace {

class StationTest : public GameTest {
 protected:
  /// One letter for each parcel: hidden, empty, or taken by a building or a sale.
  template <class Manager = CityBuildingsManagerBehaviour>
  static std::string Parcels(Game& game) {
    std::string states;
    for (const auto& parcel : game.Find<Manager>()->CityBuildingParcels) {
      // Activity is asked first, so a hidden parcel gives '.' whether or not it is empty. Letters
      // keep the order of the manager's list: "Te" and then dots means that the first parcel is
      // taken, the second free and the rest hidden.
      states += !parcel->Object().IsActive() ? '.' : parcel->IsEmpty() ? 'e' : 'T';
    }
    return states;
  }
  static std::vector<FactoryParcelBehaviour::State> Factories(Game& game) {
    std::vector<FactoryParcelBehaviour::State> states;
    for (const auto& parcel : game.Find<FactoriesManagerBehaviour>()->FactoryParcels)
      states.push_back(parcel->ParcelState);
    return states;
  }
  static IBuildingsManager& City(Game& game) { return *game.Presentation().CityManager->BuildingsManagerBehaviour; }
  // ASSERT_TRUE leaves only this function when the name does not show up in time. The test is
  // marked as failed but goes on with its next line.
  static void WaitFor(Game& game, std::string_view path) {
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows(path); }, 300)) << path;
  }
};

TEST(MeshSwitcher, ShowsItsStages) {
  using Mode = MeshSwitcherBehaviour::SwitchMode;
  engine::Engine engine{engine::EngineOptions{}};
  auto& switcher = engine::SceneObject::New("Switcher").AddComponent<MeshSwitcherBehaviour>();
  // With an empty list there is nothing to select, and false says so.
  EXPECT_FALSE(switcher.SelectMesh(0));
  for (const char* name : {"a", "b", "c"}) switcher.Meshes.emplace_back(&engine::SceneObject::New(name));
  // Enters b a second time, so the list reads a, b, b, c. Stages that share a mesh must not switch
  // it off for each other.
  switcher.Meshes.insert(switcher.Meshes.begin() + 2, switcher.Meshes[1]);

  // Switch shows the mesh at the index: 1 and 2 both give b, and 9 ends at the last entry.
  // Additive shows all entries up to the index, with -1 taken as 0. Subtractive with 3 leaves c
  // alone.
  const std::tuple<Mode, int, std::string> cases[] = {{Mode::Switch, 1, "bb"},    {Mode::Switch, 2, "bb"},
                                                      {Mode::Switch, 9, "c"},     {Mode::Additive, -1, "a"},
                                                      {Mode::Additive, 1, "abb"}, {Mode::Subtractive, 3, "c"}};
  for (const auto& [mode, index, expected] : cases) {
    switcher.Mode = mode;
    EXPECT_TRUE(switcher.SelectMesh(index));
    std::string shown;
    // Goes through the entries, not the distinct meshes, which is why a visible b counts twice.
    for (const auto& mesh : switcher.Meshes) shown += mesh->IsActiveSelf() ? mesh->Name : "";
    EXPECT_EQ(shown, expected) << index;
    EXPECT_FALSE(switcher.WillSwitchMesh(index));
  }
  // The last case left only c visible, so index 0 would bring a change.
  switcher.Mode = Mode::Switch;
  EXPECT_TRUE(switcher.WillSwitchMesh(0));
}

TEST_F(StationTest, ANewPlayerHasASawmillACottageAndASiteForTheNextFactory) {
  using enum FactoryParcelBehaviour::State;
  Game& game = Play();
  WaitFor(game, "Sawmill");
  WaitFor(game, "Cottage");
  game.Shot("station");
  EXPECT_EQ(Parcels(game), "Te..............");
  EXPECT_THAT(Factories(game), ElementsAre(Occupied, Locked, Hidden, Hidden));
  // Nothing has been ordered yet; the order to factory 1 further down is what brings the smoke.
  EXPECT_FALSE(game.Shows("Sawmill/Smoke"));

  game.Tap("Construction");
  EXPECT_THAT(game.Texts("Toast"), Contains(HasSubstr("level 2")));
  game.Presentation().ProcessCommand(OrderProductInput{.FactoryId = 1, .ArticleId = 150});
  WaitFor(game, "Sawmill/Smoke");
}

TEST_F(StationTest, TheOfferWallGetsItsBuildingAtItsLevel) {
  Game& game = Play(R"({"player": {"PlayerLevel": 5}})");
  game.Step(29);
  EXPECT_TRUE(game.Find<OfferWallBuildingBehaviour>()->BuildingModel->IsActive());
  EXPECT_FALSE(game.Shows("OfferWallMarker")) << "only a promotion has one";
}

TEST_F(StationTest, TheSignOfTheOfferWallGoesWithItsBuildingAndWithThePromotion) {
  Game& game = Play(R"({"player": {"PlayerLevel": 5}})");
  // Six and a half days lead into a promotion, which puts the marker there.
  game.Skip(6.5 * 86400);
  WaitFor(game, "OfferWallMarker");
  engine::CloudSignIn& cloud = *engine::Engine::Get().GetPhone().Cloud;
  // Copied before signing out, so that the same user can be signed in again.
  const std::string user = cloud.UserId();
  cloud.SignOut();
  game.Step(60);
  EXPECT_FALSE(game.Shows("Cinema/Model") || game.Shows("OfferWallMarker"));
  cloud.SignIn(user).Forget();
  WaitFor(game, "OfferWallMarker");

  // The marker outlasts the player's having seen the offer. A day later the promotion is over and
  // the marker goes, while the building stays.
  game.Presentation().OfferWallManager->SetOfferToSeen();
  game.Step(60);
  EXPECT_TRUE(game.Shows("OfferWallMarker")) << "the promotion runs";
  game.Skip(86400);
  game.Step(60);
  EXPECT_TRUE(game.Shows("Cinema/Model"));
  EXPECT_FALSE(game.Shows("OfferWallMarker"));
}

TEST_F(StationTest, ATapBuildsTheNextFactory) {
  using enum FactoryParcelBehaviour::State;
  Game& game = Play(R"({"player": {"PlayerLevel": 2}})");
  // At level 2 the tap builds, where a new player gets a message. The site then moves on by one:
  // the third factory turns from Hidden to Locked.
  game.Tap("Construction");
  EXPECT_THAT(Factories(game), ElementsAre(Occupied, Occupied, Locked, Hidden));
  WaitFor(game, "Smokehouse");
  EXPECT_THAT(SentCommands(), Contains(R"(Factory:AcquireFactory {"FactoryId":2})"));
}

TEST_F(StationTest, AnEventBringsItsOwnGroundAndTakesItAway) {
  Game& game = Play(R"({"player": {"PlayerLevel": 20, "Company": {"Rank": 6}}, "warehouse": {"Level": 13},
    "factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 2}, {"DefinitionId": 2, "SlotCount": 2},
      {"DefinitionId": 3, "SlotCount": 2}, {"DefinitionId": 4, "SlotCount": 2}, {"DefinitionId": 10, "SlotCount": 2}]},
    "city_building_shop": {"Buildings": [
      {"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "PopulationCount": 300},
      {"InstanceId": 2, "DefinitionId": 2, "ParcelNumber": 2}, {"InstanceId": 3, "DefinitionId": 3, "ParcelNumber": 3},
      {"InstanceId": 4, "DefinitionId": 4, "ParcelNumber": 4, "PopulationCount": 900},
      {"InstanceId": 5, "DefinitionId": 5, "ParcelNumber": 5}, {"InstanceId": 6, "DefinitionId": 6, "ParcelNumber": 9},
      {"InstanceId": 7, "DefinitionId": 7, "ParcelNumber": 10}, {"InstanceId": 8, "DefinitionId": 1, "ParcelNumber": -1}]}})");
  for (const char* shown :
       {"LanternGeometry", "LanternWorks", "ClockTower", "Airport/Field", "Footbridge", "Headquarters/Look5"}) {
    WaitFor(game, shown);
  }
  game.Wait(1);
  game.Shot("grown-station");
  // Parcel numbers count from 1: buildings on 1 to 5, 9 and 10 give five T, three e, two T and
  // then e for the rest. Building 8 has parcel number -1 and so adds no letter. The same string
  // must come back once the ground has changed.
  EXPECT_EQ(Parcels(game), "TTTTTeeeTTeeeeee");
  EXPECT_TRUE(game.Find<FactoriesManagerBehaviour>()->GetTransform(10));

  game.Skip(10 * 86400);
  WaitFor(game, "Geometry");
  game.Step();
  WaitFor(game, "ClockTower");
  EXPECT_FALSE(game.Shows("LanternGeometry") || game.Shows("LanternWorks"));
  // Factory 10 is still in the player's state, but it has a place only on the ground of the event.
  EXPECT_FALSE(game.Find<FactoriesManagerBehaviour>()->GetTransform(10));
  EXPECT_EQ(Parcels(game), "TTTTTeeeTTeeeeee");
}

TEST_F(StationTest, AGroundThatArrivesAfterItsEventIsNotTaken) {
  Game& game =
      Play(R"({"player": {"PlayerLevel": 6}, "events": {"Events": [{"UniqueId": "late", "EventId": 1, "Shop": [],
    "ActivatesAt": "@01:00:00", "StartsAt": "@01:00:00", "EndsAt": "@02:00:00", "ExpiresAt": "@03:00:00"}]}})");
  const auto switcher = game.Find<StationGeometrySwitcher>();
  const auto usual = switcher->StationGraphics;
  ASSERT_FALSE(StationGeometrySwitcher::FindStationEvent());
  game.Skip(1.5 * 3600);
  game.Step();
  ASSERT_TRUE(StationGeometrySwitcher::FindStationEvent());
  // The clock stands at 1:30, within the event. Two more hours lead to 3:30, past its expiry at
  // 3:00.
  game.Presentation().EventAggregator()->Trigger(EventEvents::OnEventActivatedEvent{{}, 1});
  game.Skip(2 * 3600);

  // Waits for the prefab itself, so the checks below are made when the ground could be shown and
  // do not pass merely because it is still on its way.
  const auto download = engine::Engine::Get().GetAssets().Download("StationPrefabs/Lanterns.prefab");
  ASSERT_TRUE(game.StepUntil([&] { return download->IsDone(); }));
  game.Wait(2);
  EXPECT_EQ(switcher->StationGraphics, usual);
  EXPECT_FALSE(game.Shows("LanternGeometry"));
  _log.Clear();  // the next event waits for a restart
}

TEST_F(StationTest, TheWarehouseShowsItsLevelAndStock) {
  Game& game = Play(R"({"warehouse": {"Level": 4, "Articles": [{"Id": 100, "Amount": 260}]}})");
  EXPECT_TRUE(game.Shows("Warehouse/Look2") && game.Shows("Stock3"));
  EXPECT_FALSE(game.Shows("Warehouse/Look1") || game.Shows("Stock4"));

  StationWarehouseBuildingBehaviour& warehouse = *game.Find<StationWarehouseBuildingBehaviour>();
  // Limits set by hand to test the edges: an amount equal to the first limit gives step 1, and
  // 700, above the last one, goes beyond step 5.
  warehouse.UpperCapacityVisualLimitPerOccupancy = {100, 300, 600};
  EXPECT_EQ(warehouse.ContainerStep(100), 1);
  EXPECT_GT(warehouse.ContainerStep(700), 5);
  // Without limits the amount alone must still lead to a step.
  warehouse.UpperCapacityVisualLimitPerOccupancy.clear();
  EXPECT_EQ(warehouse.ContainerStep(250), 2);
}

TEST_F(StationTest, ModelsThatArriveLateFollowWhatHappenedMeanwhile) {
  Game& game = Play(R"({"player": {"PlayerLevel": 4}, "events": {"Events": []}, "city_building_shop": {"Buildings": [
    {"InstanceId": 1, "DefinitionId": 2, "ParcelNumber": -1}, {"InstanceId": 2, "DefinitionId": 3, "ParcelNumber": -1}]}})");
  // The test runs no frame from here until it waits for the bakery, so the commands overtake the
  // loading of the models. Building 2 goes to parcel 3 and straight back, building 1 to parcel 1
  // and on to parcel 2; just the final state may appear.
  City(game).CreateGhostCityBuilding(5, 1, 4, 0);
  City(game).DestroyGhostCityBuilding();
  PresentationContext& context = game.Presentation();
  context.ProcessCommand(MoveFromStashCityBuildingInput{{2, 3}});
  context.ProcessCommand(MoveToStashCityBuildingInput{{2}});
  context.ProcessCommand(MoveFromStashCityBuildingInput{{1, 1}});
  // Parcels change with the command and do not wait for the model.
  EXPECT_EQ(Parcels(game), "Teeeee..........");
  context.ProcessCommand(MoveToParcelCityBuildingInput{{1, 2}});

  WaitFor(game, "Bakery");
  EXPECT_TRUE(City(game).IsCityBuildingBehaviourPlayingAnyAnimation(1));
  game.Wait(2);
  EXPECT_EQ(Parcels(game), "eTeeee..........");
  EXPECT_EQ(City(game).GetCityBuildingTransform(1)->Position(), City(game).GetParcelTransform(2)->Position());
  EXPECT_FALSE(game.Shows("Theatre") || game.Shows("Schoolhouse") || City(game).GetCityBuildingTransform(2));
}

TEST_F(StationTest, TheCityLoopSellsItsParcelsInWaves) {
  _isRich = true;
  Game& game = Play(R"({"player": {"PlayerLevel": 2}, "city_loop": {"Parcels": [1, 2],
    "Buildings": [{"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1}]}})");
  // Parcels 1 and 2 are owned and 1 has a building, so the T in third place stands for a sale.
  EXPECT_EQ(Parcels<CityLoopBuildingsManagerBehaviour>(game), "TeT.............");
  auto& roads = engine::SceneObject::New("Roads").AddComponent<MeshSwitcherBehaviour>();
  for (int wave = 1; wave <= 3; ++wave) roads.Meshes.emplace_back(&engine::SceneObject::New("Road"));
  game.Find<CityLoopRoadsManagerBehaviour>()->Init({&roads});
  EXPECT_TRUE(roads.Meshes[0]->IsActiveSelf());
  City(game).CreateGhostCityBuilding(3, 1, 3, 0);
  game.Presentation().ProcessCommand(ParcelPurchaseData{3});
  game.Wait(1);
  EXPECT_TRUE(roads.Meshes[1]->IsActiveSelf()) << "the roads grow with the wave";
  game.Shot("city-loop");
  // Parcel 3 is now owned and empty, and the next wave offers 4 to 7, the four boards counted
  // below.
  EXPECT_EQ(Parcels<CityLoopBuildingsManagerBehaviour>(game), "TeeTTTT.........");
  EXPECT_EQ(game.FindAll("ForSale").size(), 4u);
  EXPECT_FALSE(game.Shows("SeaGarden"));
}

TEST_F(StationTest, TheSignsOfHousesLeaveTheBoardOfThePlotBehindThemInReach) {
  Game& game = Play(R"({"player": {"PlayerLevel": 2}, "city_loop": {"Parcels": [1, 2], "Buildings": [
    {"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "Level": 1,
     "UpgradeTask": {"AvailableFrom": "@01:30:00", "RequiredArticles": [], "Reward": {"Items": []}}}]}})");
  // Taps the middle of the sale board as seen on the screen and tells whether its popup opens. A
  // sign that covers this point would take the tap. Popups are closed afterwards, so the next call
  // starts without one.
  const auto opens = [&] {
    const engine::BoxCollider& board = *game.Object("ForSale").GetComponent<engine::BoxCollider>();
    // Center is in the board's own space, so it goes to world space first and then to pixels.
    game.TapAt(engine::Camera::Main()->WorldToScreen(board.GetTransform().PointToWorld(board.Center)));
    const bool isOpen = game.StepUntil([&] { return game.Shows("ParcelPopup"); }, 10);
    game.Presentation().PopupManager->CloseAll();
    game.Wait(1);
    return isOpen;
  };
  // One 4:3 size and two of 16:9. The last stays set, and the drag below is made for its 1280 by
  // 720 pixels.
  for (const auto& [width, height] : {std::pair(800, 600), {1920, 1080}, {1280, 720}}) {
    engine::Screen::SetSize(width, height);
    game.Wait(1);
    EXPECT_TRUE(opens()) << width << "x" << height;
  }
  // From farthest away, with the city at the upper edge
  for (int i = 0; i < 20; ++i) {
    engine::Input::Get().Scroll.y = -1;
    game.Step();
  }
  game.Drag({640, 324}, {640, 524}, 40);
  game.Wait(1.5);
  EXPECT_TRUE(opens());
}

TEST_F(StationTest, NoBuildingOfTheLoopLooksSmallerAtAHigherLevel) {
  Game& game = Play(R"({"city_loop": {"Parcels": [1]}})");
  for (const auto& kind : game.Presentation().Definitions().Get<CityLoopBuildingDefinition>()) {
    std::vector<std::string> looks;
    for (std::int32_t level = 1; level <= kind->MaxLevel; ++level) {
      looks.push_back(game.Get<ICityLoopModel>()->GetPrefabAddressablesPath(*kind, level));
    }
    // Paths are compared as text, and equal neighbours are in order, so one look may serve several
    // levels. Numbers in a path keep this order only with equal digits: "10" sorts before "2".
    EXPECT_TRUE(std::ranges::is_sorted(looks)) << PrintToString(looks);
  }
}

TEST_F(StationTest, AShipIsNewsOnlyOnceAndOnlyUntilThePlayerReturns) {
  Game& game = Play(R"({"ship_offers": [{"DefinitionId": 1, "ArrivalAt": "@00:10:00"}]})");
  StationPresenter& station = *game.Presentation().StationPresenter;
  // Announces a change of screen without opening one and returns the notification that the
  // presenter then has.
  const auto show = [&](ScreenEnum screen) {
    OnScreenChangedEvent change;
    change.ToScreen = screen;
    game.Presentation().EventAggregator()->Trigger(change);
    return station.Notification();
  };
  EXPECT_EQ(show(ScreenEnum::LocalMap), StationPresenter::None);
  // One second after the arrival at ten minutes. The news then lasts from the map to the
  // turntable, ends at the station and does not return for the same ship.
  game.Skip(601);
  game.Step();
  EXPECT_EQ(show(ScreenEnum::LocalMap), StationPresenter::Ship);
  EXPECT_EQ(show(ScreenEnum::Turntable), StationPresenter::Ship);
  EXPECT_EQ(show(ScreenEnum::Station), StationPresenter::None);
  EXPECT_EQ(show(ScreenEnum::LocalMap), StationPresenter::None);
}

TEST_F(StationTest, TrainsOfOneKindAndPowerAreOneGroup) {
  Game& game = Play(R"({"trains": [{"InstanceId": 1, "DefinitionId": 1}, {"InstanceId": 2, "DefinitionId": 1}]})");
  TrainPresenter& trains = *game.Presentation().TrainPresenter;
  trains.RecalculateGroups(1);
  ASSERT_EQ(trains.RegionalTrains().size(), 1u);
  EXPECT_EQ(trains.RegionalTrains().at(trains.SortedTrains()[0]).size(), 2u);
  // Counts kinds the player does not own as well, so the upgrade is checked by one more entry and
  // not by a fixed number.
  const std::size_t kinds = trains.SortedTrains().size();

  // The upgrade makes train 2 stronger than train 1 and so splits their group. Owned trains come
  // first, the stronger one ahead.
  game.Presentation().ProcessCommand(UpgradeTrainInput{.TrainId = 2});
  const auto& sorted = trains.SortedTrains();
  ASSERT_EQ(sorted.size(), kinds + 1);
  EXPECT_TRUE(sorted[0].Owned && sorted[1].Owned && !sorted[2].Owned);
  EXPECT_GT(sorted[0].Power, sorted[1].Power);
  const auto state = [&](int id) {
    return trains.GetTrainState(*game.Presentation().Definitions().Get<TrainDefinition>(id), true);
  };
  EXPECT_EQ(state(1), TrainState::None);
  EXPECT_EQ(state(2), TrainState::NotFound);
}

}  // namespace
