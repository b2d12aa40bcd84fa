/*
 * Puts a launch marker on the anchor once the quest is claimed. A press goes through Launch, which
 * removes the marker and starts the clip with HideObjects as its callback. An enable after that
 * finds the launch flag set and hides the objects at once.
 */
#include "world/localmap/scenery/RegionQuestButtonBehaviour.h"

#include "app/effects/MarkerManager.h"
#include "engine/world/ParticleSystem.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/animation/SimpleAnimation.h"
#include "world/animation/EventBuildingCustomAnimationBehaviour.h"

void RegionQuestButtonBehaviour::OnEnable() {
  if (_hasLaunched) return HideObjects();
  const Shared<RegionQuestData> quest = FindQuest();
  if (!quest || !quest->IsClaimed() || !HudMarkerAnchor) return;
  CreateLaunchButton(*Context(), *HudMarkerAnchor, LaunchButtonSprite,
                     engine::Bind<&RegionQuestButtonBehaviour::Launch>(this));
}

void RegionQuestButtonBehaviour::Launch() {
  Context()->MarkerManager->DestroyMarker(*HudMarkerAnchor);
  // Set before the clip starts, so that an enable during the flight does not offer a second
  // launch.
  _hasLaunched = true;
  PlayAnimation();
}

void RegionQuestButtonBehaviour::PlayAnimation() {
  SimpleAnimationExtensions::Animate(Rocket, LaunchAnimation,
                                     engine::Bind<&RegionQuestButtonBehaviour::HideObjects>(this));
  if (!ParticleSystem) return;
  // Drops particles left from an earlier play, so that the effect starts afresh.
  ParticleSystem->Clear();
  ParticleSystem->Play();
}

void RegionQuestButtonBehaviour::StopAnimation() {
  SimpleAnimationExtensions::OverwriteDefaultAnimationValues(Rocket, LaunchAnimation);
  SimpleAnimationExtensions::CancelAnimation(*Rocket);
  if (ParticleSystem) ParticleSystem->Stop();
}

void RegionQuestButtonBehaviour::HideObjects() {
  for (const auto& object : ObjectsToHideAfterLaunch) object->SetActive(false);
}
