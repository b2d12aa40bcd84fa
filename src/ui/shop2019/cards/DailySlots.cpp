/*
 * Holds the selling steps for the slots of the daily offer, without state of its own: the slot and
 * the context come in with each call. A slot is either paid for on the card, ending in the buy
 * command, or handed to the roulette while the shop steps aside.
 */
#include "ui/shop2019/cards/DailySlots.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop/offers/ShopPayment.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"

namespace DailySlots {

Row<DailyOfferDefinition> DefinitionOf(const Slot& slot, const PresentationContext& context) {
  return context.Definitions().Get<DailyOfferDefinition>(slot->DefinitionId);
}

bool IsOver(const PresentationContext& context) {
  return context.GetModel<IShopModel>()->GetDailyOffer()->IsExpired(context.ServerTime());
}

void DispatchBuyDailyOfferCommand(const Slot& slot, PresentationContext& context) {
  ShopStock::BuyDailySlot(context, slot, 0);
}

void BuyOnCard(const Slot& slot, PresentationContext& context) {
  context.PopupManager->Get<TurntableContainerPopupBehaviour>()->ClearLastBoughtTrainOfferId();
  // The callback keeps its own share of the slot, which so stays alive while the player pays or
  // watches; the context is held by reference and has to live until then.
  ShopPayment::PayOrWatch(context, slot->Price, VideoRewardType::DailyOffer,
                          [slot, &context] { DispatchBuyDailyOfferCommand(slot, context); });
}

void BuyOnTurntable(const Slot& slot, PresentationContext& context) {
  // Checked here too, so that no caller opens the roulette for an expired offer.
  if (IsOver(context)) return;
  context.ScreenNavigatorManager->NavigateToTrainRoulette(
      slot, context.PopupManager->Get<ShopPopup2019Behaviour>()->StepAside(ShopCategoryOrder::DailyOffer));
}

void TryAnimateCollect(const Slot& slot, const PresentationContext& context) {
  if (const auto item = slot->Reward.First(ItemType::Article)) {
    context.ArticleAnimatorManager->AnimateCollect(item->ToArticle(), 0.5f);
  }
}

}  // namespace DailySlots
