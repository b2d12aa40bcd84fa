/*
 * Plays a game and checks how scenery moves and changes in it: camera tours, delayed and repeated
 * animations, buildings, roads, quest stages, signals and barriers. A test usually puts a
 * component on a new scene object, fills in its fields, starts it and lets time pass with Step,
 * Wait or Skip. It then reads the result from transforms or from the stage that is shown. The game
 * and its presentation context are shared by the helpers and are set up anew for each test.
 */
#include "app/effects/MarkerManager.h"
#include "app/screens/InputManager.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Image.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "model/competitions/CompetitionModel.h"
#include "model/definitions/CityBuildingParcelsUnlockDefinition.h"
#include "model/definitions/Definitions.h"
#include "support/game/GameTest.h"
#include "ui/framework/animation/ColorInterpolationBehaviour.h"
#include "ui/framework/animation/Fader.h"
#include "ui/framework/animation/SimpleRotator.h"
#include "ui/framework/game/screens/StationUIScreenBehaviour.h"
#include "ui/framework/game/screens/WelcomePopupBehaviour.h"
#include "world/animation/AnimationControllerBehaviour.h"
#include "world/animation/CityBuildingProceduralAnimationBehaviour.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicCamera.h"
#include "world/camera/CinematicPoint.h"
#include "world/city/CityRoadsManagers.h"
#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/localmap/scenery/MeshSwitcherQuestBehaviour.h"
#include "world/localmap/scenery/RegionAnimationHandler.h"
#include "world/station/AnimatedBuildings.h"
#include "world/trains/AITrainVehicleBehaviour.h"
#include "world/turntable/TurntablePartsWagonPrefabBehaviour.h"

namespace {

using engine::SceneObject;
using engine::Vector3;

class SceneryTest : public GameTest {
 protected:
  template <class T>
  static T& Make() {
    return SceneObject::New("Scenery").AddComponent<T>();
  }
  static MeshSwitcherBehaviour& Stages(int count) {
    auto& stages = Make<MeshSwitcherBehaviour>();
    for (int i = 0; i < count; ++i) stages.Meshes.emplace_back(&SceneObject::New("Stage", &stages.Object()));
    stages.SelectMesh(0);
    return stages;
  }
  // Gives the index of the first active stage, or the number of stages when none is active. It
  // asks for the stage's own flag, so the answer also holds while the parent is hidden.
  static int Shown(const MeshSwitcherBehaviour& stages) {
    const auto isShown = [](const auto& stage) { return stage->IsActiveSelf(); };
    return static_cast<int>(std::ranges::find_if(stages.Meshes, isShown) - stages.Meshes.begin());
  }
  // Two stages, with the first one shown, make Play(1) a change and Play(0) none. The pause leaves
  // a second in which a test can look at the camera.
  static CinematicPoint& Point(Vector3 place) {
    auto& point = Make<CinematicPoint>();
    point.GetTransform().SetPosition(place);
    point.MeshSwitcher = &Stages(2);
    point.PauseForSeconds = 1;
    return point;
  }
  /// Turns its object from 0 to 80 degrees in 0.8 seconds.
  static engine::Ref<engine::AnimationClip> Clip() {
    return engine::Engine::Get().GetResources().Load<engine::AnimationClip>("clips/map/BarrierUp");
  }
  static float Angle(const engine::Component& part) { return part.GetTransform().LocalEulerAngles().z; }

  // Must stay above _context, which is initialised from it.
  Game& _game = Play();
  PresentationContext& _context = _game.Presentation();
};

TEST_F(SceneryTest, TheCameraToursWhatHasChangedInTurnAndIsHandedBack) {
  const auto camera = _game.Find<CameraBehaviour>();
  CinematicPoint& first = Point({100, 0, 0});
  CinematicPoint& second = Point({-100, 0, 50});
  first.Play(0, true);
  _game.Step(2);
  EXPECT_FALSE(CinematicCamera::IsPlaying()) << "nothing would change";

  first.Play(1, true);
  second.Play(1, true);
  // Asking for a stage does not show it yet; it changes during the camera's visit. The second
  // point therefore still shows its old stage while the camera rests at the first.
  EXPECT_EQ(Shown(*first.MeshSwitcher), 0);
  _game.StepUntil([&] { return Shown(*first.MeshSwitcher) == 1; });
  _game.Wait(0.6);
  EXPECT_NEAR(glm::distance(camera->GetTransform().Position(), first.Focus()), first.CameraDistance, 1);
  EXPECT_EQ(Shown(*second.MeshSwitcher), 0);
  EXPECT_FALSE(_context.InputManager->IsCameraMovable());

  _game.Wait(3);
  EXPECT_EQ(Shown(*second.MeshSwitcher), 1);
  EXPECT_TRUE(_context.InputManager->IsCameraMovable());
  EXPECT_FALSE(camera->IsCustomTransformEnabled());
}

TEST_F(SceneryTest, ATourThatLosesItsCameraEndsAndLeavesNothingUnchanged) {
  CinematicPoint& last = Point({-100, 0, 50});
  Point({100, 0, 0}).Play(1, true);
  last.Play(1, true);
  _game.Step(3);
  // Another screen takes the camera three steps into the tour. The point still waiting for its
  // turn must change its stage all the same.
  _context.ScreenManager->ShowScreen(ScreenEnum::Turntable);
  _game.Wait(2.5);
  EXPECT_FALSE(CinematicCamera::IsPlaying());
  EXPECT_TRUE(_context.MarkerManager->IsActive());
  EXPECT_EQ(Shown(*last.MeshSwitcher), 1);
}

TEST_F(SceneryTest, APopupThatClosesDuringATourLeavesThePanelsToItsEnd) {
  const auto panel = _game.Find<StationUIScreenBehaviour>()->DefaultPanel;
  Point({100, 0, 0}).Play(1, true);
  ASSERT_TRUE(_game.StepUntil([] { return CinematicCamera::IsPlaying(); }, 50));
  _context.PopupManager->Open<WelcomePopupBehaviour>()->OnClosePopup();
  // Closing a popup would normally bring the panel back, but the tour still needs it hidden.
  EXPECT_FALSE(Fader::IsShown(*panel));
  ASSERT_TRUE(_game.StepUntil([] { return !CinematicCamera::IsPlaying(); }, 200));
  EXPECT_TRUE(Fader::IsShown(*panel));
}

TEST_F(SceneryTest, SpeedShortensADelayThatRunsAndStopEndsIt) {
  auto& player = Make<engine::ClipPlayer>();
  auto& controller = Make<AnimationControllerBehaviour>();
  controller.AnimationEvents.push_back({&player, Clip(), 2, true, {}});
  controller.Play();
  _game.Wait(0.5);
  // The whole delay shrinks from 2 seconds to 1, and the 0.5 already waited still count. That
  // leaves 0.5 of delay and 0.4 for the 0.8 second clip at double speed, so 0.9 in all, within the
  // 1.1 waited below.
  controller.SetSpeedMultiplier(2);
  EXPECT_EQ(controller.LongestAnimationDelay(), 1);
  EXPECT_EQ(Angle(player), 0);
  _game.Wait(1.1);
  EXPECT_NEAR(Angle(player), 80, 0.1);

  controller.Play();
  EXPECT_EQ(Angle(player), 0);
  EXPECT_TRUE(controller.IsPlaying());
  controller.Stop();
  EXPECT_FALSE(controller.IsPlaying());
}

TEST_F(SceneryTest, ABuildingHopsAndLandsExactly) {
  auto& hop = Make<CityBuildingProceduralAnimationBehaviour>();
  hop.AnimatedRoot = &SceneObject::New("Building").GetTransform();
  // The hop takes a second: after half of it the building is halfway, at x = 20, and 5 units up.
  hop.Play({40, 0, 0}, engine::FromEuler({0, 90, 0}));
  _game.Wait(0.5);
  EXPECT_LT(glm::distance(hop.AnimatedRoot->Position(), {20, 5, 0}), 0.01);
  _game.Wait(0.6);
  EXPECT_TRUE(hop.IsFinished());
  EXPECT_EQ(hop.AnimatedRoot->Position(), Vector3(40, 0, 0));
  EXPECT_NEAR(hop.AnimatedRoot->EulerAngles().y, 90, 0.01);

  SceneObject& station = SceneObject::New("Station");
  // Only the object with the behaviour goes under the station; the building it moves does not.
  // Hiding the station therefore stops the hop, and the building must be put at its target at once
  // rather than stay in the air.
  hop.Object().SetParent(&station);
  hop.Play({0, 0, 0}, engine::FromEuler({0, 0, 0}));
  _game.Wait(0.5);
  station.SetActive(false);
  EXPECT_EQ(hop.AnimatedRoot->Position(), Vector3(0)) << "hidden on the way";
  hop.Play({0, 0, 40}, engine::FromEuler({0, 0, 0}));
  EXPECT_EQ(hop.AnimatedRoot->Position(), Vector3(0, 0, 40)) << "moved while hidden";
}

TEST_F(SceneryTest, AnEventsBuildingWorksFromTheStartOfItsCompetition) {
  SceneObject& building =
      engine::Instantiate(*engine::Engine::Get().GetResources().Load<SceneObject>("templates/station/Factory"));
  const auto session = MakeShared<CompetitionSessionData>();
  session->StartsAt = _context.ServerTime().AddSeconds(60);
  building.AddComponent<AnimatedEventBuildingBehaviour>().Init(MakeShared<CompetitionData>(session, nullptr));
  const auto isAtWork = [&] { return building.Find("Smoke")->IsActive(); };
  _game.Wait(2);
  EXPECT_FALSE(isAtWork());
  // Moves the clock past the start, which was set 60 seconds ahead; the building then has 200
  // steps to notice.
  _game.Skip(60);
  EXPECT_TRUE(_game.StepUntil(isAtWork, 200));
}

TEST_F(SceneryTest, ThingsTurnDropAndChangeTheirColour) {
  auto& rotator = Make<SimpleRotator>();
  rotator.Eulers = {0, 0, 30};
  auto& wagon = Make<TurntablePartsWagonPrefabBehaviour>();
  wagon.DropAnimationController = &Make<AnimationControllerBehaviour>();
  auto& part = Make<engine::ClipPlayer>();
  wagon.DropAnimationController->AnimationEvents.push_back({&part, Clip()});
  wagon.Play();
  auto& colour = Make<ColorInterpolationBehaviour>();
  colour.GraphicToColorize = &SceneObject::New("Lamp").AddComponent<engine::Image>();
  colour.ColorFrom = {1, 0, 0, 1};
  colour.ColorTo = {0, 0, 1, 1};
  colour.StartTransition();
  // One second is enough for each: the rotator turns by 30 degrees, the clip needs 0.8 seconds,
  // and the colour goes from red to blue. Blue minus red minus green is -1 at the start and
  // reaches 1 only for pure blue.
  _game.Wait(1);
  EXPECT_NEAR(Angle(rotator), 30, 2);
  EXPECT_NEAR(Angle(part), 80, 0.1);
  const engine::Color shown = colour.GraphicToColorize->Color;
  EXPECT_NEAR(shown.B - shown.R - shown.G, 1, 0.01);
}

TEST_F(SceneryTest, WhatDrivesAboutNeverTurnsOnTheSpot) {
  for (const char* road : {"map/BayRoad", "map/MarketRoad", "map/HillRoad", "map/Ferry"}) {
    const auto clip = engine::Engine::Get().GetResources().Load<engine::AnimationClip>(std::string("clips/") + road);
    const auto at = [&](std::string_view field, float time) {
      const auto found = std::ranges::find(clip->Curves, field, &engine::ClipCurve::Field);
      // Wraps the time, so the last sample is compared with the beginning of the clip and the seam
      // of the loop is checked too.
      return found->Evaluate(std::fmod(time, clip->Length));
    };
    float most = 0;
    for (float time = 0; time < clip->Length; time += 0.1f) {
      const float turn = at("Transform.Rotation.y", time + 0.1f) - at("Transform.Rotation.y", time);
      const float leap = std::hypot(at("Transform.Position.x", time + 0.1f) - at("Transform.Position.x", time),
                                    at("Transform.Position.z", time + 0.1f) - at("Transform.Position.z", time));
      // The remainder takes the short way round: from 355 to 5 degrees the difference is -350,
      // which counts as 10. A leap is weighted by 3, so the limit of 9 also allows just under 3
      // units per sample.
      most = std::max({most, std::abs(std::remainder(turn, 360.0f)), leap * 3});
    }
    EXPECT_LT(most, 9) << road << ": degrees, or thirds of a unit, in a tenth of a second";
  }
}

TEST_F(SceneryTest, RoadsGrowWithTheLevel) {
  MeshSwitcherBehaviour& roads = Stages(6);
  // Starts from the last stage, so that Init has to choose one itself instead of finding the first
  // already shown.
  roads.SelectMesh(5);
  Make<CityRoadsManagerBehaviour>().Init({&roads});
  EXPECT_EQ(Shown(roads), _context.Definitions().GetCityBuildingsSlotsByPlayerLevel(1)->Visuals);
}

TEST_F(SceneryTest, QuestSceneryShowsTheLastMilestoneReached) {
  MeshSwitcherBehaviour& stages = Stages(5);
  // The object stays hidden until the behaviour has all its fields, so that it first becomes
  // active with its quest and stages known.
  stages.Object().SetActive(false);
  auto& scenery = stages.Object().AddComponent<MeshSwitcherQuestBehaviour>();
  scenery.RegionId = 1;
  scenery.QuestType = RegionQuestType::FactoryJob;
  scenery.JobLocationId = 9;
  scenery.MeshPerMilestone = stages.Meshes;
  stages.Object().SetActive(true);
  // Announces a claim and returns the stage shown right after it. Progress 4 keeps stage 0, 5 and
  // 9 give 1, and 10 gives 2. Even 99 gives only 3, although there are five stages.
  const auto claim = [&](std::int32_t jobLocationId, std::int32_t progress) {
    _context.EventAggregator()->Trigger(
        RegionModel::OnRegionClaimed{{{}, {1, RegionQuestType::FactoryJob, jobLocationId}, 1, progress}});
    return Shown(stages);
  };
  EXPECT_EQ(claim(8, 10), 0) << "another quest";
  for (const auto& [progress, stage] : {std::pair(4, 0), {5, 1}, {9, 1}, {10, 2}, {99, 3}})
    EXPECT_EQ(claim(9, progress), stage);

  scenery.RequiresInteraction = true;
  EXPECT_EQ(claim(9, 5), 1);
  const Shared<RegionQuestData> quest = _game.Get<IRegionModel>()->GetQuestById({1, RegionQuestType::FactoryJob, 9});
  // Progress is 10 both times and only the claimed milestone differs. With none claimed the
  // scenery stays at stage 1 and the marker asks for the claim; with two claimed it shows stage 2
  // and no marker. Hiding and showing the object stands for leaving the region and coming back.
  for (const auto& [milestone, stage] : {std::pair(0, 1), {2, 2}}) {
    quest->Session->Progress = 10;
    quest->Session->Milestone = milestone;
    stages.Object().SetActive(false);
    stages.Object().SetActive(true);
    _game.Step();
    EXPECT_EQ(Shown(stages), stage) << "back in the region, only claims are caught up with";
    EXPECT_EQ(_game.Shows("ProgressionMarker"), stage == 1);
  }
}

TEST_F(SceneryTest, ThePennantOfAQuestOpensTheLogWhereWhatIsDueWaitsToBeClaimed) {
  constexpr std::int32_t Lighthouse = 6;
  const Shared<RegionQuestData> quest = _game.Get<IRegionModel>()->GetQuestById({1, RegionQuestType::StoryJob, 1});
  quest->Session->Progress = quest->MilestoneDefinitions.front()->Progress;
  _context.ScreenNavigatorManager->NavigateToLocation(Lighthouse, {});
  _game.Wait(4);
  // Works out the place on the screen at each call, because the drag below moves the map under the
  // pennant.
  const auto pennant = [&] {
    return engine::Vector2(
        engine::Camera::Main()->WorldToScreen(_game.Object("Lighthouse/Quest/Pennant").GetTransform().Position()));
  };
  _game.Drag(pennant(), pennant() + engine::Vector2(0, 120));
  _game.Wait(1);
  EXPECT_FALSE(_game.Shows("QuestLogPopup")) << "the map was moved";
  _game.TapAt(pennant());
  _game.Wait(1);
  EXPECT_TRUE(_game.Shows("QuestLogPopup"));
  EXPECT_EQ(quest->CurrentMilestone(), 0);
  _game.Tap("QuestLogPopup/Bubble/Claim");
  EXPECT_EQ(quest->CurrentMilestone(), 1);
}

TEST_F(SceneryTest, AnAnimationForOnceWaitsForItsDelayAndIsNotRepeated) {
  auto& animation = Make<RegionAnimationHandler>();
  animation.Clip = Clip();
  animation.PlayOnlyOnce = true;
  animation.StartAnimation();
  _game.Wait(0.9);
  EXPECT_EQ(Angle(animation), 0);
  // After 2.1 seconds in all the 0.8 second clip is over, so the delay is between 0.9 and 1.3
  // seconds. The 2 seconds waited after the object is shown again would therefore reveal a repeat.
  _game.Wait(1.2);
  EXPECT_NEAR(Angle(animation), 80, 0.1);
  animation.Object().SetActive(false);
  animation.Object().SetActive(true);
  _game.Wait(2);
  EXPECT_EQ(Angle(animation), 0);
}

TEST_F(SceneryTest, SignalsAndBarriersMoveForTheFirstVehicleAndBackAfterTheLast) {
  struct Case {
    const char* Template;
    float AtRest;
    float ForTrains;
  };
  const Vector3 away{0, 0, 9000};
  for (const auto& [name, atRest, forTrains] :
       {Case{"templates/map/Signal", 0, 50}, Case{"templates/map/Barrier", 80, 0}}) {
    SCOPED_TRACE(name);
    SceneObject& scenery = engine::Instantiate(*engine::Engine::Get().GetResources().Load<SceneObject>(name));
    scenery.GetTransform().SetPosition({0, 0, 5000});
    // Read after the scenery has been moved, since vehicles are placed at this point in the world.
    const Vector3 inside = scenery.GetComponent<engine::Collider>()->Room().Center;
    const auto angleAfter = [&](engine::Collider& thing, Vector3 place, double seconds = 1.2) {
      thing.GetTransform().SetPosition(place);
      _game.Wait(seconds);
      return std::round(scenery.Find("Arm")->GetTransform().LocalEulerAngles().z);
    };
    const auto makeVehicle = []() -> engine::Collider& {
      return Make<AITrainVehicleBehaviour>().Object().AddComponent<engine::BoxCollider>();
    };
    engine::Collider& first = makeVehicle();
    engine::Collider& second = makeVehicle();
    EXPECT_EQ(angleAfter(Make<engine::BoxCollider>(), inside), atRest) << "no train";
    EXPECT_EQ(angleAfter(first, inside), forTrains);
    EXPECT_EQ(angleAfter(second, inside, 0.3), forTrains);
    // The second vehicle is still inside, so the arm must not move yet. When that one leaves too,
    // 0.4 seconds catch the arm on its way back, and the first vehicle returns before it has come
    // to rest.
    EXPECT_EQ(angleAfter(first, away), forTrains);
    EXPECT_NE(angleAfter(second, away, 0.4), forTrains);
    EXPECT_EQ(angleAfter(first, inside), forTrains) << "called back halfway";
    EXPECT_EQ(angleAfter(first, away), atRest);

    EXPECT_EQ(angleAfter(first, inside), forTrains);
    scenery.SetActive(false);
    // The vehicle leaves while the scenery is hidden. Once shown again, the scenery must not go on
    // counting it as inside.
    angleAfter(first, away);
    scenery.SetActive(true);
    EXPECT_EQ(angleAfter(first, away), atRest) << "the player left while a train was passing";
  }
}

}  // namespace
