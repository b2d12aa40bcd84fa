#include "world/ships/ShipOffers.h"

#include "app/managers/PopupManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/ships/ShipCommands.h"
#include "model/ships/ShipModel.h"

void ShipOffers::TryActivate(PresentationContext& context, const ShipData& ship) {
  if (ship.CanActivate(context.ServerTime())) context.ProcessCommand(ShipActivateInput{ship.SessionData->DefinitionId});
}

void ShipOffers::OpenPopup(PresentationContext&, const Shared<ShipData>&) {
  // AWAITS(ShipPopupBehaviour): open it with the ship, or in its wait-for-ship state without one.
}

bool ShipOffers::IsPopupVisible(const PresentationContext&) {
  // AWAITS(ShipPopupBehaviour): whether it is visible.
  return false;
}
