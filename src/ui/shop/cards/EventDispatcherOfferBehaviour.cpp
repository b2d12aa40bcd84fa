/*
 * Fills the card of a dispatcher who comes with a special offer, and reacts when that offer is
 * bought. Init looks the offer up and keeps it in _soData, for the countdown and for recognising
 * the purchase, while a click looks it up anew. A change of the dispatchers leads through Refresh
 * back into Init.
 */
#include "ui/shop/cards/EventDispatcherOfferBehaviour.h"

#include "ui/framework/game/buttons/VideoStrategy.h"
#include "ui/framework/game/conditions/ShopOfferUtils.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/SpecialOfferPopup.h"

void EventDispatcherOfferBehaviour::Init(const Row<TemporaryDispatcherDefinition>& definition) {
  Show(definition, "GUI751");
  RegisterEvent<&EventDispatcherOfferBehaviour::OnSpecialOfferPurchased>();
  // FindOffer reads _definition, which Init does not set itself, so Show has to run first.
  // InitTimeLeft in turn needs the new _soData.
  _soData = FindOffer();
  InitTimeLeft();
}

void EventDispatcherOfferBehaviour::InitTimeLeft() {
  if (_eventPassButton) _eventPassButton->Init(engine::Bind<&EventDispatcherOfferBehaviour::OnEventPassClicked>(this));
  CardParts::Show(_buyButtonsPanel, !IsAtWork(_definition->Id));
  // An empty offer hides the countdown; _soData is read only past this check.
  if (CardParts::Show(_timeLeft, !SpecialOfferExtensions::IsNullOrEmpty(_soData))) {
    _timeLeft->Init(_soData->GroupData->Availability().ExpiresAt);
  }
}

void EventDispatcherOfferBehaviour::Refresh() { Init(_definition); }

void EventDispatcherOfferBehaviour::OnReturnToPool() {
  TimedDispatcherOfferBehaviour::OnReturnToPool();
  // The pooled card keeps its _soData, so a purchase could still match it if the card went on
  // listening.
  UnregisterEvent<&EventDispatcherOfferBehaviour::OnSpecialOfferPurchased>();
}

Shared<SpecialOffer> EventDispatcherOfferBehaviour::FindOffer() const {
  return ShopOfferUtils::GetFirstSpecialOfferFor(ItemType::EventDispatcher, _definition->Id, *Context());
}

void EventDispatcherOfferBehaviour::OnEventPassClicked() {
  // Uses what is found at the moment of the click, not _soData from the last Init; if nothing is
  // found, no popup opens.
  const Shared<SpecialOffer> offer = FindOffer();
  if (!SpecialOfferExtensions::IsNullOrEmpty(offer))
    Context()->PopupManager->Open<SpecialOfferPopup>()->Init(offer, {});
}

/// It comes before the pack's reward is given.
void EventDispatcherOfferBehaviour::OnSpecialOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event) {
  if (SpecialOfferExtensions::IsNullOrEmpty(_soData)) return;
  // Both ids must match, so buying another offer of the same group plays nothing.
  if (event.GroupId == _soData->GroupData->Session->DefinitionId && event.OfferId == _soData->DefinitionId()) {
    PlayDispatcherPurchasedAnimation(_definition->Id);
  }
}
