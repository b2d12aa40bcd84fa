/*
 * Moves the turntable's camera by two blends. Pinch, wheel and ZoomIn feed _zoomDelta, which
 * Update adds to _zoomPosition; _shownZoom trails that and places the camera between centre and
 * start. A second weight then blends this pose with the one for opening containers.
 */
#include "world/turntable/TurntableCameraBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "engine/frame/Time.h"
#include "engine/graphics/RenderSettings.h"
#include "ui/framework/gestures/InputGestures.h"
#include "ui/framework/gestures/TwoFingerGestures.h"
#include "world/camera/CameraInputControllers.h"

void TurntableCameraBehaviour::Start() {
  _defaultRotation = GetTransform().LocalRotation();
  _zoomStartingPoint = GetTransform().LocalPosition();
  const auto pinch = MakeShared<ZoomGesture>([this] { return IsInputEnabled(); });
  pinch->GestureDraggingEvent.Add(engine::Bind<&TurntableCameraBehaviour::OnPinch>(this));
  GetComponent<InputGestures>()->AddGesture(pinch);
}

bool TurntableCameraBehaviour::IsInputEnabled() const {
  return _inputEnabled && !Context()->InputManager->IsTouchOverUi();
}

void TurntableCameraBehaviour::OnPinch(ZoomGesture& pinch) {
  // A factor of 1.2 lowers the delta by 0.06, which moves the camera towards the centre.
  _zoomDelta -= (pinch.ZoomDeltaFactor() - 1) * _zoomSpeedFactor;
}

void TurntableCameraBehaviour::FollowWheel() {
  const float steps = CameraControllerZoom::WheelSteps();
  // What lies over the popup that shows the stage keeps the wheel from it.
  if (steps != 0 && IsInputEnabled() && Context()->PopupManager->GetVisibleInstances().size() < 2) {
    _zoomDelta -= steps * _wheelSpeed;
  }
}

void TurntableCameraBehaviour::OnDisable() {
  // _zoomPosition is kept, so after the next start of updates the camera eases from 1 to it.
  _shownZoom = 1;
  _openContainerTransformWeight = 0;
}

void TurntableCameraBehaviour::Update() {
  const float seconds = engine::Time::FrameTime();
  FollowWheel();
  // Lifts the maximum to the minimum if it was set lower, because std::clamp needs ordered limits.
  SetMaxZoom(MaxZoomValue);
  _zoomPosition = std::clamp(_zoomPosition + _zoomDelta, MinZoomValue, MaxZoomValue);
  // At ZoomDecay 30 a frame of 1/60 second halves the delta, and one of 1/30 second or longer
  // clears it. Without the clamp a long frame would reverse it.
  _zoomDelta *= engine::Clamp01(1 - seconds * ZoomDecay);
  // The exponential makes the pace independent of the frame rate and can't overshoot: 0.1 seconds
  // close about half the gap.
  _shownZoom += (_zoomPosition - _shownZoom) * (1 - std::exp(-_zoomFollowSpeed * seconds));
  engine::RenderSettings::Get().ShadowDistance = ShadowDistance;

  const engine::Vector3 position = glm::mix(ZoomCenter->Position(), _zoomStartingPoint, engine::Clamp01(_shownZoom));
  const float weight = engine::Clamp01(_openContainerTransformWeight);
  engine::Quaternion openRotation = OpenContainerCameraTransform->Rotation();
  // A quaternion and its negative are the same rotation; flipping the sign makes the blend take
  // the shorter way.
  if (glm::dot(_defaultRotation, openRotation) < 0) openRotation = -openRotation;
  GetTransform().SetLocalPosition(glm::mix(position, OpenContainerCameraTransform->Position(), weight));
  // A linear blend shortens the quaternion, so it is normalized again.
  GetTransform().SetLocalRotation(glm::normalize(glm::lerp(_defaultRotation, openRotation, weight)));

  _openContainerTransformWeight = engine::Lerp(_openContainerTransformWeight, _openContainerTransformTargetWeight,
                                               seconds * _cameraStateChangeSpeed);
}
