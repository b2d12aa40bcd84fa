/*
 * Works out how a shop offer is shown and searches the special offers for an item. The functions
 * keep no state: they read the models through the given context, judge times by the server's
 * clock, and write only to the label or icon they are handed. Price text and tutorial rule share
 * one test, so a crate that is free there also reads as free.
 */
#include "ui/framework/game/conditions/ShopOfferUtils.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/TutorialManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/ShopModel.h"
#include "utils/text/FormatExtensions.h"

namespace ShopOfferUtils {
namespace {

// Compared with the ids of the offer definitions, so they have to change together with the game
// data.
constexpr std::int32_t FreeCrateOfferId = 1;
constexpr std::int32_t VideoCrateOfferId = 4;

// The first case that fits wins. An offer for 20 that is back in two hours shows the time, and
// "20" only after that; a crate freed by the tutorial shows "0" even during a wait.
std::string PriceText(const OfferContainerDefinition& offer, const PresentationContext& context) {
  if (IsFreeInTutorial(offer, context)) return "0";
  // Id 0 is not looked up in the shop model and goes straight to the price.
  if (offer.Id != 0) {
    const TimeSpan wait =
        context.GetModel<IShopModel>()->GetRemainingTimeToOfferContainerAvailable(offer.Id, context.ServerTime());
    if (wait != TimeSpan::Zero()) return FormatExtensions::FormatTime(wait);
  }
  if (offer.PriceArticleAmount >= 1) return std::to_string(offer.PriceArticleAmount);
  if (offer.InAppPurchaseId == 0) return LocalizationProvider::Translate("GUI040");
  Log::Error("Not implemented!");
  return "error";
}

}  // namespace

void RefreshPriceText(const engine::Ref<engine::Text>& label, const OfferContainerDefinition& offer,
                      const PresentationContext& context) {
  if (label) label->Value = PriceText(offer, context);
}

bool IsFreeInTutorial(const OfferContainerDefinition& offer, const PresentationContext& context) {
  // Ids 1 and 4 qualify; an offer with id 2 keeps its price during the tutorial.
  const bool isCrate = offer.Id == FreeCrateOfferId || offer.Id == VideoCrateOfferId;
  return isCrate && context.TutorialManager->IsShopExceptionActive();
}

void RefreshPriceArticleIcon(const engine::Ref<engine::Image>& icon, const OfferContainerDefinition& offer,
                             const PresentationContext& context) {
  if (!icon) return;
  // Hidden while the offer is unavailable, when it costs no articles, or when it is an in-app
  // purchase.
  icon->Object().SetActive(context.GetModel<IShopModel>()->IsOfferContainerAvailable(offer.Id, context.ServerTime()) &&
                           offer.PriceArticleAmount > 0 && offer.InAppPurchaseId == 0);
  // Without an article id the icon keeps the sprite it had.
  if (offer.PriceArticleId > 0) icon->Sprite = context.AssetManager->GetArticleSprite(offer.PriceArticleId);
}

Shared<SpecialOffer> GetFirstSpecialOfferFor(ItemType type, std::int32_t value, const PresentationContext& context) {
  // Type and value both have to match; the amount plays no part.
  const auto isWanted = [&](const ItemVO& item) { return item.Id == type && item.Value == value; };
  for (const auto& group : context.GetModel<IShopModel>()->GetAvailableSpecialOfferGroups(context.ServerTime())) {
    if (group->Definition->ShopElement != SpecialOfferShopElement::SPECIAL_OFFER_FACTORY) continue;
    // The first match in the model's order is returned, and later groups are not searched.
    for (const Shared<SpecialOffer>& offer : group->SpecialOffers) {
      if (std::ranges::any_of(offer->Definition->Reward(), isWanted)) return offer;
    }
  }
  return nullptr;
}

}  // namespace ShopOfferUtils
