/*
 * Holds the rules for buying a pack and what follows a purchase. CanBuy is the single test that
 * the button, Buy and Send share, while Obstacle words the reasons that are shown in place of a
 * price. Buy passes the payment to ShopPayment and gives it an action that calls Send, and Send
 * issues the command. The functions keep no state of their own: everything is read from the offer
 * and the models at each call.
 */
#include "ui/shop/offers/SpecialOfferPurchase.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/ShopPayment.h"

namespace SpecialOfferPurchase {

bool HasExpired(const SpecialOffer& offer, const PresentationContext& context) {
  return offer.GroupData->Availability().HasExpired(context.ServerTime());
}

// With RequiredPackId 7 in group 3, the shop is asked whether pack 7 of group 3 was purchased. If
// not, the definition of pack 7 is returned; a required id of 0 means there is no condition.
Row<OfferSpecialPackDefinition> PackBefore(const SpecialOffer& offer, const PresentationContext& context) {
  const std::int32_t required = offer.Definition->RequiredPackId;
  if (required == 0 ||
      context.GetModel<IShopModel>()->IsSpecialOfferPurchased(offer.GroupData->Definition->Id, required)) {
    return nullptr;
  }
  return context.Definitions().Get<OfferSpecialPackDefinition>(required);
}

// The order decides which reason is named when several apply: sold out comes before not for sale,
// and that before the missing earlier pack. Expiry is not among them, so an expired pack keeps its
// price on a button that is off.
std::string Obstacle(const SpecialOffer& offer, const PresentationContext& context) {
  if (!offer.IsAvailable()) return LocalizationProvider::Translate("GUI359");
  if (!offer.Definition->Price().IsValid()) return LocalizationProvider::Translate("SHOP_NOT_FOR_SALE");
  const Row<OfferSpecialPackDefinition> before = PackBefore(offer, context);
  if (!before) return "";
  return LocalizationProvider::Translate("SHOP_ONLY_AFTER", LocalizationProvider::Translate(before->NameLocaKey));
}

bool CanBuy(const SpecialOffer& offer, const PresentationContext& context) {
  return offer.IsAvailable() && offer.Definition->Price().IsValid() && !HasExpired(offer, context) &&
         !PackBefore(offer, context);
}

void Buy(const Shared<SpecialOffer>& offer, PresentationContext& context, engine::Delegate<> onBought) {
  if (SpecialOfferExtensions::IsNullOrEmpty(offer) || !CanBuy(*offer, context)) return;
  ShopPayment::PayOrWatch(context, offer->Definition->Price(), VideoRewardType::StagedOffer,
                          [offer, &context, onBought] {
                            // Send repeats the CanBuy test, since the offer may have expired or
                            // been bought while the player was confirming. A refused command
                            // leaves onBought uncalled.
                            if (Send(*offer, context)) onBought();
                          });
}

bool Send(const SpecialOffer& offer, PresentationContext& context) {
  return CanBuy(offer, context) &&
         context.ProcessCommand(BuySpecialOfferCommandInput{offer.GroupData->Definition->Id, offer.DefinitionId()});
}

void InitButton(BuyButtonPrefabBehaviour& button, const SpecialOffer& offer, const PresentationContext& context,
                engine::Delegate<> onClick) {
  const std::string obstacle = Obstacle(offer, context);
  if (obstacle.empty()) {
    button.InitBuyWithArticles(offer.Definition->Price(), std::move(onClick));
    // Written after InitBuyWithArticles so that the text from OfferDisplay is the one that stays.
    button.Price.Text->Value = OfferDisplay::Price(*offer.Definition);
  } else {
    // The click delegate is dropped here. Each obstacle also makes CanBuy false, so the button is
    // switched off below as well.
    button.InitBuyWithSoftCurrency({}, obstacle);
  }
  button.SetEnabled(CanBuy(offer, context));
}

void AnimateReward(const SpecialOffer& offer, PresentationContext& context) {
  const RewardVO reward = context.GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(offer.Definition->Reward());
  for (const ItemVO& item : reward) {
    // Only articles have an animation here; containers, unlocked content and other kinds are
    // passed over.
    if (item.Id == ItemType::Article) context.ArticleAnimatorManager->AnimateCollect(item.ToArticle());
  }
}

void ShowOpenedPlace(const SpecialOffer& offer, PresentationContext& context) {
  for (const ItemVO& item : offer.Definition->Reward()) {
    if (item.Id != ItemType::UnlockedContent) continue;
    // The item's value is matched with the destination's UnlockedBy. The first match ends the
    // search, so a pack that opens two places shows only the first; an item without a destination
    // is skipped.
    const auto place = context.Definitions().Find<DestinationDefinition>(
        [&](const DestinationDefinition& destination) { return destination.UnlockedBy == item.Value; });
    if (place) return context.ScreenNavigatorManager->NavigateToLocation(place->LocationId, {.ZoomIn = true});
  }
}

void MarkPresented(const ShopSpecialOfferGroupData& group, PresentationContext& context) {
  // The group's own flag keeps the command from being sent again, so this can be called whenever
  // the group is shown.
  if (!group.HaveBeenPresented()) context.ProcessCommand(SpecialOfferPresentedInput{group.Session->DefinitionId});
}

void TrackActivation(const SpecialOffer& offer, const PresentationContext& context) {
  // The event carries the id of the group, not that of the pack, so packs of one group cannot be
  // told apart by it.
  context.EventTracking().SendSpecialOfferEvent({offer.GroupData->Definition->Id, "activate"});
}

}  // namespace SpecialOfferPurchase
