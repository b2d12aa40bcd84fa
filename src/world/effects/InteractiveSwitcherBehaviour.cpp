/*
 * Runs a cycle of tap and pause. Step removes the marker, starts the animation and shows the next
 * stage; after the delay Prepare stops the animation and offers the marker again.
 */
#include "world/effects/InteractiveSwitcherBehaviour.h"

#include "app/effects/MarkerManager.h"
#include "app/screens/InputManager.h"
#include "engine/frame/Time.h"
#include "world/animation/EventBuildingCustomAnimationBehaviour.h"
#include "world/effects/MeshSwitcherBehaviour.h"

void InteractiveSwitcherBehaviour::OnEnable() {
  // The index outlives disabling, so the stage reached is shown again. Prepare then runs directly,
  // because OnDisable cancelled the one that was pending.
  if (_switcher) _switcher->SelectMesh(_index);
  Prepare();
}

void InteractiveSwitcherBehaviour::Prepare() {
  if (_animation) _animation->StopAnimation();
  if (!_markerParent) return;
  CreateLaunchButton(*Context(), *_markerParent, _markerSprite,
                     engine::Bind<&InteractiveSwitcherBehaviour::Step>(this));
}

void InteractiveSwitcherBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  // Only taps on the object need this time check, as the marker is gone until Prepare brings it
  // back.
  if (Context()->InputManager->IsWorldObjectSelectable(pointer) && engine::Time::Now() > _clickableAt) Step();
}

void InteractiveSwitcherBehaviour::Step() {
  if (_markerParent) Context()->MarkerManager->DestroyMarker(*_markerParent);
  ScheduleOnce<&InteractiveSwitcherBehaviour::Prepare>(_delayBetweenClicks);
  _clickableAt = engine::Time::Now() + _delayBetweenClicks;
  if (_animation) _animation->PlayAnimation();
  if (!_switcher || _switcher->Meshes.empty()) return;
  // Wraps around: with 3 meshes, stage 2 is followed by 0.
  _index = (_index + 1) % static_cast<int>(_switcher->Meshes.size());
  _switcher->SelectMesh(_index);
}
