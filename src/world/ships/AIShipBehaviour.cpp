/*
 * Runs the ship of an ordinary offer: Init stores its data and launches it, and either expiry at
 * the dock or acceptance ends its stay. Both go through Leave, which removes the marker before the
 * ship sets off without a rotation lock.
 */
#include "world/ships/AIShipBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/effects/MarkerManager.h"
#include "world/rails/ShipPathBehaviour.h"
#include "world/ships/ShipOffers.h"

void AIShipBehaviour::Init(Shared<ShipData> shipData, const engine::Ref<ShipPathBehaviour>& path) {
  _shipData = std::move(shipData);
  Launch(path);
  RegisterEvent<&AIShipBehaviour::OnShipAccepted>();
}

void AIShipBehaviour::BeforeDestroy() {
  SailingShipBehaviour::BeforeDestroy();
  UnregisterEvent<&AIShipBehaviour::OnShipAccepted>();
}

void AIShipBehaviour::UpdateDocked(DateTime now) {
  if (IsGone(now)) Leave();
}

void AIShipBehaviour::OpenOffer(DateTime) {
  ShipOffers::TryActivate(*Context(), *_shipData);
  // The popup opens whether or not the activation before it succeeded.
  ShipOffers::OpenPopup(*Context(), _shipData);
}

void AIShipBehaviour::Leave() {
  Context()->MarkerManager->DestroyMarker(GetTransform());
  SailAway(0);
}

void AIShipBehaviour::OnShipAccepted(const ShipModel::OnShipAcceptedEvent& event) {
  if (event.Ship != _shipData) return;
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::horn_speedboat);
  SwitchCargo(true);
  Leave();
}
