/*
 * Turns drags, pinches, rotation and the wheel into changes of the camera model. Gesture events
 * only store what the fingers did, and the pan and zoom controllers apply it in their late update.
 * While the fingers hold, they move the position or distance directly and keep the speed at zero.
 * On release they hand over the last speed once, and the decay controllers let it run out. The
 * decays also carry out the speeds set by the wheel, ZoomToLimit and the soft limits.
 */
#include "world/camera/CameraInputControllers.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/InputManager.h"
#include "engine/frame/Time.h"
#include "engine/input/Input.h"
#include "engine/ui/ScrollView.h"
#include "ui/framework/gestures/InputGestures.h"
#include "ui/framework/gestures/PanGesture.h"
#include "ui/framework/gestures/TwoFingerGestures.h"

using engine::Vector3;
using engine::Time::FrameTime;

namespace {
constexpr float MinPanDistance = 0.02f;
// The pan compares it with the squared speed, so a pan stops at about 0.32 and a zoom at 0.1.
constexpr float MinDecaySpeed = 0.1f;
constexpr float Slowdown = 5;

// A frame of 0.02 seconds keeps 90% of the speed. The clamp makes it shrink by at least 1%, and
// keeps a long frame from reversing it.
float SlowdownFactor() { return 1 - std::clamp(Slowdown * FrameTime(), 0.01f, 0.99f); }
}  // namespace

CameraControllerPan::CameraControllerPan(const CameraRig& rig)
    : CameraController(rig),
      // What alone can be pressed stays in sight.
      _panGesture(MakeShared<PanGesture>(
          [this] { return IsInputEnabled() && !_context->InputManager->IsInteractionFilterActive(); })) {
  _panGesture->MinPanDistance(MinPanDistance);
  _panGesture->GestureRecognizedEvent.Add(engine::Bind<&CameraControllerPan::OnRecognized>(this));
  _panGesture->GestureDraggingEvent.Add(engine::Bind<&CameraControllerPan::OnDragging>(this));
  rig.Gestures.AddGesture(_panGesture);
}

bool CameraControllerPan::IsInputGestureActive() const { return Active && _panGesture->IsRecognizedAndRecognizing(); }

void CameraControllerPan::OnRecognized(PanGesture&) {
  // Equal positions mean no movement until the first drag event arrives.
  _beginPosition = _currentPosition = _cameraModel.LastPosition;
  _currentSpeed = {0, 0, 0};
}

void CameraControllerPan::OnDragging(PanGesture& gesture) {
  const auto ground = [this](engine::Vector2 pixels) { return GetPlaneIntersectionPoint(pixels, _beginPosition.y); };
  const Vector3 current = ground(gesture.DragCurrentPositionPixels());
  const Vector3 way = current - ground(gesture.DragStartPositionPixels());
  // The camera goes against the finger, so the ground stays under it: a finger that moves from x 4
  // to 7 takes a camera from 10 to 7.
  _currentPosition = _beginPosition - Vector3(way.x, 0, way.z);
  // With a frame time of 0 the former speed stays, as there is nothing to divide by.
  if (FrameTime() > 0) _currentSpeed = (ground(gesture.DragPreviousPositionPixels()) - current) / FrameTime();
}

void CameraControllerPan::LateUpdateController() {
  if (!Active) return;
  if (_panGesture->IsRecognizedAndRecognizing()) {
    // Shifts the pan by what the camera still lacks: wanted at 7 and last at 8, it moves by -1.
    const Vector3 target = _cameraModel.PanPosition + _currentPosition - _cameraModel.LastPosition;
    _cameraModel.PanPosition = {target.x, 0, target.z};
    _cameraModel.PanPositionSpeed = {0, 0, 0};
  } else if (_currentSpeed != Vector3(0)) {
    _cameraModel.PanPositionSpeed = {_currentSpeed.x, 0, _currentSpeed.z};
    // Cleared after the handover, or each later frame would renew the speed and the camera would
    // not slow down.
    _currentSpeed = {0, 0, 0};
  }
}

CameraControllerRotation::CameraControllerRotation(const CameraRig& rig, Parameters& parameters)
    : CameraController(rig), _parameters(parameters) {
  if (parameters.RotationHardBoundaryAngle <= parameters.RotationSoftBoundaryAngle) {
    // Keeps the soft angle below the hard one, in the caller's own parameters: 30 and 30 become 29
    // and 30.
    parameters.RotationSoftBoundaryAngle = parameters.RotationHardBoundaryAngle - 1;
  }
  const auto gesture = MakeShared<RotateGesture>([this] { return IsInputEnabled(); });
  gesture->GestureDraggingEvent.Add(engine::Bind<&CameraControllerRotation::OnDragging>(this));
  rig.Gestures.AddGesture(gesture);
}

void CameraControllerRotation::OnDragging(RotateGesture& gesture) {
  if (!_parameters.EnableRotation) return;
  _rotationCenter = GetPlaneIntersectionPoint(gesture.RotateCenterPositionPixels());
  _rotationDeltaAngle = -gesture.RotateDeltaAngleDegrees();
}

CameraControllerZoom::CameraControllerZoom(const CameraRig& rig, Parameters& parameters)
    : CameraController(rig),
      _parameters(parameters),
      _zoomGesture(MakeShared<ZoomGesture>([this] { return IsInputEnabled(); })) {
  parameters.MinHardCameraY = std::min(parameters.MinHardCameraY, parameters.MaxHardCameraYAspectMatched());
  _zoomGesture->GestureDraggingEvent.Add(engine::Bind<&CameraControllerZoom::OnDragging>(this));
  rig.Gestures.AddGesture(_zoomGesture);
}

void CameraControllerZoom::ZoomToLimit(bool zoomIn) {
  const float band = _parameters.SoftCameraYSize;
  // The inner edge of the soft band, where the spring does not push.
  const float goal = zoomIn ? _parameters.MinHardCameraY + band : _parameters.MaxHardCameraY - band;
  // No faster than the slowdown can stop it there: who is close already stays.
  const float wanted = (goal - _cameraModel.ZoomDistance) * Slowdown;
  // A speed v runs out after about v / Slowdown units. From 40 to a goal of 15 that asks for -125;
  // with a maximum of 50 the cap makes it -100, which covers 20 units and stops near 20.
  const float most = 2 * _parameters.MaxHardCameraY;
  _cameraModel.ZoomDistanceSpeed = zoomIn ? std::clamp(wanted, -most, 0.0f) : std::clamp(wanted, 0.0f, most);
}

// A factor of 1.25 gives 0.8, which takes a distance of 40 to 32.
void CameraControllerZoom::OnDragging(ZoomGesture& gesture) { _zoomDelta = 1 / gesture.ZoomDeltaFactor(); }

void CameraControllerZoom::LateUpdateController() {
  if (!Active) return;
  if (_zoomGesture->IsRecognizedAndRecognizing()) {
    FollowPinch();
  } else if (_zoomSpeed != 0) {
    // Handed over once; the wheel gets its turn only when no pinch and no leftover speed remain.
    _cameraModel.ZoomDistanceSpeed = std::exchange(_zoomSpeed, 0);
  } else {
    FollowWheel();
  }
}

void CameraControllerZoom::FollowPinch() {
  const float change = _cameraModel.ZoomDistance * (_zoomDelta - 1);
  if (FrameTime() > 0) _zoomSpeed = std::clamp(change / FrameTime(), -_maxZoomSpeed, _maxZoomSpeed);
  _cameraModel.ZoomDistance += change;
  // Also clears the spring speed of the soft limit, so that does not pull against the fingers.
  _cameraModel.ZoomDistanceSpeed = 0;
}

float CameraControllerZoom::WheelSteps() {
  const float steps = engine::Input::Get().Scroll.y;
  if (steps == 0) return 0;
  const std::vector<engine::RaycastResult> hits = InputManager::RaycastPointer();
  // Over a scroll view the wheel belongs to that list. Only the foremost hit counts.
  return !hits.empty() && hits.front().Object->GetComponentInParent<engine::ScrollView>() ? 0 : steps;
}

void CameraControllerZoom::FollowWheel() {
  const float steps = WheelSteps();
  if (steps == 0 || !IsInputEnabled()) return;
  // Steps add up, and count for more from farther away; positive ones bring the camera nearer.
  _cameraModel.ZoomDistanceSpeed -= steps * _wheelSpeed * _cameraModel.ZoomDistance;
}

void CameraControllerPositionDecay::LateUpdateController() {
  Vector3& speed = _cameraModel.PanPositionSpeed;
  // While inactive it keeps the speed and does not clear it; DisableCustomTransform relies on
  // resetting that itself.
  if (!Active || glm::dot(speed, speed) < MinDecaySpeed) return;
  _cameraModel.PanPosition += speed * FrameTime();
  speed *= SlowdownFactor();
  if (glm::dot(speed, speed) < MinDecaySpeed) speed = {0, 0, 0};
}

void CameraControllerZoomDecay::LateUpdateController() {
  float& speed = _cameraModel.ZoomDistanceSpeed;
  if (!Active || std::abs(speed) < MinDecaySpeed) return;
  // Moves first and slows afterwards, so a new speed acts in full for one frame.
  _cameraModel.ZoomDistance += speed * FrameTime();
  speed *= SlowdownFactor();
  if (std::abs(speed) < MinDecaySpeed) speed = 0;
}
