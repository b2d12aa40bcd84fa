/*
 * Presents a container offer of the shop on the roulette and buys it. The constructor keeps only
 * the raw container list, and ShowOffer picks the concrete offer from it each time. HasRoom and
 * Purchase work on that pick, so ShowOffer must have found one before they run.
 */
#include "ui/popups/containers/strategies/TrainRouletteContainerPopupStrategy.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ShopCategoryOrder.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/shop/ShopUtils.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/conditions/ShopOfferUtils.h"
#include "ui/hud/containers/ContainerInfoPanelProxy.h"
#include "ui/hud/containers/IRoulette.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"
#include "ui/shop/offers/ShopPayment.h"

TrainRouletteContainerPopupStrategy::TrainRouletteContainerPopupStrategy(PresentationContext& context,
                                                                         const Row<OfferContainerDefinition>& offer)
    : TrainRoulettePopupStrategy(context), _containers(offer->Containers.Raw) {}

void TrainRouletteContainerPopupStrategy::ShowOffer() {
  const auto shop = Context.GetModel<IShopModel>();
  _offer = shop->GetMostSuitableContainerPerOffer(_containers);
  if (!_offer) {
    Log::Error(fmt::format("Replacement offer was null, returning to shop. Last bought offer={}",
                           _popup->LastBoughtTrainOfferId()));
    ShowNothing();
    return ReturnToShop(ShopCategoryOrder::Train);
  }

  // One reading of the server time serves both the remaining time and the sum. With ten minutes
  // left at 12:00, AvailableAt is 12:10.
  const DateTime now = Context.ServerTime();
  const ArticleVO price =
      ShopOfferUtils::IsFreeInTutorial(*_offer, Context) ? ArticleVO{SpecialArticles::Gems, 0} : _offer->Price();
  _popup->ContainerInfoPanel->Init(
      {.Definition = Context.Definitions().Get<ContainerDefinition>(_offer->Containers().at(0)),
       .Price = price,
       .CustomAvailableCount = "",
       .AvailableAt = now + shop->GetRemainingTimeToOfferContainerAvailable(_offer->Id, now),
       .AllowMultiPurchase = CostsArticles(price),
       .OnBuyClick = BuyAction(price)});

  // The strip prefers trains, and falls back to articles only when the offer can yield no train.
  std::vector<ItemVO> rewards = TrainItemsOf(ShopUtils::GetPossibleTrainIds(*_offer, Context.GameModel()));
  if (rewards.empty()) rewards = ShopUtils::GetPossibleArticles(*_offer, Context.GameModel());
  _popup->Roulette->Init(rewards, rewards, 0);
}

// Only an offer that may yield a train needs space in the depot, so the others skip the check.
bool TrainRouletteContainerPopupStrategy::HasRoom() {
  return ShopUtils::GetPossibleTrainIds(*_offer, Context.GameModel()).empty() || ShopPayment::CheckDepot(Context);
}

// When the offer is free in the tutorial, the first test already answers true, so no command is
// sent and the purchase still counts as accepted.
bool TrainRouletteContainerPopupStrategy::Purchase(int amount) {
  // The tutorial's container is its own reward.
  return ShopOfferUtils::IsFreeInTutorial(*_offer, Context) ||
         Context.ProcessCommand(BuyContainerInput{_offer->Id, amount});
}
