/*
 * Turns the disc under the player's fingers, lets it run on and slow down, and brings it home on
 * demand. Gestures only add degrees to _rotationDelta; Update turns them into _rotationSpeed and
 * moves the disc. While _rotateTowardDefault is set, Update glides home and leaves speed and delta
 * untouched. Start must run first, as it records the plane that finger positions are projected on
 * and the rotation that counts as home.
 */
#include "world/turntable/TurntableRotorBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/InputManager.h"
#include "engine/core/Ray.h"
#include "engine/frame/Time.h"
#include "engine/graphics/Renderer.h"
#include "ui/framework/gestures/InputGestures.h"
#include "ui/framework/gestures/PanGesture.h"
#include "ui/framework/gestures/TwoFingerGestures.h"

void TurntableRotorBehaviour::Start() {
  _rotorPlane = engine::Plane::Through(GetTransform().Position(), {0, 1, 0});
  _defaultRotation = GetTransform().Rotation();
  SetupInputGestures(*GetComponent<InputGestures>());
}

void TurntableRotorBehaviour::SetupInputGestures(InputGestures& gestures) {
  const auto isAllowed = [this] { return IsInputAllowed(); };
  // Drops only the turn not yet applied. The speed stays, so the disc spins on after release until
  // friction stops it.
  const auto letGo = [this](AbstractGesture&) { _rotationDelta = 0; };

  const auto pan = MakeShared<PanGesture>(isAllowed);
  pan->GestureDraggingEvent.Add(engine::Bind<&TurntableRotorBehaviour::OnPan>(this));
  pan->GestureCompleteEvent.Add(letGo);
  gestures.AddGesture(pan);

  const auto twist = MakeShared<RotateGesture>(isAllowed);
  twist->GestureDraggingEvent.Add(
      [this](RotateGesture& turned) { _rotationDelta += turned.RotateDeltaAngleDegrees(); });
  twist->GestureCompleteEvent.Add(letGo);
  gestures.AddGesture(twist);
}

bool TurntableRotorBehaviour::IsInputAllowed() const {
  return _inputEnabled && TurntableCamera && !Context()->InputManager->IsTouchOverUi();
}

// Adds the signed angle between the last two finger positions, seen from the middle of the disc.
// From (1, 0, 0) to (0, 0, -1) the cross product has y = 1 and the dot product is 0, which gives
// 90 degrees.
void TurntableRotorBehaviour::OnPan(PanGesture& pan) {
  const auto direction = [&](engine::Vector2 finger) {
    return engine::Normalize(RotorPlaneIntersectionPoint(finger) - GetTransform().Position());
  };
  const engine::Vector3 from = direction(pan.DragPreviousPositionPixels());
  const engine::Vector3 to = direction(pan.DragCurrentPositionPixels());
  // The disc follows the finger.
  _rotationDelta += glm::degrees(std::atan2(glm::cross(from, to).y, glm::dot(from, to)));
}

engine::Vector3 TurntableRotorBehaviour::RotorPlaneIntersectionPoint(engine::Vector2 screenPosition) const {
  const engine::Ray ray = TurntableCamera->ScreenToRay(screenPosition);
  float distance = 0;
  return engine::Meets(ray, _rotorPlane, distance) ? ray.At(distance) : engine::Vector3(0);
}

void TurntableRotorBehaviour::SetDefaultRotation() {
  _rotationSpeed = 0;
  _rotationDelta = 0;
  _rotateTowardDefault = true;
}

void TurntableRotorBehaviour::PingRotation() {
  // Does not end a glide home that is still running: the speed waits and takes effect once the
  // disc has arrived.
  _rotationSpeed = RotationPingSpeed;
  _rotationDelta = 0;
}

void TurntableRotorBehaviour::SetVisibility(bool visible) {
  if (std::exchange(_isVisible, visible) == visible) return;
  for (const auto& renderer : Object().GetComponentsInChildren<engine::MeshRenderer>()) renderer->SetEnabled(visible);
}

void TurntableRotorBehaviour::Update() {
  const float seconds = engine::Time::FrameTime();
  // Spin divides by this time.
  if (seconds <= 0) return;
  if (_rotateTowardDefault) return RotateTowardDefault(seconds);
  Spin(seconds);
}

void TurntableRotorBehaviour::RotateTowardDefault(float seconds) {
  const engine::Quaternion rotation = GetTransform().Rotation();
  // A quaternion and its negative are the same rotation, hence the absolute value. The cap at 1
  // keeps rounding from pushing acos out of its range.
  const float closeness = std::min(std::abs(glm::dot(rotation, _defaultRotation)), 1.f);
  const float angle = closeness > 0.999999f ? 0 : glm::degrees(2 * std::acos(closeness));
  const float share = angle == 0 ? 1 : engine::Clamp01(seconds * _rotateToDefaultSpeed);
  GetTransform().SetRotation(glm::normalize(glm::slerp(rotation, _defaultRotation, share)));
  // Uses the angle from before this step, so the glide ends in the frame that starts within the
  // threshold.
  _rotateTowardDefault = angle > _rotationAngleThreshold;
}

void TurntableRotorBehaviour::Spin(float seconds) {
  GetTransform().SetEulerAngles(GetTransform().EulerAngles() + engine::Vector3(0, _rotationSpeed * seconds, 0));

  if (_rotationDelta != 0) {
    // Goes halfway to the speed that would cover the delta in this frame: from rest, 3 degrees in
    // 0.02 seconds ask for 150 degrees a second and give 75. If the limit were 60, the disc would
    // take 60, and 3 - 60 * 0.02 = 1.8 degrees would be left for the next frame.
    const float wanted = _rotationSpeed + (_rotationDelta / seconds - _rotationSpeed) * 0.5f;
    _rotationSpeed = std::clamp(wanted, -MaxRotationSpeed, MaxRotationSpeed);
    _rotationDelta = _rotationSpeed == wanted ? 0 : _rotationDelta - _rotationSpeed * seconds;
  }

  const float loss = MaxRotationSpeed / RotationDecayTime * seconds;
  // Takes off at most what is left, so friction stops the disc without turning it back: with a
  // loss of 0.6, a speed of -0.4 becomes 0.
  _rotationSpeed -= std::clamp(_rotationSpeed, -loss, loss);
}
