#include "ui/shop/packs/SpecialOfferStagedModuleBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"

SpecialOfferStagedModuleBehaviour::State SpecialOfferStagedModuleBehaviour::GetState() const {
  if (!Offer->IsAvailable()) return State::Purchased;
  const std::int32_t required = Pack().RequiredPackId;
  const bool isReached = required == 0 || Context()->GetModel<IShopModel>()->IsSpecialOfferPurchased(
                                              OfferGroupData().Definition->Id, required);
  return isReached ? State::Available : State::Locked;
}

void SpecialOfferStagedModuleBehaviour::Show() {
  const State state = GetState();
  InitVisuals(state);
  InitButton(state);
  RegisterEvent<&SpecialOfferStagedModuleBehaviour::OnSpecialOfferPurchased>();
  const double secondsLeft = (OfferGroupData().Availability().ExpiresAt - Context()->ServerTime()).TotalSeconds();
  if (secondsLeft > 0) ScheduleOnce<&SpecialOfferStagedModuleBehaviour::Show>(secondsLeft + 1);
}

void SpecialOfferStagedModuleBehaviour::OnReturnToPool() {
  UnregisterEvent<&SpecialOfferStagedModuleBehaviour::OnSpecialOfferPurchased>();
  Unschedule<&SpecialOfferStagedModuleBehaviour::Show>();
  SpecialOfferPackModuleBehaviour::OnReturnToPool();
}

void SpecialOfferStagedModuleBehaviour::InitVisuals(State state) {
  const auto& stages = OfferGroupData().SpecialOffers;
  const auto stage = static_cast<std::int32_t>(std::ranges::find(stages, Offer) - stages.begin()) + 1;
  _stageText->Value = LocalizationProvider::Translate("GUI1056", stage);
  const bool isLast = stage == std::ssize(stages);
  _backgroundColorImage->Sprite = stage == 1 && _firstElementBackgroundSprite ? _firstElementBackgroundSprite
                                  : isLast                                    ? _lastElementBackgroundSprite
                                                                              : nullptr;

  const bool isPurchased = state == State::Purchased;
  const bool isLocked = state == State::Locked;
  CardParts::Show(_shineImage, state == State::Available);
  CardParts::Show(_leftShadowImage, isLocked);
  CardParts::Show(_lockedPanel, isLocked);
  CardParts::Show(_rightShadowImage, isPurchased);
  CardParts::Show(_purchasedPanel, isPurchased);
  _backgroundColorImage->Color = isPurchased ? _purchasedColor : isLocked ? _unavailableColor : _availableColor;
  _gradientImage->Color = isPurchased ? _purchasedHighlightColor
                          : isLocked  ? _unavailableHighlightColor
                                      : _availableHighlightColor;
  for (const auto& graphic : _grayscaleGraphics) graphic->Material = isPurchased ? _grayscaleMaterial : nullptr;
}

void SpecialOfferStagedModuleBehaviour::InitButton(State state) {
  if (!CardParts::Show(_buyButton, state != State::Purchased)) return;
  if (!Pack().Price().IsValid()) return CardParts::ShowNotForSale(*_buyButton);
  const auto buy = [offer = Offer] {
    if (SpecialOfferPurchase::Send(*offer, *Context())) OpenContainersOf(*offer);
  };
  CardParts::SellFor(
      *_buyButton, Pack().Price(), VideoRewardType::StagedOffer,
      [offer = Offer] { return SpecialOfferPurchase::CanBuy(*offer, *Context()); }, buy,
      [] { CardParts::SayLocked(); });
}

void SpecialOfferStagedModuleBehaviour::OnSpecialOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event) {
  if (event.GroupId != OfferGroupData().Definition->Id) return;
  Show();
  if (event.OfferId == Offer->DefinitionId()) _rewards->AnimateArticles();
}
