/*
 * Sells one slot of the daily offer through the roulette. The session data supplies the reward,
 * the price and the number bought, while the definition supplies the limit. The base class
 * receives the expiry of the whole daily offer, which must therefore exist when the strategy is
 * created.
 */
#include "ui/popups/containers/strategies/TrainRouletteDailyOfferPopupStrategy.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ShopCategoryOrder.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"
#include "ui/shop/ShopStock.h"

TrainRouletteDailyOfferPopupStrategy::TrainRouletteDailyOfferPopupStrategy(PresentationContext& context,
                                                                           Shared<ShopDailyOfferItemSessionData> offer)
    : TrainRoulettePopupStrategy(context, context.GetModel<IShopModel>()->GetDailyOffer()->ExpireAt),
      _offer(std::move(offer)) {}

void TrainRouletteDailyOfferPopupStrategy::ShowOffer() {
  const auto definition = Context.Definitions().Get<DailyOfferDefinition>(_offer->DefinitionId);
  ShowForSale(_offer->Reward, _offer->Price, definition->AvailabilityCount, _offer->PurchaseCount);
}

bool TrainRouletteDailyOfferPopupStrategy::Purchase(int amount) {
  return ShopStock::BuyDailySlot(Context, _offer, amount);
}

void TrainRouletteDailyOfferPopupStrategy::OnCollectButtonClicked() {
  // The slot is shown again first, and the shop takes over only if the purchase count leaves
  // nothing more to buy.
  Init(*_popup);
  if (!Context.Definitions().Get<DailyOfferDefinition>(_offer->DefinitionId)->IsAvailable(_offer->PurchaseCount)) {
    ReturnToShop(ShopCategoryOrder::DailyOffer);
  }
}
