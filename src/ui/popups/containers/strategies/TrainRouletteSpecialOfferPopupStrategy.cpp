/*
 * Sells one special offer pack through the shared roulette flow. ShowOffer takes the panel from
 * Describe, adds the price text, the other goods and whatever stands in the way of buying, and
 * then fills the strip. A tap on the buy button comes back through the base class to Purchase, and
 * collecting shows the offer again or leads on to the shop.
 */
#include "ui/popups/containers/strategies/TrainRouletteSpecialOfferPopupStrategy.h"

#include <fmt/format.h>

#include "app/screens/ShopCategoryOrder.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/ShopModel.h"
#include "model/shop/ShopUtils.h"
#include "model/shop/SpecialOffer.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/hud/containers/ContainerInfoPanelBehaviour.h"
#include "ui/hud/containers/ContainerInfoPanelProxy.h"
#include "ui/hud/containers/IRoulette.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"

namespace {

/// "+ 500 Gold", and so on, a line each.
std::string BesidesContainers(const RewardVO& reward, PresentationContext& context) {
  std::string goods;
  for (const ItemVO& item : context.GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(reward)) {
    if (item.Id == ItemType::Container) continue;
    const ItemVisualData visuals = ItemExtensions::GetVisuals(item, context);
    // The line break goes before a line and is left out for the first, so two goods give two lines
    // with one break between them and none at the end.
    goods += fmt::format("{}+ {} {}", goods.empty() ? "" : "\n", visuals.Description,
                         LocalizationProvider::Translate(visuals.Name));
  }
  return goods;
}

}  // namespace

// The base class is initialised before the member, so the expiry date is read from the offer
// before std::move empties the parameter.
TrainRouletteSpecialOfferPopupStrategy::TrainRouletteSpecialOfferPopupStrategy(PresentationContext& context,
                                                                               Shared<SpecialOffer> offer)
    : TrainRoulettePopupStrategy(context, offer->GroupData->Availability().ExpiresAt),
      _specialOffer(std::move(offer)) {}

void TrainRouletteSpecialOfferPopupStrategy::ShowOffer() {
  const OfferSpecialPackDefinition& pack = *_specialOffer->Definition;
  std::optional<ContainerPanelParameters> panel =
      Describe(pack.Reward(), pack.Price(), pack.AvailableCount, _specialOffer->PurchaseCount());
  if (!panel) return ShowNothing();
  panel->PriceText = OfferDisplay::Price(pack);
  panel->AlsoInside = BesidesContainers(pack.Reward(), Context);
  // When the offer cannot be bought, the panel is still shown, but without a buy action.
  if (SpecialOfferPurchase::CanBuy(*_specialOffer, Context)) panel->OnBuyClick = BuyAction(pack.Price());
  panel->CustomPrice = SpecialOfferPurchase::Obstacle(*_specialOffer, Context);
  // The obstacle's text takes the place of the price, so the price itself is removed.
  if (!panel->CustomPrice.empty()) panel->Price.reset();
  _popup->ContainerInfoPanel->Init(*panel);

  const ContainerDefinition& container = *panel->Definition;
  const bool isLucky = container.ContainerTypeId()->IsLucky();
  const std::vector<ItemVO> rewards = ShopUtils::GetPossibleRewards(pack.Reward(), Context.GameModel());
  // A unique train brings the lucky look as well, but just a lucky container narrows the second
  // list to the trains that remain.
  if (isLucky || container.HasUniqueTrain()) _popup->ShowLuckyRoulette();
  _popup->Roulette->Init(
      rewards, isLucky ? TrainItemsOf(Context.GetModel<IContainerModel>()->GetRemainingTrains(container.Id)) : rewards,
      container.Power);
  _popup->GuoanoArticleTarget->SetActive(true);
}

bool TrainRouletteSpecialOfferPopupStrategy::Purchase(int) {
  // Kept in locals, because sending the command may close the popup and end this strategy. The
  // reward animation then still has its offer and context without touching a member.
  const Shared<SpecialOffer> offer = _specialOffer;
  PresentationContext& context = Context;
  if (!SpecialOfferPurchase::Send(*offer, context)) return false;
  SpecialOfferPurchase::AnimateReward(*offer, context);
  return true;
}

void TrainRouletteSpecialOfferPopupStrategy::OnCollectButtonClicked() {
  // The offer is drawn again first, even when it has run out; the way to the shop follows after
  // that.
  Init(*_popup);
  if (!_specialOffer->IsAvailable()) ReturnToShop(ShopCategoryOrder::SpecialOffer);
}
