/*
 * Binds one building object to its data, its animation rig and its upgrade marker. Init may run
 * twice on an object, first as a preview without data or rig and later as the real building. Each
 * Play method sets a flag that blocks interaction, and the end of a timeline clears it and sends
 * the matching finish event. The marker follows the upgrade task in the data and is checked again
 * whenever that may have changed.
 */
#include "world/city/CityBuildingBehaviour.h"

#include "app/effects/MarkerManager.h"
#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/CityManager.h"
#include "engine/animation/TimelinePlayer.h"
#include "model/city/CityBuildings.h"
#include "ui/framework/game/markers/station/CityBuildingMarker2019Behaviour.h"
#include "world/animation/CityBuildingProceduralAnimationBehaviour.h"

void CityBuildingBehaviour::Init(Shared<IBuildingData> data, engine::Ref<CityBuildingAnimationsBehaviour> animations) {
  CityBuildingData = std::move(data);
  InitAnimations(std::move(animations));
  // Once: a preview that becomes the building may still lose its highlight.
  if (!std::exchange(_hasGlobalMaterials, true)) Context()->SharedMaterialManager->RecoverGlobalMaterials(Object());
  UpdateMarkerVisibility();
}

void CityBuildingBehaviour::BuildingClickAction() {
  if (Context()->CityManager->TryOpenBuildingPanelForExistingBuilding(&GetTransform(),
                                                                      CityBuildingData->InstanceId())) {
    UpdateMarkerVisibility();
  }
}

void CityBuildingBehaviour::UpdateMarkerVisibility() {
  // A preview has no data and so never gets a marker.
  if (!CityBuildingData || !CityBuildingData->UpgradeTask()) {
    Context()->MarkerManager->DestroyMarker(*MarkerLocation);
    _hasMarker = false;
  } else if (!_hasMarker) {
    const auto marker = Context()->MarkerManager->CreateMarker<CityBuildingMarker2019Behaviour>(*MarkerLocation);
    if (marker) marker->Init(CityBuildingData, MarkerAction());
    // If no marker could be made the flag stays false, and the next update tries again.
    _hasMarker = static_cast<bool>(marker);
  }
}

// Two animations run side by side: the timeline, whose end announces the finish, and the
// procedural one, which gets the target. Both need the rig, so a preview cannot play this.
void CityBuildingBehaviour::PlayRotateMove(engine::Vector3 newPosition, engine::Quaternion newRotation) {
  Play(_animations->AnimationRotate);
  _animations->ProceduralAnimation->Play(newPosition, newRotation);
}

template <class Finished>
void CityBuildingBehaviour::OnAnimationFinished(engine::TimelinePlayer&) {
  // Cleared before the event goes out, so that a listener sees the building as idle and an
  // animation that it starts keeps its own flag.
  _isPlaying = false;
  Finished event;
  event.Building = this;
  TriggerEvent(event);
}

void CityBuildingBehaviour::InitAnimations(engine::Ref<CityBuildingAnimationsBehaviour> animations) {
  // A new rig starts idle, whatever the former one was playing.
  _isPlaying = false;
  _animations = std::move(animations);
  if (!_animations) return;
  // The procedural move acts on the whole building and not only on the parts within the rig.
  _animations->ProceduralAnimation->AnimatedRoot = &GetTransform();
  // The second argument only tells the template which event to send; its value is not used.
  const auto announce = [this]<class Finished>(const engine::Ref<engine::TimelinePlayer>& player, Finished) {
    player->Stopped.Add(engine::Bind<&CityBuildingBehaviour::OnAnimationFinished<Finished>>(this));
  };
  announce(_animations->AnimationSelect, CityBuildingAnimations::SelectAnimationFinishedEvent{});
  announce(_animations->AnimationCreate, CityBuildingAnimations::CreateAnimationFinishedEvent{});
  // Settling ends with the same event as creating, so listeners need not tell the two apart.
  announce(_animations->AnimationSettle, CityBuildingAnimations::CreateAnimationFinishedEvent{});
  announce(_animations->AnimationUpgrade, CityBuildingAnimations::UpgradeAnimationFinishedEvent{});
  announce(_animations->AnimationLevelUp, CityBuildingAnimations::LevelUpAnimationFinishedEvent{});
  announce(_animations->AnimationToStash, CityBuildingAnimations::ToStashAnimationFinishedEvent{});
  announce(_animations->AnimationRotate, CityBuildingAnimations::RotateAnimationFinishedEvent{});
}

void CityBuildingBehaviour::Play(const engine::Ref<engine::TimelinePlayer>& player) {
  _isPlaying = true;
  player->Play();
}

void CityBuildingBehaviour::OnBuildingUpgradeTaskChanged(
    const CityModelEvents::OnCityBuildingUpgradeTaskChangedEvent& event) {
  // The event goes to every building, so those it does not concern drop out here.
  if (CityBuildingData && event.BuildingInstanceId == CityBuildingData->InstanceId()) UpdateMarkerVisibility();
}
