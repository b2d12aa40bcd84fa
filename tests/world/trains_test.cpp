/*
 * Checks how trains move, wait, load and leave, on two levels. The first fixture puts trains on
 * bare rails in an engine of its own, whose clock moves only with the fixture's Step, and measures
 * distances, stops and cargo closely. The second plays whole games, in which trips sent by
 * commands become trains at the station or on a region's map. Both can hold time still while
 * vehicle files are read, so that positions do not depend on the speed of the disk. A traffic
 * watch gathers faults over long runs with many trains.
 */
#include <fmt/format.h>

#include <set>
#include <thread>

#include "app/presentation/CityManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "app/startup/RegisterApp.h"
#include "engine/RegisterEngine.h"
#include "engine/assets/Assets.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Random.h"
#include "engine/graphics/Renderer.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/WagonDefinition.h"
#include "model/destinations/LocationModel.h"
#include "model/events/EventCommands.h"
#include "model/jobs/JobModel.h"
#include "model/trains/TrainCommands.h"
#include "support/game/GameTest.h"
#include "support/game/TrafficWatch.h"
#include "ui/framework/game/markers/map/TrainFromJobMarkerBehaviour.h"
#include "ui/framework/game/markers/station/TrainUnloadMarkerBehaviour.h"
#include "world/camera/CameraBehaviour.h"
#include "world/rails/NavigationManagerBehaviour.h"
#include "world/rails/PathsCreator.h"
#include "world/trains/AITrainTask.h"
#include "world/trains/NightObjectBehaviour.h"
#include "world/trains/TrainManagerBehaviour.h"
#include "world/trains/WorldTrainsBehaviour.h"

namespace {

using engine::Ref;
using engine::SceneObject;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using State = AITrainBehaviour::State;
using Squeeze = AITrainBehaviour::SqueezeAtEnd;
using CargoState = AITrainBehaviour::CargoState;
using Trip = AIWorldTrain::State;

const std::string Coach = "WagonPrefabs/K6_Coach.prefab";
const std::string Flat = "WagonPrefabs/flat_wagon.prefab";
constexpr float LocomotiveLength = 52;

/// Trains on a line of their own, without a trip and without a game.
class TrainMachineTest : public testing::Test {
 protected:
  // The members, and with them the engine and the root object, already exist when this body runs.
  // The types are registered before the first component is added.
  TrainMachineTest() {
    engine::RegisterEngine();
    RegisterApp();
    // One straight line along x with A at 0, B at 1000 and C at 2000, so an x position can be read
    // as a distance from A. The data is filled in before the navigation component joins the same
    // object and can look for it.
    _root.AddComponent<PathsCreator>().EditorData.pathsData = {{{{{0, 0}, "A"}, {{1000, 0}, "B"}, {{2000, 0}, "C"}}}};
    _navigation = &_root.AddComponent<NavigationManagerBehaviour>();
    _manager = &_root.AddComponent<TrainManagerBehaviour>();
  }

  // The locomotive is put in front of the given wagons, so wagon number n of the argument, counted
  // from 0, is vehicle n + 1. The train has no route yet: Send gives it a path, and other tests
  // fill its task.
  AITrainBehaviour& Make(std::vector<std::string> wagons = {}) {
    auto& train = SceneObject::New("Train", &_root).AddComponent<AITrainBehaviour>();
    train.VehiclesPrefabs = std::move(wagons);
    train.VehiclesPrefabs.insert(train.VehiclesPrefabs.begin(), "TrainPrefabs/plover.prefab");
    train.Init(_manager, nullptr);
    return train;
  }
  AITrainBehaviour& Send(float stop, std::vector<std::string> wagons = {}, Squeeze squeeze = Squeeze::No) {
    AITrainBehaviour& train = Make(std::move(wagons));
    train.Go(_navigation->Pathfinder().FindPath("A", "C"), stop, false, squeeze, "Test");
    // Frames of zero seconds: the train is returned with its vehicles there but before it has
    // moved.
    Until([&] { return train.Locomotive.get() != nullptr; }, 0);
    return train;
  }
  /// Two for each route of the manager and six for one of them, in a drawn order. Those `underWay` start as on a map
  /// that has just been opened.
  std::vector<Ref<AITrainBehaviour>> SendEverywhere(bool underWay) {
    std::vector<Ref<AIAssignmentBehaviour>> routes = _manager->AiAssignmentsBehaviour;
    routes.insert(routes.end(), _manager->AiAssignmentsBehaviour.begin(), _manager->AiAssignmentsBehaviour.end());
    // The element is drawn once and then inserted four times, which gives one route four more
    // trains on top of its two. With three routes this makes 2 * 3 + 4 = 10 trains.
    routes.insert(routes.end(), 4, engine::Random::Element(_manager->AiAssignmentsBehaviour));
    std::vector<Ref<AITrainBehaviour>> trains;
    while (!routes.empty()) {
      // Swapping a drawn element to the end lets pop_back remove it without moving the others. The
      // order depends on the random seed alone, so a failing seed can be run again.
      std::swap(engine::Random::Element(routes), routes.back());
      AIAssignmentBehaviour& route = *routes.back();
      routes.pop_back();
      route.Init(_navigation->Paths);
      AITrainBehaviour& train = Make();
      // Kept disabled until every train has its task, so none sets out while others are still
      // being made.
      train.SetEnabled(false);
      EXPECT_TRUE(train.AiTask->AddSubtasks(
          *_navigation, {.From = route.Spawn()->Name, .Stop = route.Stops().at(0)->Name, .To = route.Despawn()->Name}))
          << route.Object().Name;
      if (underWay) train.SimulateRemainingTime(600, true);
      trains.emplace_back(&train);
    }
    // One after the other, so that it does not matter whose files are read first.
    for (const auto& train : trains) {
      train->SetEnabled(true);
      Until([&] { return train->Locomotive.get() != nullptr; }, 0);
    }
    return trains;
  }
  // The condition is tested before the first step, so nothing moves if it already holds. At 0.02
  // seconds a frame the limit of 10000 frames is 200 seconds of train time. With 0 the clock
  // stands still, and the sleep makes the limit at least ten real seconds. The exception ends the
  // test as failed, so callers need not check a result.
  void Until(const std::function<bool()>& condition, double secondsEach = 0.02) {
    for (int frame = 0; !condition(); ++frame) {
      if (frame == 10000) throw std::runtime_error("It never happened");
      Step(secondsEach);
      if (secondsEach == 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));  // files are being read
    }
  }
  void Until(const AITrainBehaviour& train, State state) {
    Until([&] { return train.CurrentState() == state; });
  }
  void Step(double seconds) {
    // The clock goes ahead before the engine steps, so an engine that asks for the real time
    // within the frame gets the time at its end.
    _clock += seconds;
    _engine.Step(seconds);
  }
  // World x of a vehicle's pivot. On the straight line of this fixture it can be compared with
  // DistanceFromPathStart, though a pivot lies some way behind the front of the train.
  static float X(const AITrainBehaviour& train, std::size_t vehicle) {
    return train.VehiclesGameObjects[vehicle]
        ->GetComponent<AITrainVehicleBehaviour>()
        ->MainPivot()
        ->GetTransform()
        .Position()
        .x;
  }

  // The order of the members matters. The engine is built from the folder and the clock, and the
  // root object needs an engine, so each comes after what it uses. Destruction runs the other way,
  // and the folder and the log outlive the engine.
  LogCapture _log;
  TempFolder _folder;
  double _clock = 0;
  // The lambda reads _clock each time it is called, so the engine's real time is the simulated one
  // and a slow machine does not change a result.
  engine::Engine _engine{{.DataFolder = _folder.Path(), .RealClock = [this] { return _clock; }}};
  SceneObject& _root = SceneObject::New("Rails");
  Ref<NavigationManagerBehaviour> _navigation;
  Ref<TrainManagerBehaviour> _manager;
};

TEST_F(TrainMachineTest, AFollowerKeepsItsDistance) {
  AITrainBehaviour& leader = Send(800);
  AITrainBehaviour& follower = Send(NoDistance);
  // The end of the leader, which is a locomotive alone: its front minus its length.
  const auto tail = [&] { return leader.DistanceFromPathStart() - LocomotiveLength; };
  Until(follower, State::Running);
  // The follower may start once the tail is 52 + 180 = 232 along the line. Adding 0.75 to the
  // value and allowing 0.75 either way accepts 232 to 233.5: a start that is noticed a little
  // late, but not one that comes too early.
  EXPECT_NEAR(tail(), LocomotiveLength + 180 + 0.75f, 0.75f);

  Until(follower, State::WaitingForFreeRail);
  EXPECT_TRUE(leader.IsArrivedToNextStop());
  // The leader halts just short of its stop at 800. Its tail is then at about 747.4, and with a
  // gap of 60.2 the follower stands with its front near 687.2.
  EXPECT_NEAR(leader.DistanceFromPathStart(), 799.4f, 0.1f);
  EXPECT_NEAR(tail() - follower.DistanceFromPathStart(), 60.2f, 0.1f);

  // No new path and no stop: the leader goes on along the path it has, up to its end.
  leader.Go(nullptr, NoDistance, false, Squeeze::No, "Test");
  Until(follower, State::Running);
  // Starting again takes a far wider gap than the one it halted with, 372.1 against 60.2, so the
  // follower does not creep after the leader in short hops.
  EXPECT_NEAR(tail() - follower.DistanceFromPathStart(), 372.1f + 0.75f, 0.75f);
  Until(leader, State::ArrivedToPathEnd);
  EXPECT_FLOAT_EQ(leader.DistanceFromPathStart(), leader.Path->Length);
}

TEST_F(TrainMachineTest, OnlyTrainsThatRanCountTowardsTheLimit) {
  // With room for one train, the first runs and the other two wait. Taking away the one that never
  // ran must not free a place, or the last would start while the first is still there.
  _manager->MaxSpawnedTrainsCount = 1;
  AITrainBehaviour& first = Send(900);
  AITrainBehaviour& dropped = Send(900);
  AITrainBehaviour& last = Send(900);
  Until(first, State::ArrivedToNextStop);
  dropped.BeforeDespawn();
  // One frame in which the last train could start if the count were wrong.
  Step(0.02);
  EXPECT_EQ(last.CurrentState(), State::WaitingForStart);

  // The first train did run, so its leaving frees both the place and the rail at the start.
  first.BeforeDespawn();
  EXPECT_TRUE(_navigation->Paths->FindLocationPoint("A")->IsRailFree());
  Until(last, State::ArrivedToNextStop);
}

TEST_F(TrainMachineTest, VehiclesFollowInOrderWithAFallbackAndBunchUpAtTheEnd) {
  // The first wagon has no prefab of that name and is replaced by the coach. The one after it must
  // still keep its own place in the row.
  AITrainBehaviour& train = Send(500, {"WagonPrefabs/unknown.prefab", Flat}, Squeeze::Yes);
  EXPECT_EQ(train.VehiclesGameObjects[1]->Name, "K6_Coach");
  EXPECT_EQ(train.VehiclesGameObjects[2]->Name, "flat_wagon");
  Until(train, State::ArrivedToNextStop);
  const float front = train.DistanceFromPathStart();
  // Pivots lie 12, 62 and 82 behind the front, which puts 50 between the locomotive and the first
  // wagon while the train is on the open line.
  EXPECT_NEAR(X(train, 0), front - 12, 0.01f);
  EXPECT_NEAR(X(train, 1), front - 62, 0.01f);
  EXPECT_NEAR(X(train, 2), front - 82, 0.01f);

  train.Go(nullptr, NoDistance, false, Squeeze::Yes, "Test");
  Until(train, State::ArrivedToPathEnd);
  // The front is counted on to 40 beyond the end of the line at 2000. The wagon keeps its 62
  // behind it, at 1978, while the locomotive stays at 2000 - 12 = 1988. That leaves 10 between
  // them in place of 50: the train has bunched up.
  EXPECT_NEAR(train.DistanceFromPathStart(), 2040, 0.01f);
  EXPECT_NEAR(X(train, 1), 1978, 0.01f);
  EXPECT_NEAR(X(train, 0), 1988, 0.01f);
}

TEST_F(TrainMachineTest, CargoAndSoundChangeStepByStep) {
  AITrainBehaviour& train = Send(NoDistance, {Flat, Flat, Flat, Flat, Flat});
  // Three seconds for six vehicles make half a second for each. The first is loaded at once, and
  // each step of 0.51 goes just past the next change, so the count grows by one in every round.
  train.SwitchCargo(CargoState::Visible, 3);
  for (std::ptrdiff_t loaded = 1; loaded <= 6; ++loaded) {
    EXPECT_EQ(
        std::ranges::count_if(train.VehiclesGameObjects, [](auto each) { return each->Find("Cargo")->IsActiveSelf(); }),
        loaded);
    EXPECT_TRUE(train.Locomotive->Cargo->IsActiveSelf());
    // The sound swells by 1 a second and stays at full volume: 0, 0.51, then 1 in place of 1.02.
    EXPECT_NEAR(train.MainPivot()->GetComponent<engine::AudioSource>()->Volume, std::min((loaded - 1) * 0.51, 1.0),
                0.01);
    Step(0.51);
  }
  const auto ride = train.MainPivot()->GetComponent<engine::AudioSource>();
  EXPECT_TRUE(ride->IsPlaying() && ride->Loop);
}

TEST_F(TrainMachineTest, ItHaltsAtAStopAndBacksOutWhereItMust) {
  AITrainBehaviour& train = Make({Flat});
  // An unknown place makes AddSubtasks return false, and the same task then takes a proper route.
  EXPECT_FALSE(train.AiTask->AddSubtasks(*_navigation, {.From = "A", .To = "Nowhere"}));
  // From A to B and back to A, on a line where the train cannot turn round.
  ASSERT_TRUE(train.AiTask->AddSubtasks(*_navigation, {.From = "A", .Stop = "B", .To = "A"}));
  Until([&] { return train.Locomotive.get() != nullptr; }, 0);
  Until(train, State::Waiting);
  const double halted = _clock;
  const float place = X(train, 0);
  Until(train, State::Running);
  // The halt at B takes about two seconds of simulated time.
  EXPECT_NEAR(_clock - halted, 2, 0.1);
  // A frame without time lets the train take up its new direction. Its locomotive must stay where
  // it was, to within 1, since a jump would show on the screen.
  Step(0);
  EXPECT_NEAR(X(train, 0), place, 1);
  Until([&] { return train.AiTask->IsFinished(); });
  // The wagon is 10 from A and the locomotive 60, so the wagon came home first. The locomotive
  // still looks along positive x, away from A: the train has backed out and not turned.
  EXPECT_NEAR(X(train, 1), 10, 0.01f);
  EXPECT_NEAR(X(train, 0), 60, 0.01f);
  EXPECT_NEAR(train.MainPivot()->GetTransform().Forward().x, 1, 0.01f);
}

TEST_F(TrainMachineTest, NightLightsFollowTheNightMap) {
  SceneObject& night = SceneObject::New("Night map");
  SceneObject& lamp = SceneObject::New("Lamp");
  // A night object that is already destroyed when night falls. The switch must go on to the living
  // ones without touching it.
  SceneObject::New("Ended").AddComponent<NightObjectBehaviour>().Object().DestroyImmediate();
  lamp.SetActive(false);
  SceneObject::New("Switch").AddComponent<NightObjectBehaviour>().ObjectsToEnable = {&lamp};
  // Adding the component is enough to bring the night: the lamp is checked with no frame in
  // between.
  night.AddComponent<NightMapBehaviour>();
  EXPECT_TRUE(lamp.IsActive());
  // This train is made after nightfall, so it has to find out by itself that its lights belong on.
  AITrainBehaviour& train = Send(100);
  Until(train, State::ArrivedToNextStop);
  EXPECT_TRUE(train.Object().Find("Night")->IsActive());
  night.SetActive(false);
  EXPECT_FALSE(lamp.IsActive());
}

// As many at once as may run: they share track and cross each other's way.
TEST_F(TrainMachineTest, AllTrainsOfEachRegionComeHomeWithoutTouching) {
  for (int region = 1; region <= 5; ++region) {
    // Each region's rails come from its own template. The fixture's manager and navigation are
    // pointed at them below, so Make and SendEverywhere work on that region, while the trains
    // still hang under the fixture's root, where the watch looks for them.
    SceneObject& rails = engine::Instantiate(
        *_engine.GetResources().Load<SceneObject>(fmt::format("templates/rails/Region_{}", region)));
    _manager = rails.GetComponent<TrainManagerBehaviour>();
    _navigation = _manager->NavigationManagerReadOnly();
    EXPECT_EQ(_manager->RegionId, region);
    ASSERT_THAT(_manager->AiAssignmentsBehaviour, Not(IsEmpty()));
    for (int seed = 0; seed < 4; ++seed) {
      SCOPED_TRACE(fmt::format("region {}, seed {}", region, seed));
      engine::Random::Seed(seed);
      // Odd seeds begin with trains spread along their routes, even seeds with all of them waiting
      // to start.
      std::vector<Ref<AITrainBehaviour>> trains = SendEverywhere(seed % 2 == 1);
      TrafficWatch watch;
      // Removes a train that has finished and tells erase_if to drop it from the list.
      // BeforeDespawn comes ahead of Destroy, so that the train gives back the track it holds.
      const auto isHome = [](const Ref<AITrainBehaviour>& train) {
        if (!train->AiTask->IsFinished()) return false;
        train->BeforeDespawn();
        train->Object().Destroy();
        return true;
      };
      // At most 9000 frames of 0.1 seconds, which is 15 minutes of train time; the loop ends
      // sooner when the last train is home.
      for (int frame = 0; frame < 9000 && !trains.empty(); ++frame) {
        Step(0.1);
        watch.Look(_root, 0.1f);
        std::erase_if(trains, isHome);
      }
      for (const auto& train : trains) {
        const engine::Vector3 place = train->MainPivot()->GetTransform().Position();
        // A train that has not started by now is no failure, but one that has set out and is not
        // home is reported with its place. Both are cleared away, so the next seed begins on empty
        // rails.
        if (train->CurrentState() != State::WaitingForStart) {
          ADD_FAILURE() << "stuck at " << place.x << ", " << place.z << " on its way to "
                        << train->Path->EndPoint().Name;
        }
        train->BeforeDespawn();
        train->Object().Destroy();
      }
      EXPECT_THAT(watch.Faults, IsEmpty());
    }
  }
  EXPECT_THAT(_log.Faults(), IsEmpty());
}

// Plays trains in a whole game. A test calls Begin first, because the other helpers work on the
// game that it remembers. Trains are looked up by id in the world, and a Ref to one turns null
// when the train is gone, which is how tests see that it has left.
class WorldTrainsTest : public GameTest {
 protected:
  static constexpr int Pinewood = 1;    // 30 seconds
  static constexpr int HerringBay = 2;  // 60 seconds
  static constexpr int LampOilWell = 21;

  /// By default no reward train is about.
  Game& Begin(std::string_view changes = R"({"daily_reward": {"AvailableFrom": "@10:00:00"}})") {
    // A second call replaces the remembered game. One test uses this to start anew in the middle
    // of its run.
    _game = &Play(changes);
    return *_game;
  }
  static WorldTrainsBehaviour& World() { return *WorldTrainsBehaviour::Instance; }
  static TrainManagerBehaviour& Station() { return *World().GetTrainManagerByRegionId(0); }
  // Null while the world knows no such train. Called afresh in each frame by the waiting code,
  // because a trip gets and loses its visible train as it goes on.
  static Ref<AITrainBehaviour> Shown(int id) {
    const Ref<AIWorldTrain> train = World().FindTrainById(id);
    return train ? train->TrainInstance()->GetComponent<AITrainBehaviour>() : nullptr;
  }
  /// No time passes while its vehicles are read from their files.
  AITrainBehaviour& Appear(int id) {
    // Being found is not enough: the main pivot has to exist and be active before a test may read
    // positions or tap on it. Up to 2000 frames of zero seconds are run, each with a real
    // millisecond for the files.
    for (int i = 0; i < 2000 && !(Shown(id) && Shown(id)->MainPivot() && Shown(id)->MainPivot()->IsActive()); ++i) {
      _game->Step(1, 0);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return *Shown(id);
  }
  void Until(const std::function<bool()>& condition) {
    // Throws when the limit is reached, so a test stops there and does not go on to use a train
    // that never came.
    if (!_game->StepUntil(condition, 900)) throw std::runtime_error("It never happened");
  }
  void Dispatch(int train, int destination) {
    _game->Presentation().ProcessCommand(
        DispatchTrainToDestinationInput{.TrainId = train, .DestinationId = destination});
  }
  void ShowRegion(int region) {
    const auto details = MakeShared<LocalMapInitParameters>();
    details->Region = region;
    _game->Presentation().ScreenManager->ShowScreen(ScreenEnum::LocalMap, details);
    // Waits for the kind of screen and not for the region, so going straight from one region's map
    // to another may end the wait at once.
    Until([&] { return _game->Presentation().ScreenManager->ActiveScreen() == ScreenEnum::LocalMap; });
  }
  /// A loaded train on a made-up trip that begins now.
  AITrainParameters Visitor(int id, double seconds) {
    AITrainParameters visitor;
    visitor.InstanceId = id;
    visitor.Definition = _game->Presentation().Definitions().Get<TrainDefinition>(4);
    const DateTime now = _game->Presentation().ServerTime();
    const auto session = MakeShared<TrainSessionData>();
    // TrainData gets this shared session, so a test can still change the route through the visitor
    // before it spawns the train.
    session->Route = {RouteType::Destination, Pinewood, now, now + TimeSpan::FromSeconds(seconds)};
    session->TrainLoad = {100, 1};
    visitor.TrainData = MakeShared<TrainData>(session, visitor.Definition);
    return visitor;
  }
  /// Train 1 comes back from a trip, with the camera on it.
  AITrainBehaviour& BringHome() {
    Dispatch(1, Pinewood);
    // One second more than the 30 of the trip to Pinewood, so the train is due at the station.
    _game->Skip(31);
    AITrainBehaviour& train = Appear(1);
    Until([&] { return train.IsArrived(); });
    Station().RegionCamera->StartFollowing(&train.MainPivot()->GetTransform());
    _game->Wait(3);
    return train;
  }

  Game* _game = nullptr;
};

TEST_F(WorldTrainsTest, ASlowerTrainEntersTheStationEarlier) {
  Game& game = Begin();
  // Of a trip of 60 seconds, a train at speed 50 needs the last 16 for its way in and one at 70
  // only the last 12, hence 44 and 48.
  for (const auto& [speed, enters] : {std::pair(50, 44), {70, 48}}) {
    AITrainParameters visitor = Visitor(-speed, 60);
    visitor.MaxMoveSpeed = static_cast<float>(speed);
    World().SpawnTrain(visitor);
    // Looks 0.2 seconds before the expected moment and, after a skip of 0.4, as long after it. The
    // train must be missing the first time and there the second.
    game.Skip(enters - 0.2);
    game.Step();
    EXPECT_FALSE(Shown(-speed));
    game.Skip(0.4);
    game.Step();
    ASSERT_TRUE(Shown(-speed));
    EXPECT_EQ(World().FindTrainById(-speed)->CurrentState(), Trip::StationArrival);
  }
}

// Else it would never get its marker.
TEST_F(WorldTrainsTest, NoTrainIsAtItsPlatformBeforeItsTripEnds) {
  Game& game = Begin();
  for (const int speed : {50, 60, 70}) {
    AITrainParameters visitor = Visitor(-speed, 20);
    visitor.MaxMoveSpeed = static_cast<float>(speed);
    visitor.CustomAssignment = Station().AiAssignmentsBehaviour[1];  // the nearest to the tunnel
    // Its time is up when the trip ends, so the train leaves without being unloaded.
    visitor.ExpirationTime = visitor.TrainData->GetArrivalTime();
    World().SpawnTrain(visitor);
    Until([&] { return Shown(-speed) && Shown(-speed)->IsArrived(); });
    // Seconds from the end of the trip to the halt at the platform. They must be positive, but a
    // wait of twelve or more would be too long.
    const double late = (game.Presentation().ServerTime() - visitor.ExpirationTime).TotalSeconds();
    EXPECT_THAT(late, testing::AllOf(testing::Gt(1), testing::Lt(12))) << speed;
    // The next speed uses the same platform, so this train has to be gone first.
    Until([&] { return !World().FindAnyTrainById(-speed); });
  }
}

TEST_F(WorldTrainsTest, ATapUnloadsAnArrivedTrainWhichThenLeaves) {
  Game& game = Begin();
  // Held as a Ref and not as a reference, because the last check asks whether the train has been
  // destroyed.
  const Ref<AITrainBehaviour> train = &BringHome();
  EXPECT_TRUE(train->Locomotive->Cargo->IsActive());
  game.Shot("train-at-platform");
  const Ref<TrainUnloadMarkerBehaviour> marker = game.Find<TrainUnloadMarkerBehaviour>();
  game.Tap(*marker->Object().Find("Icon"));
  game.Wait(1.5);
  EXPECT_FALSE(game.Find<TrainUnloadMarkerBehaviour>());
  EXPECT_FALSE(train->Locomotive->Cargo->IsActive());
  EXPECT_EQ(train->CurrentState(), State::Waiting);
  EXPECT_FALSE(Station().RegionCamera->IsFollowing()) << "the view would leave the station with it";
  // Times(1): one tap must not send the command twice.
  EXPECT_THAT(SentCommands(), Contains(R"(Train:Unload {"TrainId":1})").Times(1));
  Until([&] { return !World().FindAnyTrainById(1); });
  EXPECT_FALSE(train);
}

TEST_F(WorldTrainsTest, WhileTheCardOfAHouseIsOpenTrainsTakeNoTaps) {
  Game& game = Begin();
  BringHome();
  const Ref<AIWorldTrain> train = World().FindTrainById(1);
  CityManager& city = *game.Presentation().CityManager;
  ASSERT_TRUE(
      city.TryOpenBuildingPanelForExistingBuilding(city.BuildingsManagerBehaviour->GetCityBuildingTransform(1), 1));
  // Calls the click handler itself, so nothing on the screen can catch the tap first. The answer
  // is whether an unload command went out within two frames.
  const auto tap = [&] {
    train->OnTrainClick();
    game.Step(2);
    return !SentCommands("Train:Unload").empty();
  };
  EXPECT_FALSE(tap());
  city.CloseBuildingPanel();
  EXPECT_TRUE(tap());
}

// They are sent faster than the line takes them.
TEST_F(WorldTrainsTest, OnTheMapNoTrainSetsOutOnATripThatIsOver) {
  Game& game = Begin(R"({"warehouse": {"Level": 10, "Articles": []}})");
  ShowRegion(1);
  const SceneObject& line = World().GetTrainManagerByRegionId(1)->Object();
  // The time at which a train was first seen on the line, by object name. It becomes -1 once the
  // train has set out, so each one counts once.
  std::map<std::string, double> sentAt;
  std::vector<double> delays;
  for (int frame = 0; frame < 6 * 330; ++frame) {
    // Every 330 frames, which are 33 seconds, three trains are unloaded and sent to Pinewood
    // again, six times over. The first round unloads before any trip has been made.
    for (int id = 1; frame % 330 == 0 && id <= 3; ++id) {
      game.Presentation().ProcessCommand(UnloadTrainInput{.TrainId = id});
      Dispatch(id, Pinewood);
    }
    game.Step(1, 0.1);
    for (const auto& train : line.GetComponentsInChildren<AITrainBehaviour>()) {
      // try_emplace keeps the first time. A train seen at frame 330 is noted with 33.0, and if it
      // sets out at frame 350 the delay is 2 seconds.
      double& sent = sentAt.try_emplace(train->Object().Name, frame / 10.0).first->second;
      if (train->HasSetOut() && sent >= 0) delays.push_back(frame / 10.0 - std::exchange(sent, -1));
    }
  }
  // A trip lasts 30 seconds, so a longer delay than about that would show a train leaving when it
  // should already be back. The maximum needs at least one train that set out.
  EXPECT_LT(std::ranges::max(delays), 31);
}

TEST_F(WorldTrainsTest, ATrainThatIsLeftStandingIsInNobodysWay) {
  std::string fleet;
  for (int id = 1; id <= 7; ++id) {
    // Doubled braces become single ones in fmt. Every train left five minutes ago and came back 30
    // seconds later, so the whole fleet wants to enter the station at once.
    fleet +=
        fmt::format(R"({}{{"InstanceId": {}, "DefinitionId": {}, "Level": 1, "TrainLoad": {{"Id": 100, "Amount": 1}},
      "Route": {{"RouteType": "Destination", "DefinitionId": 1, "DepartureTime": "@-00:05:00", "ArrivalTime": "@-00:04:30"}}}})",
                    id == 1 ? "" : ",", id, id);
  }
  Begin(R"({"player": {"PlayerLevel": 8}, "trains": [)" + fleet + "]}");
  std::set<int> unloaded;
  EXPECT_TRUE(_game->StepUntil(
      [&] {
        for (int id = 2; id <= 7; ++id) {
          const Ref<AITrainBehaviour> train = Shown(id);
          // The insert comes last, so an id is marked only when its train stands at its stop. From
          // then on it is skipped, and each train is unloaded once.
          if (!train || !train->IsArrivedToNextStop() || !unloaded.insert(id).second) continue;
          _game->Presentation().ProcessCommand(UnloadTrainInput{.TrainId = id});
        }
        return unloaded.size() == 6;
      },
      1500))
      << unloaded.size();
  // Train 1 was never unloaded and must still stand there, while the six others have all found a
  // way in.
  EXPECT_TRUE(Shown(1)->IsArrivedToNextStop());
}

TEST_F(WorldTrainsTest, AFullWarehouseLeavesTheTrainLoaded) {
  Game& game = Begin(R"({"warehouse": {"Articles": [{"Id": 100, "Amount": 100000}]}})");
  AITrainBehaviour& train = BringHome();
  // The warning is recognised by a growing number of texts, whatever it says.
  const std::size_t texts = game.Texts("Canvas").size();
  game.Tap(*train.Object().Find("LastTruck"));
  game.Wait(0.2);
  EXPECT_GT(game.Texts("Canvas").size(), texts) << "a warning shows";
  EXPECT_THAT(SentCommands(), Not(Contains(HasSubstr("Train:Unload"))));
  EXPECT_TRUE(train.IsArrived());
}

TEST_F(WorldTrainsTest, ATrainRunsToItsDestinationOnTheMapAndComesBackLoaded) {
  Game& game = Begin();
  ShowRegion(1);
  Dispatch(1, Pinewood);
  const Ref<AITrainBehaviour> train = &Appear(1);
  // The hall lies around x = 0 on the map, so a train that has just appeared must be close to it.
  EXPECT_LT(std::abs(train->MainPivot()->GetTransform().Position().x), 40) << "it is in the train hall";
  EXPECT_FALSE(train->Locomotive->Cargo->IsActive());
  game.Wait(3);
  game.Shot("train-on-map");
  game.Tap(*train->MainPivot());
  game.Step(2);
  EXPECT_TRUE(World().GetTrainManagerByRegionId(1)->RegionCamera->IsFollowing());
  Until([&] { return train->CurrentState() == State::Waiting; });
  EXPECT_EQ(train->Path->EndPoint().Name, "PinewoodHalt");
  EXPECT_TRUE(train->Locomotive->Cargo->IsActive());
  game.Shot("train-at-pinewood");
  // The train on the map is gone, but its trip is not: the world still holds it, now on its way
  // into the station.
  Until([&] { return !train; });
  EXPECT_EQ(World().FindAnyTrainById(1)->CurrentState(), Trip::StationArrival);
}

TEST_F(WorldTrainsTest, ATrainFromAJobShowsItsContractorAtThePlatformAndLeavesByItself) {
  Game& game = Begin();
  Until([&] { return static_cast<bool>(game.Get<IJobModel>()->GetJobByJobLocationId(1)); });
  game.Presentation().ProcessCommand(DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = 1});
  const DateTime arrival = game.Get<ITrainModel>()->GetById(1)->GetArrivalTime();
  // Eleven seconds before the arrival the train should already be on its way in, since the
  // approach starts ahead of the trip's end.
  game.Skip((arrival - game.Presentation().ServerTime()).TotalSeconds() - 11);
  const Ref<AITrainBehaviour> train = &Appear(1);
  EXPECT_FALSE(train->Locomotive->Cargo->IsActive());
  Until([&] { return static_cast<bool>(game.Find<TrainFromJobMarkerBehaviour>()); });
  game.Wait(1);
  game.Shot("train-from-job");
  // No unload command is sent, so the train has to leave by itself and take its marker along.
  Until([&] { return !train; });
  game.Wait(1);
  EXPECT_FALSE(game.Find<TrainFromJobMarkerBehaviour>());
}

TEST_F(WorldTrainsTest, ItIsNightOnTheLanternIslesAndNowhereElse) {
  Game& game = Begin(R"({"player": {"PlayerLevel": 6}})");
  game.Presentation().ProcessCommand(ActivateEventCommandInput{1});
  ShowRegion(3);
  AITrainParameters visitor = Visitor(-1, 300);
  // The route is changed first, because the target of the trip is looked up from it in the next
  // line.
  visitor.TrainData->Session->Route.DefinitionId = LampOilWell;
  visitor.TripTarget = game.Get<ILocationModel>()->GetTripTargetByRoute(visitor.TrainData->Route());
  World().SpawnTrain(visitor);
  const AITrainBehaviour& train = Appear(-1);
  game.Wait(3);
  EXPECT_TRUE(train.Object().Find("Night")->IsActive());
  EXPECT_TRUE(game.Shows("Night/Moonlight"));
  EXPECT_FALSE(game.Shows("Looks/Evening"));
  game.Presentation().PopupManager->CloseAll();
  game.Wait(1);
  game.Shot("night");

  game.Presentation().ScreenManager->ShowScreen(ScreenEnum::Station);
  // No frame is run after the change of screen: the night has to end with it.
  EXPECT_FALSE(game.Shows("Night/Moonlight"));
  EXPECT_TRUE(game.Shows("Looks/Evening")) << "the festival's own look is back";
}

TEST_F(WorldTrainsTest, AfterARestartTrainsAreWhereTheClockSays) {
  Begin(R"({"trains": [
    {"InstanceId": 1, "DefinitionId": 1, "Level": 1, "TrainLoad": {"Id": 100, "Amount": 5},
     "Route": {"RouteType": "Destination", "DefinitionId": 1, "DepartureTime": "@-00:05:00", "ArrivalTime": "@-00:04:30"}},
    {"InstanceId": 2, "DefinitionId": 2, "Level": 1, "TrainLoad": {"Id": 101, "Amount": 5},
     "Route": {"RouteType": "Destination", "DefinitionId": 2, "DepartureTime": "@-00:05:00", "ArrivalTime": "@00:05:00"}}]})");
  AITrainBehaviour& waiting = Appear(1);
  // Appear lets no time pass, so this distance comes from placing the train by its times and not
  // from a run through the station.
  EXPECT_LT(waiting.NextStopFromPathStart - waiting.DistanceFromPathStart(), 140);
  EXPECT_FALSE(Shown(2));

  ShowRegion(1);
  // Half of its ten minutes are over. It does not belong at the station yet, but on the map it
  // must already be clear of its starting point.
  AITrainBehaviour& running = Appear(2);
  EXPECT_EQ(running.Path->EndPoint().Name, "HerringBayHalt");
  EXPECT_GT(running.DistanceFromPathStart(), LocomotiveLength);
}

TEST_F(WorldTrainsTest, AtASplitEachTrainTakesTheNextFreePlatformOrWaits) {
  Game& game = Begin();
  game.Object("Ships").SetActive(false);  // they sweep the station's reservations, which its own routes do not use
  const auto& tracks = Station().AiAssignmentsBehaviour;
  SceneObject& split = SceneObject::New("Split", &Station().Object());
  split.GetTransform().SetPosition({-460, 0, -114});
  // A route made by hand: trains come in on one track, may wait at the split point and then go on
  // to one of three stops. Spawn and stop points are borrowed from the station's own tracks.
  auto& route = split.AddComponent<AIAssignmentBehaviour>();
  route.ArrivalDeparture = AIAssignmentBehaviour::ArrivalDepartureType::Arrival;
  route.SpawnPoint = tracks[2]->SpawnPoint;
  route.SplitPoint = &split.AddComponent<AIAssignmentPointBehaviour>();
  route.StopPoints = {tracks[4]->StopPoints[0], tracks[2]->StopPoints[0], tracks[3]->StopPoints[0]};
  // The first stop is closed to a player below level 2, so the search has to pass over it and
  // begin with the second.
  route.StopPoints[0]->AvailableFromPlayerLevel = 2;
  route.DespawnPoint = tracks[2]->DespawnPoint;
  for (const int id : {-1, -2, -3}) {
    AITrainParameters visitor = Visitor(id, 0);
    visitor.CustomAssignment = &route;
    // Train -2 leaves after one hour and the others after two, so it is known which platform
    // becomes free first.
    visitor.ExpirationTime = game.Presentation().ServerTime() + TimeSpan::FromHours(id == -2 ? 1 : 2);
    World().SpawnTrain(visitor);
    Appear(id);
    // The next train is sent when this one is well under way, so they reach the split in the order
    // of the loop.
    Until([&] { return Shown(id)->DistanceFromPathStart() > 300; });
  }
  const auto endsAt = [](int id) { return Shown(id)->Path->EndPoint().Name; };
  Until([&] { return Shown(-3)->IsArrived(); });
  game.Step(3);
  // Two trains have the two open platforms, and the third ends at the split point itself.
  EXPECT_THAT((std::vector{endsAt(-1), endsAt(-2), endsAt(-3)}), ElementsAre("Track1", "Track2", route.Split()->Name));
  EXPECT_FALSE(World().IsAssignmentFree(route));

  // After the hour train -2 leaves Track2, and the waiting train must be given a path there
  // without a new command.
  game.Skip(3600);
  Until([&] { return endsAt(-3) == "Track2"; });
}

TEST_F(WorldTrainsTest, TheFleetSpreadsOverThePlatformsThatAreOpenToIt) {
  Begin(R"({"player": {"PlayerLevel": 8}})");
  std::vector<std::string> given;
  for (int i = 0; i < 5; ++i) {
    const auto assignment = Station().FindAIAssignment(TrainManagerBehaviour::Direction::Arrival);
    given.push_back(assignment->Object().Name);
    // Counted by hand, as no train is sent. Each search picks a platform used less than the
    // others, so the fifth comes back to the first.
    ++assignment->UsedCount;
  }
  EXPECT_THAT(given, ElementsAre("PortTrack", "Track1", "Track2", "Track3", "PortTrack"));
  NavigationManagerBehaviour& navigation = *Station().NavigationManagerReadOnly();
  for (const auto& [from, to] : {std::pair("I", "J"), {"J", "K"}, {"Track1Exit", "East"}}) {
    EXPECT_TRUE(navigation.Pathfinder().FindPath(from, to)) << from;
  }
}

TEST_F(WorldTrainsTest, TheStationShowsOnlyTheTracksThatItsLevelOpens) {
  Game& game = Begin(R"({"player": {"PlayerLevel": 8}})");
  EXPECT_TRUE(game.Shows("ThirdTrack"));
  EXPECT_FALSE(game.Shows("FourthTrack"));
}

// Eight trains are sent again and again while the player goes to and fro, and once starts the game anew.
TEST_F(WorldTrainsTest, ABusyFleetNeverJamsTouchesOrJumps) {
  std::string fleet;
  for (int id = 1; id <= 8; ++id) {
    fleet += fmt::format(R"({}{{"InstanceId": {}, "DefinitionId": {}, "Level": 1}})", id == 1 ? "" : ",", id, id);
  }
  Begin(
      R"({"player": {"PlayerLevel": 30}, "dispatcher": {"PermanentLevel": 6}, "warehouse": {"Level": 10, "Articles": []},
    "trains": [)" +
      fleet + "]}");
  engine::Random::Seed(1);
  TrafficWatch watch;
  // Runs in frames of 0.1 seconds and has the watch look after each. World is asked for every
  // time, because the game begun anew further down has a world of its own.
  const auto play = [&](int seconds) {
    for (int frame = 0; frame < seconds * 10; ++frame) {
      _game->Step(1, 0.1);
      watch.Look(World().Object(), 0.1f);
    }
  };
  const auto sendAll = [&] {
    for (int id = 1; id <= 8; ++id) Dispatch(id, id % 2 == 0 ? Pinewood : HerringBay);
  };
  std::set<int> unloaded;
  const auto unloadAll = [&] {
    // Looks every 4 seconds for up to 200, so trains are unloaded one by one as they reach their
    // platforms and not all at once.
    for (int second = 0; second < 200 && unloaded.size() < 8; second += 4) {
      play(4);
      for (int id = 1; id <= 8; ++id) {
        const Ref<AITrainBehaviour> train = Shown(id);
        if (!train || !train->IsArrivedToNextStop() || !unloaded.insert(id).second) continue;
        _game->Presentation().ProcessCommand(UnloadTrainInput{.TrainId = id});
      }
    }
    // All eight must have been unloaded. The exchange also empties the set for the second round.
    EXPECT_THAT(std::exchange(unloaded, {}), testing::SizeIs(8));
  };

  ShowRegion(1);
  sendAll();
  // Leaves the map in the middle of the trips, so trains are dropped and placed again each time
  // the player goes from one screen to another.
  play(14);
  _game->Presentation().PopupManager->CloseAll();
  _game->Shot("busy-map");
  _game->Presentation().ScreenManager->ShowScreen(ScreenEnum::Station);
  play(5);
  ShowRegion(2);
  play(5);
  ShowRegion(1);
  play(20);
  EXPECT_THAT(World().GetTrainManagerByRegionId(1)->Object().GetComponentsInChildren<AITrainLocomotiveBehaviour>(),
              Not(IsEmpty()));
  _game->Presentation().ScreenManager->ShowScreen(ScreenEnum::Station);
  play(40);
  _game->Shot("busy-station");
  unloadAll();

  sendAll();
  SentCommands();
  // Longer than both trips, of 30 and 60 seconds, so after the new start all eight trains are due
  // at the station together.
  _game->Skip(70);
  Begin();
  play(3);
  _game->Presentation().PopupManager->CloseAll();
  _game->Shot("busy-restart");
  unloadAll();
  EXPECT_THAT(watch.Faults, IsEmpty());
}

TEST_F(WorldTrainsTest, ATrainThatIsSentAgainAtOnceFreesItsPlatform) {
  Game& game = Begin();
  Dispatch(1, Pinewood);
  game.Skip(31);
  const Ref<AITrainBehaviour> arriving = &Appear(1);
  // The train is unloaded and sent off while it is still arriving. Its visible train belongs to
  // the old trip and has to leave the platform all the same.
  game.Presentation().ProcessCommand(UnloadTrainInput{.TrainId = 1});
  Dispatch(1, HerringBay);
  EXPECT_TRUE(game.StepUntil([&] { return !arriving; }, 600));
}

TEST_F(WorldTrainsTest, ATrainThatIsSentAgainInTheFrameOfItsArrivalStillComesHome) {
  Game& game = Begin();
  Until([&] { return static_cast<bool>(game.Get<IJobModel>()->GetJobByJobLocationId(1)); });
  game.Presentation().ProcessCommand(DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = 1});
  game.Wait(2);
  // Keeps hold of the trip itself, because after the next dispatch a search for id 1 may find the
  // new one.
  const Ref<AIWorldTrain> lastTrip = World().FindAnyTrainById(1);
  // No frame lies between the end of the trip and the next dispatch, so the world sees both
  // changes at once. The old trip must still run its course into the station and then vanish.
  game.Presentation().ProcessCommand(SpeedUpTrainInput{1});
  Dispatch(1, Pinewood);
  game.Wait(1);
  EXPECT_EQ(lastTrip->CurrentState(), Trip::StationArrival) << "the new trip would be shown twice";
  EXPECT_TRUE(game.StepUntil([&] { return !lastTrip; }, 900));
}

TEST_F(WorldTrainsTest, AWhistleTrainRunsThroughLoaded) {
  Begin();
  const auto track = Station().AiAssignmentsBehaviour[2];
  World().SpawnWhistleTrain(track, {7});
  const Ref<AITrainBehaviour> train = &Appear(0);
  EXPECT_TRUE(train->Locomotive->Cargo->IsActive());
  // The track counts as taken for as long as the train runs through, though it stops for nobody,
  // and is free again once it has gone.
  EXPECT_FALSE(World().IsAssignmentFree(*track));
  EXPECT_TRUE(_game->StepUntil([&] { return !train; }, 160));
  EXPECT_TRUE(World().IsAssignmentFree(*track));
}

TEST_F(WorldTrainsTest, EveryVehicleAndPlaceOfTheGameDataIsThere) {
  Game& game = Begin();
  const Definitions& data = game.Presentation().Definitions();
  std::vector<std::string> keys;
  for (const auto& train : data.Get<TrainDefinition>())
    keys.push_back(TrainAsyncLoader::LocomotiveKey(train->AssetName));
  for (const auto& wagon : data.Get<WagonDefinition>()) keys.push_back(TrainAsyncLoader::WagonKey(wagon->AssetName));
  for (int i = 0; const std::string& key : keys) {
    const engine::AssetHandle made = engine::Engine::Get().GetAssets().Instantiate(key);
    Until([&] { return made->IsDone(); });
    // Ends the test at the first missing vehicle, since the lines after it need the object.
    ASSERT_FALSE(made->IsFailed()) << key;
    const auto vehicle = made->Get<AITrainVehicleBehaviour>();
    EXPECT_TRUE(vehicle->MainPivot()->GetComponent<engine::MeshFilter>()->Mesh) << key;
    // Lays the vehicles out in rows of four for one picture. The sixth, with i = 5, goes to x =
    // -100 + 64 = -36 and z = -64 - 22 = -86.
    vehicle->GetTransform().SetPosition({-100 + i % 4 * 64, 0, -64 - i / 4 * 22});
    vehicle->GetTransform().SetEulerAngles({0, 90, 0});
    ++i;
  }
  game.Wait(1);
  game.Shot("vehicles");

  // Works for destinations and job locations alike, as both have a region and a location id. At
  // least one route in the region's template must lead to the place, or trains sent there would
  // have no way to go.
  const auto expectRoute = [](const auto& place) {
    const auto rails = engine::Engine::Get().GetResources().Load<SceneObject>(
        fmt::format("templates/rails/Region_{}", place->RegionId));
    const auto routes = rails->template GetComponentsInChildren<AIAssignmentBehaviour>(true);
    EXPECT_TRUE(std::ranges::any_of(routes, [&](auto route) { return route->LocationId == place->LocationId; }))
        << place->LocationId;
  };
  std::ranges::for_each(data.Get<DestinationDefinition>(), expectRoute);
  std::ranges::for_each(data.Get<JobLocationDefinition>(), expectRoute);
}

}  // namespace
