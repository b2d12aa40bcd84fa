#include "ui/popups/containers/strategies/TrainRouletteDailyOfferPopupStrategy.h"

#include "app/presentation/TryProcessCommand.h"
#include "app/screens/ShopCategoryOrder.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "model/shop/ShopCommands.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"

void TrainRouletteDailyOfferPopupStrategy::ShowOffer() {
  const auto definition = Context.Definitions().Get<DailyOfferDefinition>(_offer->DefinitionId);
  ShowForSale(_offer->Reward, _offer->Price, definition->AvailabilityCount, _offer->PurchaseCount);
}

bool TrainRouletteDailyOfferPopupStrategy::Purchase(int amount) {
  return TryProcessCommand(Context, BuyDailyOfferInput{_offer->Slot, amount});
}

void TrainRouletteDailyOfferPopupStrategy::OnCollectButtonClicked() {
  Init(*_popup);
  if (!Context.Definitions().Get<DailyOfferDefinition>(_offer->DefinitionId)->IsAvailable(_offer->PurchaseCount)) {
    ReturnToShop(ShopCategoryOrder::DailyOffer);
  }
}
