/*
 * Turns expired ship offers and contracts into reject commands, polling the models against server
 * time on every fourth frame.
 */
#include "world/ships/WorldShipsBehaviour.h"

#include "engine/frame/Time.h"
#include "model/ships/ShipCommands.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractModel.h"
#include "model/ships/ShipModel.h"
#include "world/ships/ShipOffers.h"

void WorldShipsBehaviour::Update() {
  // Passes on frames 3, 7, 11 and so on.
  if (engine::Time::FrameCount() % 4 != 3) return;
  CheckRegularShipExpiration();
  CheckMarivoShipExpiration();
}

void WorldShipsBehaviour::CheckRegularShipExpiration() {
  const auto ships = Context()->GetModel<IShipModel>();
  // An offer that runs out while its popup is open stays until the popup has closed.
  if (!ships || ShipOffers::IsPopupVisible(*Context())) return;
  for (const Shared<ShipData>& ship : ships->GetShips()) {
    if (!ship->IsExpired(Context()->ServerTime())) continue;
    Context()->ProcessCommand(ShipRejectInput{ship->SessionData->DefinitionId});
    // One offer is rejected per pass, so a second expired one waits for the next checked frame.
    return;
  }
}

void WorldShipsBehaviour::CheckMarivoShipExpiration() {
  const auto contracts = Context()->GetModel<IShipContractModel>();
  if (!contracts) return;
  for (const Shared<ShipContractSlotData>& slot : contracts->GetContracts()) {
    if (!slot->IsExpired(Context()->ServerTime())) continue;
    Context()->ProcessCommand(ShipContractRejectInput{slot->Session->ShipContractId()});
  }
}
