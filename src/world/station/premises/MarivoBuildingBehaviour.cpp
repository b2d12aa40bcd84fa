/*
 * Shows the building while the active contract list has its PresentationId and that list's event
 * is valid, and keeps a marker that opens the offer of a pass. UpdateVisualState refreshes the
 * event and the visibility, and turns to the marker only when no offer is found. EvaluateMarker
 * searches for the offer and creates or destroys the marker; it runs at start, when an offer comes
 * or is bought, and when the popup closes.
 */
#include "world/station/premises/MarivoBuildingBehaviour.h"

#include "app/effects/MarkerManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ShipContractListDefinition.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "model/ships/ShipContractExtensions.h"
#include "model/ships/ShipContractModel.h"
#include "ui/framework/game/markers/ClickableMarkers.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "utils/time/UpdateState.h"

void MarivoBuildingBehaviour::Start() {
  RegisterEvent<&MarivoBuildingBehaviour::OnEventActivated>();
  RegisterEvent<&MarivoBuildingBehaviour::OnPlayerLevelUp>();
  RegisterEvent<&MarivoBuildingBehaviour::OnOfferReceived>();
  RegisterEvent<&MarivoBuildingBehaviour::OnOfferPurchased>();
  UpdateVisualState();
  EvaluateMarker();
}

void MarivoBuildingBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) UpdateVisualState();
}

bool MarivoBuildingBehaviour::IsInteractionPossible() const {
  const auto list = Context()->GetModel<IShipContractModel>()->GetActiveList(Context()->ServerTime());
  // Replaces the base's test of the event, so BuildingClickAction still has to check the event
  // itself.
  return list && list->PresentationDataId == PresentationId;
}

void MarivoBuildingBehaviour::UpdateVisualState() {
  if (!FindPassOffer()) EvaluateMarker();  // it has ended with the event, or before
  Init(ShipContractExtensions::GetEvent(ContractListId, Context()->GameModel()));
  const auto list = Context()->GetModel<IShipContractModel>()->GetActiveList(Context()->ServerTime());
  // The order matters: without an active list IsInteractionPossible is false, and the null list is
  // never dereferenced.
  Object().SetActive(IsInteractionPossible() && ShipContractExtensions::IsEventValid(*list, Context()->GameModel()));
}

void MarivoBuildingBehaviour::EvaluateMarker() {
  const Shared<SpecialOffer> offer = FindPassOffer();
  if (!offer) return Context()->MarkerManager->DestroyMarker(*MarkerLocation);
  // The offer is captured by value, so this marker opens the one found here, whatever a later
  // search finds.
  const engine::Delegate<> open = engine::Delegate<>([this, offer] { OpenSpecialOfferPopup(offer); }).OwnedBy(this);
  Context()->MarkerManager->CreateMarker<MarivoMarkerBehaviour>(*MarkerLocation, {open});
}

Shared<SpecialOffer> MarivoBuildingBehaviour::FindPassOffer() const {
  const Shared<EventData> event = ShipContractExtensions::GetEvent(ContractListId, Context()->GameModel());
  if (!event || !event->Availability().IsValid(Context()->ServerTime())) return {};
  for (const auto& slot : Context()->Definitions().Get<ShipContractSlotDefinition>()) {
    // UnlockedBy 0 means that there is no pass to look up. With slots of 0, 5 and 6, where only 6
    // has an offer, the first is skipped, 5 yields nothing and the offer for 6 is returned.
    if (slot->ContractListId != event->Definition->ShipContractListId || slot->UnlockedBy == 0) continue;
    if (auto offer = EventUtils::GetSpecialOfferForEventPass(slot->UnlockedBy, *Context())) return offer;
  }
  return {};
}

void MarivoBuildingBehaviour::OpenSpecialOfferPopup(const Shared<SpecialOffer>& specialOffer) {
  // The offer may be gone when the popup closes, so the marker is judged again.
  const auto onClose = engine::Bind<&MarivoBuildingBehaviour::EvaluateMarker>(this);
  Context()->PopupManager->Open<SpecialOfferPopup>()->Init(specialOffer, onClose);
}
