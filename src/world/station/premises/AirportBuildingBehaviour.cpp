/*
 * Shows the building while one of its events is valid, and plays the plane's take-off when a
 * contract is removed. UpdateVisualState picks the event, stores it through Init and then switches
 * the geometry by it; Start, the registered events and the low-priority updates all lead there.
 */
#include "world/station/premises/AirportBuildingBehaviour.h"

#include <algorithm>

#include "engine/audio/AudioSource.h"
#include "engine/world/ParticleSystem.h"
#include "model/ships/ShipContractExtensions.h"
#include "ui/framework/animation/SimpleAnimation.h"
#include "utils/time/UpdateState.h"

void AirportBuildingBehaviour::OnEnable() {
  StopAnimation();
  RegisterEvent<&AirportBuildingBehaviour::OnContractRemoved>();
}

void AirportBuildingBehaviour::Start() {
  RegisterEvent<&AirportBuildingBehaviour::OnEventActivated>();
  RegisterEvent<&AirportBuildingBehaviour::OnPlayerLevelUp>();
  UpdateVisualState();
}

void AirportBuildingBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) UpdateVisualState();
}

void AirportBuildingBehaviour::OnDisable() {
  StopAnimation();
  // Only the contract event is dropped here, not those that Start registered.
  UnregisterEvent<&AirportBuildingBehaviour::OnContractRemoved>();
}

void AirportBuildingBehaviour::PlayAnimation() {
  SimpleAnimationExtensions::Animate(Plane, PlaneAnimation);
  // Particles of an earlier take-off are cleared, so that the effect starts afresh when contracts
  // follow each other quickly.
  ParticleSystem->Clear();
  ParticleSystem->Play();
  if (PlaneAudio) PlaneAudio->Play();
}

void AirportBuildingBehaviour::StopAnimation() {
  if (PlaneAudio) PlaneAudio->Stop();
  if (!Plane) return;  // the scene is being taken down
  SimpleAnimationExtensions::OverwriteDefaultAnimationValues(Plane, PlaneAnimation);
  SimpleAnimationExtensions::CancelAnimation(*Plane);
  ParticleSystem->Stop();
}

std::string AirportBuildingBehaviour::TabNow() const {
  // Event is read without a check: BuildingClickAction asks for the tab only after IsEventValid.
  return Event->Availability().IsPlayable(Context()->ServerTime()) ? EventPopupTabs::Contracts : _tabToOpen;
}

void AirportBuildingBehaviour::UpdateVisualState() {
  const auto events = Context()->GetModel<IEventsModel>();
  const auto valid = std::ranges::find_if(EventIds, [&](std::int32_t id) { return events->IsValid(id); });
  // The order of EventIds decides: of 7 and 9, both valid, 7 is served. With none valid the event
  // is cleared, which also hides the geometry below.
  Init(valid == EventIds.end() ? nullptr : events->Get(*valid));
  Geometry->SetActive(IsEventValid());
}
