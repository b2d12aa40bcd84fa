/*
 * Plays the game frame by frame and checks what the player sees when containers arrive, trains
 * change on the turntable or a strip of units is dragged. The delivery tests push containers into
 * the model, wait for the popup to show a path and then tap, so input comes only after the awaited
 * element is there. The others work directly on the camera, the rotor, the disc or a strip staged
 * from JSON. Game time passes only through the game's own steps and waits, so checks depend on how
 * long was waited before them.
 */
#include "app/presentation/TurntablePresenter.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TrainDefinition.h"
#include "model/trains/TrainModel.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/lists/snap/SnapScrollHorizontalBehaviour.h"
#include "ui/framework/lists/snap/SnapToScroll.h"
#include "world/trains/TrainAsyncLoader.h"
#include "world/turntable/TurntableCameraBehaviour.h"
#include "world/turntable/TurntableRotorBehaviour.h"
#include "world/turntable/TurntableWorldScreenBehaviour.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Crate is delivered with a train session and no articles, PartsBox with articles and no session.
constexpr int Crate = 1;
constexpr int PartsBox = 4;
constexpr ArticleVO SomeParts[]{{6, 12}};

class TurntableTest : public GameTest {
 protected:
  static TurntablePrefabBehaviour& Turntable() { return TurntableWorldScreenBehaviour::Stage(); }
  static void Receive(Game& game, std::vector<ContainerVO> containers) {
    // The interface is cast down to the concrete model to reach ReceiveContainers. A model of
    // another type would throw std::bad_cast here.
    dynamic_cast<ContainerModel&>(*game.Get<IContainerModel>()).ReceiveContainers(std::move(containers));
  }
  static bool Await(Game& game, std::string_view path) {
    // The limit of 100 ends the wait if the path never shows, and the caller gets false. The two
    // extra steps run in both cases, so a tap that follows does not fall on the very step in which
    // the element appeared.
    const bool isShown = game.StepUntil([&] { return game.Shows(path); }, 100);
    game.Step(2);
    return isShown;
  }
  static Row<TrainDefinition> Train(Game& game, int id) {
    return game.Presentation().Definitions().Get<TrainDefinition>(id);
  }
  static void ShowTrain(Game& game) {
    game.Presentation().ScreenNavigatorManager->NavigateToTrainView(Train(game, 1), 0);
    game.Wait(1);
  }
  static std::vector<std::string> OnTheDisc() {
    // The names are copied, so a list taken earlier can still be compared after the disc has
    // changed.
    std::vector<std::string> names;
    for (const engine::SceneObject* child : Turntable().TrainSpawnPoint->Object().Children())
      names.push_back(child->Name);
    return names;
  }
};

TEST_F(TurntableTest, ATrainWaitsInItsBoxForATapAndThePartsFollow) {
  Game& game = Play();
  Receive(game, {{Crate, game.Get<ITrainModel>()->GetById(1)->Session, {}}, {PartsBox, nullptr, SomeParts}});
  ASSERT_TRUE(Await(game, "ContainerPopup/Hint"));
  game.Wait(2);
  game.Shot("box-closed");
  EXPECT_FALSE(game.Shows("ContainerPopup/TrainInfo"));
  EXPECT_FALSE(Turntable().TurntableRotor->IsInputAllowed());
  // Two containers were received, yet the count is 1: the box on show is not in it, although it is
  // still closed.
  EXPECT_EQ(game.Presentation().TurntablePresenter->UnopenedCount(), 1);

  game.TapAt({640, 360});
  game.Wait(0.2);
  // The train info must not show at once: it is absent 0.2 after the tap and present at 0.6, after
  // the second wait.
  EXPECT_FALSE(game.Shows("ContainerPopup/TrainInfo"));
  game.Wait(0.4);
  game.Shot("box-opening");
  EXPECT_TRUE(game.Shows("ContainerPopup/TrainInfo"));
  ASSERT_TRUE(Await(game, "ContainerPopup/OpenNext"));
  game.Shot("box-open");
  game.Tap("ContainerPopup/OpenNext");
  game.Step(2);
  EXPECT_EQ(Turntable().TurntableCamera->Zoom(), 1);
  ASSERT_TRUE(Await(game, "ContainerPopup/Collect"));
  game.Shot("box-parts");
  EXPECT_THAT(game.Texts("ContainerPopup/Articles"), ElementsAre("12"));
  // Equal limits leave the zoom no range while the parts are shown.
  EXPECT_EQ(Turntable().TurntableCamera->MaxZoomValue, Turntable().TurntableCamera->MinZoomValue);

  game.Tap("ContainerPopup/Collect");
  EXPECT_TRUE(game.StepUntil([&] { return game.Presentation().ScreenNavigatorManager->IsStationScreenActive(); }, 50));
  EXPECT_THAT(game.Presentation().TurntablePresenter->PendingContainers(), IsEmpty());
  ShowTrain(game);
  EXPECT_EQ(Turntable().TurntableCamera->Zoom(), 1);
}

TEST_F(TurntableTest, TheWheelGoesCloseWithoutALeap) {
  Game& game = Play();
  ShowTrain(game);
  const engine::Transform& camera = Turntable().TurntableCamera->GetTransform();
  const float before = camera.Position().z;
  float most = 0;
  for (int frame = 0; frame < 60; ++frame) {
    const float last = camera.Position().z;
    // The wheel turns for the first 20 frames only, and the other 40 let the camera run on. The
    // largest move within one frame is kept in most, so a single jump of 15 would satisfy the
    // distance check but break the limit of 3.
    if (frame < 20) engine::Input::Get().Scroll = {0, 1};
    game.Step();
    most = std::max(most, std::abs(camera.Position().z - last));
  }
  EXPECT_GT(camera.Position().z, before + 15);
  EXPECT_LT(most, 3);
}

TEST_F(TurntableTest, WhoLeavesABoxThatOpensFindsTheCameraInItsPlace) {
  Game& game = Play();
  // Runs the same way to the train view both times and waits 4 for the camera to settle, so the
  // two positions are comparable. The lambda returns a copy, which later camera moves cannot
  // change.
  const auto watch = [&] {
    ShowTrain(game);
    game.Wait(4);
    return Turntable().TurntableCamera->GetTransform().LocalPosition();
  };
  const engine::Vector3 before = watch();
  game.Presentation().PopupManager->CloseAll();
  game.Wait(1);
  Receive(game, {{Crate, game.Get<ITrainModel>()->GetById(1)->Session, {}}});
  ASSERT_TRUE(Await(game, "ContainerPopup/Hint"));
  game.TapAt({640, 360});
  game.Wait(0.5);
  // Closes the popup 0.5 after the tap, without waiting for a button, so that the opening is cut
  // short.
  game.Presentation().PopupManager->CloseAll();
  game.Wait(1);
  EXPECT_LT(glm::distance(watch(), before), 0.1f);
}

TEST_F(TurntableTest, ADeliveryOnAMapLeadsBackToThatMap) {
  Game& game = Play();
  PresentationContext& context = game.Presentation();
  context.ScreenNavigatorManager->NavigateToMapScreen(ScreenEnum::LocalMap, 1,
                                                      ScreenNavigatorManager::UseTransition::No);
  game.Wait(1);
  Receive(game, {{PartsBox, nullptr, SomeParts}});
  ASSERT_TRUE(Await(game, "ContainerPopup/Collect"));
  game.Tap("ContainerPopup/Collect");
  // With a map open before the delivery, Collect leads to the map, whereas in the first test it
  // leads to the station.
  EXPECT_TRUE(game.StepUntil([&] { return context.ScreenManager->ActiveScreen() == ScreenEnum::LocalMap; }, 50));
}

TEST_F(TurntableTest, AContainerThatTheGameDataLacksOpensAllTheSame) {
  Game& game = Play();
  Receive(game, {{999, nullptr, SomeParts}});
  EXPECT_TRUE(Await(game, "ContainerPopup/Collect"));
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("999")));
  _log.Clear();
}

TEST_F(TurntableTest, ABoxOpensAlthoughNeitherItsLocomotiveNorTheFallbackLoads) {
  // What was downloaded comes before what was shipped.
  _folder.Write("client/assets/" + TrainAsyncLoader::LocomotiveKey(GlobalConstants::FallbackLocomotiveAsset) + ".json",
                "{");
  // The file written above holds a lone brace, which is not complete JSON, so the fallback
  // locomotive cannot be parsed.
  Game& game = Play();
  const Shared<TrainData> train = game.Get<ITrainModel>()->GetById(1);
  // Changes the definition in place, before the box is delivered, so that the train's own
  // locomotive cannot be found either.
  const_cast<TrainDefinition&>(*train->Definition).AssetName = "Nothing";
  Receive(game, {{Crate, train->Session, {}}});
  ASSERT_TRUE(Await(game, "ContainerPopup/Hint"));
  game.TapAt({640, 360});
  EXPECT_TRUE(Await(game, "ContainerPopup/Collect"));
  EXPECT_THAT(_log.Faults(), testing::Contains(HasSubstr("Cannot instantiate train: Nothing")));
  _log.Clear();
}

TEST_F(TurntableTest, OnlyWhatWasAskedForLastIsShown) {
  Game& game = Play();
  ShowTrain(game);
  TrainDefinition lost;
  lost.AssetName = "lost";
  // The first needs two loads, and so comes after the second.
  Turntable().SwitchToTrain(lost);
  Turntable().SwitchToTrain(*Train(game, 3));
  game.Wait(1);
  const std::vector<std::string> shown = OnTheDisc();
  // Asks for train 3 again with no rival request, to get a name to compare with. Had the late load
  // of the lost train won before, the two lists would differ.
  Turntable().SwitchToTrain(*Train(game, 3));
  game.Wait(1);
  EXPECT_THAT(shown, testing::SizeIs(1));
  EXPECT_EQ(shown, OnTheDisc());

  Turntable().SwitchToTrain(lost);
  game.Wait(1);
  EXPECT_THAT(OnTheDisc(), ElementsAre(testing::Ne(shown.at(0)))) << "the spare engine stands in";

  Turntable().SwitchToTrain(*Train(game, 2));
  // No step runs between the two calls, so train 2 must not turn up on the disc when its load ends
  // after the request for an empty one.
  Turntable().SwitchToEmpty();
  game.Wait(1);
  EXPECT_THAT(OnTheDisc(), IsEmpty());
  _log.Clear();
}

TEST_F(TurntableTest, TheDiscFollowsAFingerRunsOutAndTurnsBack) {
  Game& game = Play();
  ShowTrain(game);
  TurntableRotorBehaviour& rotor = *Turntable().TurntableRotor;
  // The direction of the rotor's local negative z axis after its rotation. Its x grows when the
  // finger drags to the right and returns to the start value after SetDefaultRotation.
  const auto front = [&] { return rotor.GetTransform().Rotation() * engine::Vector3(0, 0, -1); };
  const engine::Vector3 before = front();
  game.Drag({600, 200}, {680, 200});
  game.Wait(2.1);
  EXPECT_GT(front().x, before.x + 0.1f);
  EXPECT_EQ(rotor.RotationSpeed(), 0);

  rotor.SetDefaultRotation();
  game.Wait(3);
  EXPECT_NEAR(front().x, before.x, 0.001f);
}

TEST_F(TurntableTest, AStripWithEndsSnapsToItsUnitsAndNeverBeyond) {
  Game& game = Play();
  Stage(
      game,
      R"({"Name": "It", "Rect": {"SizeDelta": [600, 200]}, "Children": [{"Name": "Units", "Rect": {}}], "Components": [
    {"Type": "Image"}, {"Type": "ScrollView", "Content": "#Units", "MovementType": "Unrestricted", "Inertia": false},
    {"Type": "SnapScrollHorizontalBehaviour", "UnitWidth": 100, "UnitCount": 4, "SnapEasingSpeed": 10}]})");
  const auto strip = game.Find<SnapScrollHorizontalBehaviour>();
  const auto position = [&] { return game.Object("It/Units").GetTransform().AsRect()->AnchoredPosition().x; };
  std::vector<int> reported;
  // Added before the wait, so that the 0 reported while the strip settles is in the list.
  strip->OnSnapPositionChanged.Add([&](int index) { reported.push_back(index); });
  game.Wait(1);
  EXPECT_NEAR(position(), 250, 0.5f);

  // Index i rests at 250 - 100 * i, where 250 is half the strip's 600 less half a unit. The finger
  // moves only 60 to the left, yet the strip runs on to the last unit, index 3 at 250 - 300 = -50,
  // and stops there.
  game.Drag({800, 360}, {740, 360}, 4);
  game.Wait(2);
  EXPECT_NEAR(position(), -50, 0.5f);
  strip->ScrollToTargetIndex(1);
  game.Wait(1);
  EXPECT_NEAR(position(), 150, 0.5f);
  EXPECT_THAT(reported, ElementsAre(0, 3, 1));
}

TEST_F(TurntableTest, ASimpleStripEasesToTheUnitNearestToWhereItWasLetGo) {
  Game& game = Play();
  Stage(
      game,
      R"({"Name": "It", "Rect": {"SizeDelta": [600, 200]}, "Children": [{"Name": "Units", "Rect": {}}], "Components": [
    {"Type": "Image"}, {"Type": "ScrollView", "Content": "#Units", "MovementType": "Unrestricted", "Inertia": false},
    {"Type": "SnapToScroll", "UnitSize": 100, "UnitCount": 4, "Offset": 20}]})");
  std::vector<int> reported;
  game.Find<SnapToScroll>()->OnSnapPositionChanged.Add([&](int index) { reported.push_back(index); });
  game.Wait(1);
  game.Drag({800, 360}, {580, 360});
  game.Wait(1);
  // Index 2 rests at -(2 * 100 + 20) = -220, the offset included. Unlike the other strip, this one
  // reports no index before the drag.
  EXPECT_NEAR(game.Object("It/Units").GetTransform().AsRect()->AnchoredPosition().x, -220, 0.1f);
  EXPECT_THAT(reported, ElementsAre(2));
}

}  // namespace
