/*
 * Presents a pack as one stage of its group. The state is worked out from the offer and the pack
 * before it, and the visuals and the button both follow from that one value. A purchase anywhere
 * in the group makes the card work out its state again, which is how buying one stage unlocks the
 * next without new cards.
 */
#include "ui/shop/packs/SpecialOfferStagedModuleBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"

SpecialOfferStagedModuleBehaviour::State SpecialOfferStagedModuleBehaviour::GetState() const {
  // Tested first, so an offer that is no longer available counts as purchased even if a pack
  // before it is still outstanding.
  if (!Offer->IsAvailable()) return State::Purchased;
  return SpecialOfferPurchase::PackBefore(*Offer, *Context()) ? State::Locked : State::Available;
}

void SpecialOfferStagedModuleBehaviour::Show() {
  const State state = GetState();
  InitVisuals(state);
  InitButton(state);
  RegisterEvent<&SpecialOfferStagedModuleBehaviour::OnSpecialOfferPurchased>();
}

void SpecialOfferStagedModuleBehaviour::OnReturnToPool() {
  // Must precede the base call, which clears Offer: the event handler reads the group through it.
  UnregisterEvent<&SpecialOfferStagedModuleBehaviour::OnSpecialOfferPurchased>();
  SpecialOfferPackModuleBehaviour::OnReturnToPool();
}

void SpecialOfferStagedModuleBehaviour::InitVisuals(State state) {
  const auto& stages = OfferGroupData().SpecialOffers;
  // Stages count from 1: the third offer of four is found at index 2 and becomes stage 3. The
  // offer has to be in its group's list, or the number would be one past the count.
  const auto stage = static_cast<std::int32_t>(std::ranges::find(stages, Offer) - stages.begin()) + 1;
  _stageText->Value = LocalizationProvider::Translate("GUI1056", stage);
  const bool isLast = stage == std::ssize(stages);
  // Written even when there is no sprite, so that a reused card loses the one of its former stage.
  // In a group of one pack the stage is both first and last, and the first sprite, if set,
  // replaces the last.
  _backgroundColorImage->Sprite = isLast ? _lastElementBackgroundSprite : nullptr;
  if (stage == 1 && _firstElementBackgroundSprite) _backgroundColorImage->Sprite = _firstElementBackgroundSprite;

  const bool isPurchased = state == State::Purchased;
  const bool isLocked = state == State::Locked;
  CardParts::Show(_shineImage, state == State::Available);
  CardParts::Show(_leftShadowImage, isLocked);
  CardParts::Show(_lockedPanel, isLocked);
  CardParts::Show(_rightShadowImage, isPurchased);
  CardParts::Show(_purchasedPanel, isPurchased);
  std::tie(_backgroundColorImage->Color, _gradientImage->Color) = ColorsOf(state);
  // Setting null takes the grey off again when the card is reused for a stage that is not
  // purchased.
  for (const auto& graphic : _grayscaleGraphics) graphic->Material = isPurchased ? _grayscaleMaterial : nullptr;
}

std::pair<engine::Color, engine::Color> SpecialOfferStagedModuleBehaviour::ColorsOf(State state) const {
  if (state == State::Purchased) return {_purchasedColor, _purchasedHighlightColor};
  if (state == State::Locked) return {_unavailableColor, _unavailableHighlightColor};
  return {_availableColor, _availableHighlightColor};
}

void SpecialOfferStagedModuleBehaviour::InitButton(State state) {
  // A locked stage keeps its button, and a press there can explain the lock; a purchased one needs
  // neither price nor handlers.
  if (!CardParts::Show(_buyButton, state != State::Purchased)) return;
  if (!PackDefinition().Price().IsValid()) return CardParts::ShowNotForSale(*_buyButton);
  // A video may end after the card has been given another pack: it pays for this one.
  CardParts::SellFor(
      *_buyButton, PackDefinition().Price(), VideoRewardType::StagedOffer,
      [offer = Offer] { return SpecialOfferPurchase::CanBuy(*offer, *Context()); },
      [offer = Offer] { OnPaymentConfirmed(*offer); }, [] { CardParts::SayLocked(); });
}

void SpecialOfferStagedModuleBehaviour::OnPaymentConfirmed(const SpecialOffer& offer) {
  // Containers are opened only if the purchase was sent; otherwise the player stays where they
  // are.
  if (SpecialOfferPurchase::Send(offer, *Context())) OpenContainersOf(offer);
}

void SpecialOfferStagedModuleBehaviour::OnSpecialOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event) {
  // The whole group matters and not just this offer, because the purchase of an earlier stage can
  // unlock this one.
  if (event.GroupId != OfferGroupData().Definition->Id) return;
  Show();
  // Just the card of the pack that was bought animates its rewards; the others only redraw.
  if (event.OfferId == Offer->DefinitionId()) _rewards->AnimateArticles();
}
