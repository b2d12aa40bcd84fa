/*
 * Holds the tap handling shared by the dock and the trade train: callers first try to activate the
 * offer, then open its popup.
 */
#include "world/ships/ShipOffers.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "model/ships/ShipCommands.h"
#include "model/ships/ShipModel.h"
#include "ui/popups/harbour/ShipPopupBehaviour.h"

// CanActivate is the gate, so callers can run this on every tap.
void ShipOffers::TryActivate(PresentationContext& context, const ShipData& ship) {
  if (ship.CanActivate(context.ServerTime())) context.ProcessCommand(ShipActivateInput{ship.SessionData->DefinitionId});
}

void ShipOffers::OpenPopup(PresentationContext& context, const Shared<ShipData>& ship) {
  context.PopupManager->Open<ShipPopupBehaviour>()->Init(ship);
}

bool ShipOffers::IsPopupVisible(const PresentationContext& context) {
  return context.PopupManager->IsVisible<ShipPopupBehaviour>();
}
