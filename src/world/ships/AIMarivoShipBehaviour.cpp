/*
 * Runs the ship of one contract on top of the sailing base class. Init stores the slot data before
 * Launch, which already reads the arrival times through the virtual methods. After that the check
 * at the dock or one of two model events sends the ship off, and BeforeDestroy takes back the
 * registrations made here and in the base.
 */
#include "world/ships/AIMarivoShipBehaviour.h"

#include "app/audio/SoundManager.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractExtensions.h"
#include "ui/popups/events/EventPopupBehaviour.h"
#include "world/rails/ShipPathBehaviour.h"

void AIMarivoShipBehaviour::Init(Shared<ShipContractSlotData> shipData, const engine::Ref<MarivoPathBehaviour>& path) {
  _shipData = std::move(shipData);
  Launch(path);
  RegisterEvent<&AIMarivoShipBehaviour::OnContractAccepted>();
  RegisterEvent<&AIMarivoShipBehaviour::OnContractRemoved>();
}

void AIMarivoShipBehaviour::BeforeDestroy() {
  SailingShipBehaviour::BeforeDestroy();
  UnregisterEvent<&AIMarivoShipBehaviour::OnContractAccepted>();
  UnregisterEvent<&AIMarivoShipBehaviour::OnContractRemoved>();
}

void AIMarivoShipBehaviour::UpdateDocked(DateTime now) {
  // No rotation lock here: the ship turns towards its way out at once, and its cargo stays as it
  // was.
  if (!_shipData->IsValid(now) || _shipData->IsAway()) SailAway(0);
}

void AIMarivoShipBehaviour::OpenOffer(DateTime now) {
  const Shared<EventData> event = ShipContractExtensions::GetEvent(ContractId().ContractListId, Context()->GameModel());
  if (!event) return;
  if (_shipData->CanActivate(now)) Context()->ProcessCommand(ShipContractActivateInput{ContractId()});
  Context()->PopupManager->Open<EventPopupBehaviour>()->Init(event, EventPopupTabs::ShipContract, {});
}

void AIMarivoShipBehaviour::OnContractAccepted(const ShipContractModel::OnShipContractAcceptedEvent& event) {
  // The event is not addressed to one ship, so each has to compare the contract id.
  if (event.ShipContractId != ContractId()) return;
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::horn_speedboat);
  SwitchCargo(true);
  SailAway(RotationLockDuration);
}

void AIMarivoShipBehaviour::OnContractRemoved(const ShipContractModel::OnShipContractRemovedEvent& event) {
  // SailAway ignores a ship that is already despawning, so a removal that follows an acceptance
  // does not start the lock anew.
  if (event.ShipContractId == ContractId()) SailAway(RotationLockDuration);
}
