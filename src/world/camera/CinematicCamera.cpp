/*
 * Flies a rig past queued points and lets each change while the camera watches. Points reach the
 * active manager through static calls that do nothing when there is none; Play then starts a
 * routine that takes points off the queue one by one. The camera follows the rig as its custom
 * transform, so the routine moves the rig and not the camera. Whatever ends a tour has to go
 * through EndTour, which brings the markers back and releases the camera.
 */
#include "world/camera/CinematicCamera.h"

#include "app/effects/MarkerManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "engine/tweens/Tween.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobLocationDefinition.h"
#include "ui/framework/game/screens/WelcomePopupBehaviour.h"
#include "utils/scene/GameObjectUtils.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicPoint.h"

using engine::Vector3;

namespace {

bool IsInSight(const engine::Ref<CinematicPoint>& point) { return point && point->Object().IsActive(); }

}  // namespace

void CinematicCamera::UnregisterBehaviour(const CinematicCameraManagerBehaviour& manager) {
  // Should another manager have registered in the meantime, this one's late goodbye must not
  // remove it.
  if (_active == &manager) _active = nullptr;
}

void CinematicCamera::AddPoint(CinematicPoint& point) {
  if (_active) _active->AddPoint(point);
}

void CinematicCamera::RemovePoint(const CinematicPoint& point) {
  if (_active) _active->RemovePoint(point);
}

void CinematicCamera::Play() {
  if (_active) _active->Play();
}

void CinematicCameraManagerBehaviour::OnEnable() {
  RegisterEvent<&CinematicCameraManagerBehaviour::OnScreenChanged>();
  CinematicCamera::RegisterBehaviour(*this);
}

void CinematicCameraManagerBehaviour::OnDisable() {
  CinematicCamera::UnregisterBehaviour(*this);
  // Without a context there are no services left for Stop to reach.
  if (!Context()) return;
  UnregisterEvent<&CinematicCameraManagerBehaviour::OnScreenChanged>();
  Stop();
}

void CinematicCameraManagerBehaviour::AddPoint(CinematicPoint& point) {
  // Points that were destroyed while queued are dropped here, so dead entries don't pile up.
  std::erase_if(_pointsOfInterest, [](const auto& known) { return !known; });
  if (std::ranges::count(_pointsOfInterest, engine::Ref(&point)) == 0) _pointsOfInterest.emplace_back(&point);
}

void CinematicCameraManagerBehaviour::RemovePoint(const CinematicPoint& point) {
  std::erase(_pointsOfInterest, &point);
}

void CinematicCameraManagerBehaviour::Play() {
  StopAllRoutines();
  // Stopping the routine skips the EndTour at its own end, so the markers would stay hidden
  // without this call.
  if (_isPlaying) EndTour();
  if (std::ranges::any_of(_pointsOfInterest, IsInSight) && CheckAndFindCamera())
    StartRoutine(TraversePointsOfInterest());
}

void CinematicCameraManagerBehaviour::Stop() {
  StopAllRoutines();
  _pointsOfInterest.clear();
  EndTour();
}

engine::Routine CinematicCameraManagerBehaviour::TraversePointsOfInterest() {
  while (IsPopupVisible()) co_await engine::NextFrame();
  // Set only after the popups are gone. Until then IsPlaying() is false, and another Play simply
  // restarts the wait with the queue untouched.
  _isPlaying = true;
  co_await engine::EndOfFrame();
  // While the tour plays the player can do nothing: it must end whatever happens.
  try {
    if (Camera) StartCameraFollow();
    const Vector3 cameraPos = GetTransform().Position();
    const Vector3 cameraFwd = GetTransform().Forward();
    for (engine::Ref<CinematicPoint> point = TakeNextPoint(); point; point = TakeNextPoint()) {
      // Backs away from the focus against the view direction: looking straight down with a
      // distance of 100, the goal is 100 above it. The rig keeps its rotation throughout.
      const Vector3 goal = point->Focus() - cameraFwd * point->CameraDistance;
      const float duration = glm::distance(cameraPos, goal) / PanSpeed;
      engine::TweenPosition(GetTransform(), goal, duration).Start();
      co_await engine::Seconds(duration);
      // The point may have been destroyed while the camera was on its way.
      if (!point) continue;

      // Copied before the wait, as the point may be gone by the time Welcome needs the id.
      const std::int32_t newJobLocationId = point->NewJobLocationId;
      point->OnPointShown();
      if (Camera) Camera->ZoomIn();
      co_await engine::Seconds(point->SecondsToWatch());
      if (Camera) Camera->ZoomOut();
      if (!Welcome(newJobLocationId)) continue;
      while (IsPopupVisible()) co_await engine::NextFrame();
    }
  } catch (...) {
    EndTour();
    throw;
  }
  EndTour();
}

// Gives the next active point and removes it from the queue; inactive ones stay for a later tour.
// It searches from the front on each call because points can come and go while the tour waits. An
// empty result ends the tour.
engine::Ref<CinematicPoint> CinematicCameraManagerBehaviour::TakeNextPoint() {
  while (true) {
    const auto next = std::ranges::find_if(_pointsOfInterest, IsInSight);
    if (next == _pointsOfInterest.end()) return {};
    // Copied first, since erasing invalidates the iterator.
    const engine::Ref<CinematicPoint> point = *next;
    _pointsOfInterest.erase(next);
    if (Camera && Camera->IsCustomTransformEnabled()) return point;
    // There is no camera to show it, or no longer: it changes unseen.
    point->UpdateMeshes();
  }
}

bool CinematicCameraManagerBehaviour::IsPopupVisible() const { return Context()->PopupManager->IsAnyVisibleInstance(); }

bool CinematicCameraManagerBehaviour::Welcome(std::int32_t jobLocationId) {
  // A point without a job location, or a location without a name key, opens no popup, and the tour
  // moves straight on.
  if (jobLocationId == CinematicPoint::NoJobLocation) return false;
  const std::string& key = Context()->Definitions().Get<JobLocationDefinition>(jobLocationId)->LocationLocaKey;
  if (key.empty()) return false;
  Context()->PopupManager->Open<WelcomePopupBehaviour>()->Init("GUI819", key, false);
  return true;
}

bool CinematicCameraManagerBehaviour::CheckAndFindCamera() {
  if (!Camera) Camera = CameraOfActiveScreen();
  // On the turntable without a camera the tour is refused and the points stay queued. On other
  // screens it goes ahead even without one, and the points change unseen.
  return Camera || Context()->ScreenManager->ActiveScreen() != ScreenEnum::Turntable;
}

engine::Ref<CameraBehaviour> CinematicCameraManagerBehaviour::CameraOfActiveScreen() const {
  if (Context()->ScreenManager->ActiveScreen() == ScreenEnum::Turntable) return {};
  return Context()->ScreenNavigatorManager->WorldCamera();
}

void CinematicCameraManagerBehaviour::StartCameraFollow() {
  // The rig takes the camera's pose before the camera is tied to it, so the handover itself moves
  // nothing.
  GameObjectUtils::CopyPositionAndRotation(GetTransform(), Camera->GetTransform());
  Context()->MarkerManager->SetActive(false);
  Camera->EnableCustomTransform(&GetTransform(), false);
  TriggerEvent(OnCinematicStartedEvent{});
}

void CinematicCameraManagerBehaviour::StopCameraFollow() {
  if (Camera) Camera->DisableCustomTransform();
  TriggerEvent(OnCinematicEndedEvent{});
}

void CinematicCameraManagerBehaviour::EndTour() {
  // A tween still under way would otherwise go on moving the rig after the tour.
  engine::KillTweens(GetTransform());
  // The exchange brings the markers back just once, and not at all if no tour was playing.
  if (std::exchange(_isPlaying, false)) Context()->MarkerManager->SetActive(true);
  StopCameraFollow();
}

void CinematicCameraManagerBehaviour::OnScreenChanged(const OnScreenChangedEvent&) {
  // Must come before Camera is replaced, or the old camera would stay tied to the rig.
  StopCameraFollow();
  Camera = CameraOfActiveScreen();
  // A tour under way is not restarted; TakeNextPoint checks the new camera when it goes on.
  if (!_isPlaying) Play();
}
