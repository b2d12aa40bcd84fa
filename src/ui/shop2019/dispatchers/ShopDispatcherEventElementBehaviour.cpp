/*
 * Runs the card of an event dispatcher, who comes through a special offer and is not paid for on
 * the card. Init fills the fixed parts and binds the button; Refresh looks up the matching offer,
 * then renews activity, remaining time and availability. Update repeats just the two parts that
 * depend on the clock, using the offer found by the last Refresh.
 */
#include "ui/shop2019/dispatchers/ShopDispatcherEventElementBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/shop/SpecialOffer.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/conditions/ShopOfferUtils.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "utils/time/UpdateState.h"

void ShopDispatcherEventElementBehaviour::Init(const Row<TemporaryDispatcherDefinition>& definition) {
  _dispatcherDefinition = definition;
  // The title is one common text, not the definition's own name key as on the hire card.
  OfferDisplay::SetTitle(DispatcherNameText, LocalizationProvider::Translate("GUI751"), definition->Id, *Context());
  ShowPortrait(DispatcherImage, definition->AssetName);
  EventPassButton->OnClick.Set(engine::Bind<&ShopDispatcherEventElementBehaviour::OnEventPassClicked>(this));
  Refresh();
}

void ShopDispatcherEventElementBehaviour::Update() {
  // RefreshActivityText reads the definition's id, so nothing may run before Init.
  if (!_dispatcherDefinition || !UpdateState::LowPriorityPrimeUpdate()) return;
  RefreshActivityText();
  RefreshRemainingTimeConstraint();
}

void ShopDispatcherEventElementBehaviour::Refresh() {
  // Has to come first, because the two constraint methods below read this field.
  _specialOffer = FindOffer();
  RefreshActivityText();
  RefreshRemainingTimeConstraint();
  RefreshAvailabilityCountConstraint();
}

// The count does not depend on the clock, so Refresh calls this and Update does not.
void ShopDispatcherEventElementBehaviour::RefreshAvailabilityCountConstraint() {
  if (_specialOffer) AvailableCountText->Value = OfferDisplay::Availability(*_specialOffer);
}

void ShopDispatcherEventElementBehaviour::RefreshActivityText() {
  const DateTime expiry =
      Context()->GetModel<IDispatcherModel>()->GetTemporaryDispatcherExpireAt(_dispatcherDefinition->Id);
  const bool isActive = expiry > Context()->ServerTime();
  StateMachine->CheckAndSetState(isActive ? ActiveStateName : InactiveStateName);
  // The button is blocked while he is at work. Once his time is over, the next low-rate Update
  // opens it again.
  EventPassButton->Interactable = !isActive;
  OfferDisplay::ShowTimeLeft(TimeLeftText, expiry, *Context());
}

void ShopDispatcherEventElementBehaviour::RefreshRemainingTimeConstraint() {
  // Stands before the access to GroupData, since there may be no matching offer.
  if (SpecialOfferExtensions::IsNullOrEmpty(_specialOffer)) return;
  OfferDisplay::ShowTimeLeft(RemainingTimeText, _specialOffer->GroupData->Availability().ExpiresAt, *Context());
}

Shared<SpecialOffer> ShopDispatcherEventElementBehaviour::FindOffer() const {
  return ShopOfferUtils::GetFirstSpecialOfferFor(ItemType::EventDispatcher, _dispatcherDefinition->Id, *Context());
}

void ShopDispatcherEventElementBehaviour::OnEventPassClicked() {
  // Looked up at the click, as the stored offer may be as old as the last Refresh. If none is
  // found, no popup opens.
  if (const Shared<SpecialOffer> offer = FindOffer()) Context()->PopupManager->Open<SpecialOfferPopup>()->Init(offer);
}
