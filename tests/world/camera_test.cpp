/*
 * Plays the real game through simulated touches, mouse and wheel and checks where the world camera
 * ends up. A test sets input or camera parameters, lets frames or seconds pass, and then reads the
 * CameraModel or projects a world point back onto the screen. Most limits are tolerances, since
 * movement is eased over several frames. Other tests cover handing the camera to a custom
 * transform, changes of screen and window shape, and the separate orbit camera.
 */
#include <fmt/format.h>

#include "app/effects/MarkerManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "engine/frame/Screen.h"
#include "engine/world/Collider.h"
#include "support/game/GameTest.h"
#include "utils/files/PlayerPrefsExt.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/MouseOrbitImproved.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

namespace {

using engine::Vector2;
using engine::Vector3;

class CameraTest : public GameTest {
 protected:
  engine::Transform& Thing(Vector3 position) {
    engine::Transform& thing = engine::SceneObject::New("Thing").GetTransform();
    thing.SetPosition(position);
    return thing;
  }
  // Distance in pixels between where a world point is drawn and a given screen point. The
  // conversion to Vector2 drops the depth.
  float OffScreenPoint(Vector3 place, Vector2 point) {
    return glm::distance(Vector2(_camera->Camera()->WorldToScreen(place)), point);
  }

  // The order of these members matters: they are initialised from top to bottom, and the camera is
  // looked up in the game, the model in the camera.
  Game& _game = Play();
  engine::Ref<CameraBehaviour> _camera = _game.Find<CameraBehaviour>();
  CameraModel& _model = _camera->Model();
  engine::Input& _input = engine::Input::Get();
};

TEST_F(CameraTest, TheGroundStaysUnderTheMouseAndGlidesOnAfterIt) {
  const Vector3 held = _model.PanPosition;
  _input.MoveMouse({640, 360});
  _input[engine::MouseButton::Left].Press();
  // Twenty moves of 5 pixels bring the mouse from 640 to 740, and the ground point first held
  // should have come along to within 4 pixels.
  for (int i = 0; i <= 20; ++i) {
    _input.MoveMouse({640 + 5 * i, 360});
    _game.Step();
  }
  EXPECT_LT(OffScreenPoint(held, {740, 360}), 4);

  const float released = _model.PanPosition.x;
  _input[engine::MouseButton::Left].Release();
  _game.Wait(3);
  // Pulling the ground to the right moves the camera to smaller x. After the release it must
  // travel at least 10 units further by itself, and then have nearly stopped.
  EXPECT_LT(_model.PanPosition.x, released - 10);
  EXPECT_LT(glm::length(_model.PanPositionSpeed), 1);
}

TEST_F(CameraTest, AFrameWithoutTimeDoesNotThrowTheCameraAway) {
  for (int i = 0; i < 4; ++i) {
    _input.MoveTouch(0, {640 + 30 * i, 360});
    // The finger moves 30 pixels while the frame lasts zero seconds, so a speed found by dividing
    // by the frame time would be infinite or not a number. Either would fail the final comparison.
    _game.Step(1, 0);
  }
  _input.EndTouch(0);
  _game.Step(5);
  EXPECT_LT(glm::length(_model.PanPosition), 1000);
}

TEST_F(CameraTest, PinchAndWheelZoomBetweenTheLimits) {
  const CameraZoomParameters& limits = _camera->ZoomParameters;
  const float before = _model.ZoomDistance;
  // The fingers go from 200 to 250 pixels apart. Spreading them by a factor of 1.25 divides the
  // zoom distance by 1.25.
  for (const float half : {100.0f, 125.0f}) {
    _input.MoveTouch(0, {640 - half, 360});
    _input.MoveTouch(1, {640 + half, 360});
    _game.Step();
  }
  EXPECT_NEAR(_model.ZoomDistance, before / 1.25f, 0.1);
  _input.EndTouch(0);
  _input.EndTouch(1);

  // Turns the wheel for 30 frames, which is enough to reach a limit, then waits a second so that
  // the camera can spring back out of the soft zone.
  const auto turnWheel = [&](float steps) {
    for (int i = 0; i < 30; ++i) {
      _input.Scroll.y = steps;
      _game.Step();
    }
    _game.Wait(1);
    return _model.ZoomDistance;
  };
  // The camera comes to rest at the inner edge of the soft zone, not at the hard limit: the
  // maximum less the soft size here, the minimum plus the soft size below.
  EXPECT_NEAR(turnWheel(-1), limits.MaxHardCameraY - limits.SoftCameraYSize, 60);
  const float steep = _model.ZoomVerticalAngle;
  EXPECT_NEAR(turnWheel(1), limits.MinHardCameraY + limits.SoftCameraYSize, 60);
  // Zooming in also flattens the view, by more than 5 degrees between the two ends.
  EXPECT_LT(_model.ZoomVerticalAngle, steep - 5);
}

TEST_F(CameraTest, KeepsItsHeightAboveAHill) {
  auto& hill = Thing(_model.PanPosition).Object().AddComponent<engine::BoxCollider>();
  // The box is centred on the pan point, so a height of 900 puts its top 450 above. The minimum
  // camera height must then count from there and not from the ground.
  hill.Size = {9000, 900, 9000};
  _model.AdditionalColliders = {&hill};
  _game.Wait(0.5);
  EXPECT_GT(_model.Position().y, 450 + _camera->ZoomParameters.MinHardCameraY - 1);
}

TEST_F(CameraTest, TiltsWithTheDeviceWhenThePlayerWantsThat) {
  const float level = _model.ZoomVerticalAngle;
  _input.Gravity = {0, -1, 0};
  _game.Step(2);
  // The gravity is already set, but without the player's setting it must not change the angle.
  EXPECT_FLOAT_EQ(_model.ZoomVerticalAngle, level);
  PlayerPrefsExt::SetBool("SETTING_GYROSCOPE_ON", true);
  _game.Step(2);
  EXPECT_FLOAT_EQ(_model.ZoomVerticalAngle, level - _camera->GyroTiltParameters.MaxVerticalAngle);
}

TEST_F(CameraTest, APanPointOutsideIsPutJustInsideAndPushedOn) {
  _camera->PanParameters = {
      .SoftBoundarySize = 100, .CollisionRectangleLB = {-300, 0, -300}, .CollisionRectangleRT = {300, 0, 300}};
  _model.PanPosition = {310, 0, 0};
  _game.Step();
  // A point at 310 is beyond the boundary at 300 and is set 0.1 inside it within one frame.
  EXPECT_NEAR(_model.PanPosition.x, 299.9, 0.01);
  _game.Wait(4);
  // The soft zone is 100 wide, so it begins at 200. The point is pushed inwards through it but
  // must not be carried past its inner edge.
  EXPECT_THAT(_model.PanPosition.x, testing::AllOf(testing::Gt(200), testing::Lt(251)));
}

TEST_F(CameraTest, FollowsUntilThePlayerPansUnlessThatIsLocked) {
  engine::Transform& thing = Thing({80, 10, 40});
  // With the pan locked the drag has no effect, and the target settles at the requested screen
  // point instead of being let go.
  _camera->StartFollowing(&thing, {.LockPan = true, .ScreenPosition = Vector2(400, 300)});
  _game.Drag({640, 360}, {800, 360});
  _game.Wait(4);
  EXPECT_LT(OffScreenPoint(thing.Position(), {400, 300}), 3);

  _camera->StartFollowing(&thing);
  _game.Drag({640, 360}, {800, 360});
  EXPECT_FALSE(_camera->IsFollowing());

  _camera->StartFollowing(&thing);
  // A target that is destroyed ends the following at the next frame, without a call from outside.
  thing.Object().DestroyImmediate();
  _game.Step();
  EXPECT_FALSE(_camera->IsFollowing());
}

TEST_F(CameraTest, ACustomTransformTakesTheCameraAndGivesItBack) {
  engine::Transform& rig = Thing({20, 90, -30});
  _camera->EnableCustomTransform(&rig, false);
  // Both taking the camera over and giving it back are finished within 0.6 seconds.
  _game.Wait(0.6);
  EXPECT_LT(glm::distance(_camera->GetTransform().Position(), rig.Position()), 0.01);
  _camera->DisableCustomTransform();
  _game.Wait(0.6);
  EXPECT_LT(glm::distance(_camera->GetTransform().Position(), _model.Position()), 0.01f);

  // Here the way back starts before the way there has shown a single frame. The camera must still
  // end at the model's position.
  _camera->EnableCustomTransform(&rig, false);
  _camera->DisableCustomTransform();
  _game.Wait(0.6);
  EXPECT_LT(glm::distance(_camera->GetTransform().Position(), _model.Position()), 0.01f)
      << "taken back in the same frame";

  _camera->EnableCustomTransform(&rig, true);
  _game.Wait(0.6);
  EXPECT_FLOAT_EQ(_camera->GetTransform().Position().y, 90);
  _camera->DisableCustomTransform();
  _game.Wait(0.6);
  EXPECT_LT(glm::distance(_camera->GetTransform().Position(), _model.Position()), 0.01f);
}

TEST_F(CameraTest, WhoGetsTheCameraBackFindsItAtRest) {
  const Vector3 nearTheEdge{0.85f * _camera->PanParameters.CollisionRectangleLB.x, 0, 0};
  // Steps back 300 units from the point along the camera's own view and takes over its rotation,
  // so the rig looks straight at a spot 85 percent of the way to the left boundary.
  engine::Transform& rig = Thing(nearTheEdge - 300.0f * _camera->GetTransform().Forward());
  rig.SetRotation(_camera->GetTransform().Rotation());
  _camera->EnableCustomTransform(&rig, false);
  _game.Step(240);
  const Vector3 shown = _model.PanPosition;
  _camera->DisableCustomTransform();
  float farthest = 0;
  for (int frame = 0; frame < 240; ++frame) {
    _game.Step();
    // The largest distance over all frames is kept, because a camera that swings out and returns
    // would pass a check of the last frame alone.
    farthest = std::max(farthest, glm::distance(_model.PanPosition, shown));
  }
  EXPECT_LT(farthest, _camera->PanParameters.SoftBoundarySize) << "after a tour";

  _camera->EnableCustomTransform(&Thing({20, 90, -30}), true);
  const Vector3 before = _model.PanPosition;
  // The drag happens while the rig holds the camera. Its momentum must not be released once the
  // camera is given back.
  _game.Drag({640, 360}, {900, 360}, 4);
  _camera->DisableCustomTransform();
  _game.Wait(1);
  EXPECT_LT(glm::distance(_model.PanPosition, before), 20) << "after a flick over the plots";
}

TEST_F(CameraTest, AWindowOfAnotherShapeShowsTheSameLand) {
  const auto width = [&] {
    _game.Wait(1);
    const auto onGround = [&](float x) {
      const engine::Ray ray = _camera->Camera()->ScreenToRay({x, _camera->Camera()->PixelHeight() / 2});
      // Follows the ray down to height 0. From a height of 100 with a downward part of -0.5 the
      // factor is 200, and the x reached there is the edge of the visible ground.
      return ray.At(-ray.Origin.y / ray.Direction.y).x;
    };
    return onGround(static_cast<float>(_camera->Camera()->PixelWidth())) - onGround(0);
  };
  const float before = width(), nearest = _camera->ZoomParameters.MinHardCameraY;
  for (const auto& [x, y] : {std::pair(720, 1280), {2560, 1080}, {1280, 720}}) {
    engine::Screen::SetSize(x, y);
    EXPECT_NEAR(width() / before, 1, 0.02) << x;
  }
  // After several changes of shape the zoom limit is back at its first value, so the adjustments
  // do not pile up.
  EXPECT_NEAR(_camera->ZoomParameters.MinHardCameraY, nearest, 0.1);
}

TEST_F(CameraTest, AChangeOfScreenIsAnnouncedBeforeItsActionRuns) {
  ScreenManager& screens = *_game.Presentation().ScreenManager;
  std::vector<std::string> heard;
  _game.Presentation().EventAggregator()->RegisterOnce(
      EventHandler<OnScreenChangedEvent>([&](const OnScreenChangedEvent& event) {
        heard.push_back(event.FromScreen == ScreenEnum::Station && event.ToScreen == ScreenEnum::Turntable ? "event"
                                                                                                           : "?");
      }));
  const ScreenDetails details = MakeShared<ScreenInitParameters>();
  // The handler and the action write into the same list, which is what makes their order visible.
  details->PostInitAction = [&] { heard.push_back("action"); };
  screens.ShowScreen(ScreenEnum::Turntable, details);
  EXPECT_THAT(heard, testing::ElementsAre("event", "action"));
  EXPECT_FALSE(_camera->IsActiveAndEnabled());
  for (const auto& screen : screens.GetActiveScreens<ScreenBaseBehaviour>()) {
    EXPECT_EQ(screen->ScreenType, ScreenEnum::Turntable);
  }
}

TEST_F(CameraTest, TheOrbitCameraCirclesWhatWasClickedEvenAfterItHasGone) {
  _game.Presentation().MarkerManager->SetActive(false);  // a click on one is not for the camera
  engine::SceneObject& eye = engine::SceneObject::New("Orbit");
  // The camera is disabled but still serves to turn the world point into the place to tap.
  eye.AddComponent<engine::Camera>().SetEnabled(false);
  auto& orbit = eye.AddComponent<MouseOrbitImproved>();
  const Vector3 far{0, 0, 9000}, beside{12, 0, 9000};
  orbit.SetTarget(&Thing(far));
  orbit.Distance = 100;
  engine::Transform& other = Thing(beside);
  other.Object().AddComponent<engine::BoxCollider>().Size = {4, 4, 4};
  _game.Wait(2);
  // A distance of 100 seen from 45 degrees above gives a height of 100 times the sine of 45
  // degrees, about 70.7.
  EXPECT_NEAR(eye.GetTransform().Position().y, 70.7f, 0.1f);

  _game.TapAt(Vector2(eye.GetComponent<engine::Camera>()->WorldToScreen(beside)));
  EXPECT_EQ(orbit.Target, &other);
  other.Object().Destroy();
  _input.Scroll.y = 2;
  _input.MouseDelta = {0, -900};
  _input[engine::MouseButton::Middle].IsDown = true;
  // Called by hand so that the wheel and the drag are applied here, and the wheel is cleared
  // before normal frames follow.
  orbit.LateUpdate();
  _input.Scroll.y = 0;
  _game.Wait(2);
  // The huge drag runs into the upper limit of the angle, 80. The wheel has changed the distance
  // from 100 to 120, still measured from the place of the destroyed target.
  EXPECT_EQ(orbit.xRot, 80);
  EXPECT_NEAR(glm::distance(eye.GetTransform().Position(), beside), 120, 0.1f);
}

TEST_F(CameraTest, TheLandIsInSightInAWindowOfAnyShape) {
  std::map<int, engine::Vector3> looksAt;
  // Each region has a camera of its own, made when it is first shown.
  for (const auto& [region, width, height] : {std::tuple(1, 1080, 1920), {3, 960, 1040}, {2, 2560, 1080}}) {
    // The size is set before the region is shown, so its camera starts out in this shape.
    engine::Screen::SetSize(width, height);
    const auto details = MakeShared<LocalMapInitParameters>();
    details->Region = region;
    _game.Presentation().ScreenManager->ShowScreen(ScreenEnum::LocalMap, details);
    _game.Wait(1);
    CameraBehaviour& camera = *_game.Presentation().ScreenNavigatorManager->WorldCamera();
    // Noted before zooming out, so that it is the point the region opens on.
    looksAt[region] = camera.Model().PanPosition;
    camera.ZoomOut();
    _game.Wait(2);
    _game.Shot(fmt::format("region-{}x{}", width, height));
    const float distance = camera.Camera()->WorldToScreen(camera.Model().PanPosition).z;
    // Even fully zoomed out, the far plane must lie at least 30 percent beyond the point looked
    // at, or the land behind it would be cut off.
    EXPECT_GT(camera.Camera()->Far, distance * 1.3f) << region;
  }
  EXPECT_NEAR(glm::distance(looksAt[1], looksAt[2]), 0, 1) << "places would lie behind the panels";
}

}  // namespace
