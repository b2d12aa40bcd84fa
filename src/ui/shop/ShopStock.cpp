/*
 * Works out what the shop has to offer from the shop model, the definitions and the server time,
 * and sends daily refreshes and purchases as commands. The functions keep no state of their own
 * and read the model anew on each call, so a result holds for that moment only. The functions for
 * the daily offer share the one offer in the model, which a refresh empties before it asks for the
 * next.
 */
#include "ui/shop/ShopStock.h"

#include "app/settings/PlayerPrefsManager.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopCommands.h"
#include "ui/shop2019/SpecialOfferComparer.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

namespace ShopStock {

bool IsSpecialGroup(const ShopSpecialOfferGroupData& group) {
  // Membership is decided by exclusion: a ShopElement counts as special until it is added to
  // OutOfShopElements.
  return std::ranges::count(SpecialOfferShopElement::OutOfShopElements, group.Definition->ShopElement) == 0;
}

SpecialOfferGroupList SpecialGroups(const PresentationContext& context) {
  SpecialOfferGroupList groups = context.GetModel<IShopModel>()->GetAvailableSpecialOfferGroups(context.ServerTime());
  std::erase_if(groups, [](const auto& group) { return !IsSpecialGroup(*group); });
  // The sort is stable, so groups that the comparer ranks equal keep the order in which the model
  // gave them.
  std::ranges::stable_sort(groups, SpecialOfferComparer());
  return groups;
}

std::vector<DispatcherPack> DispatcherPacks(const PresentationContext& context) {
  std::vector<DispatcherPack> packs;
  for (const auto& group : context.GetModel<IShopModel>()->GetAvailableSpecialOfferGroups(context.ServerTime())) {
    const std::string& element = group->Definition->ShopElement;
    for (const Shared<SpecialOffer>& offer : group->SpecialOffers) {
      // The value of this reward item is the id of the temporary dispatcher that is looked up
      // below.
      const std::optional<ItemVO> eventDispatcher = offer->Definition->Reward().First(ItemType::EventDispatcher);
      if (element == SpecialOfferShopElement::TEMPORARY_DISPATCHER) {
        packs.push_back({offer, nullptr});
      } else if (element == SpecialOfferShopElement::SPECIAL_OFFER_FACTORY && eventDispatcher) {
        packs.push_back({offer, context.Definitions().Get<TemporaryDispatcherDefinition>(eventDispatcher->Value)});
      } else {
        // The first offer that fits neither case ends its group. Packs already taken from that
        // group stay, and the outer loop goes on with the next one.
        break;
      }
    }
  }
  return packs;
}

bool HasOfferWall(const PresentationContext& context) {
  const auto wall = context.Definitions().Find<GameFeatureDefinition>(ShopOfferWallElementBehaviour::FEATURE_ID);
  // Without a definition for the feature there is no wall at any level. Reaching the required
  // level exactly is enough.
  return wall && context.GetModel<IPlayerModel>()->Level() >= wall->PlayerLevel;
}

bool NeedsDailyRefresh(const PresentationContext& context) {
  const auto& offer = context.GetModel<IShopModel>()->GetDailyOffer();
  // An offer that is not valid never asks for a refresh, even if its time has passed.
  return offer->IsValid() && offer->IsExpired(context.ServerTime());
}

void RefreshDailyOffer(PresentationContext& context) {
  if (!NeedsDailyRefresh(context)) return;
  // The items go before the command is sent. The other way round, items that a prompt answer
  // brought would be thrown away.
  context.GetModel<IShopModel>()->GetDailyOffer()->OfferItems.reset();
  context.ProcessCommand(RefreshDailyOfferInput{});
}

bool BuyDailySlot(PresentationContext& context, const Shared<ShopDailyOfferItemSessionData>& slot,
                  std::int32_t amount) {
  // The goods now in the slot are compared with those the caller held, and if they differ the
  // command is not sent at all.
  return context.GetModel<IShopModel>()->GetDailyOffer()->GetDailyOfferItemBySlot(slot->Slot) == slot &&
         context.ProcessCommand(BuyDailyOfferInput{slot->Slot, amount});
}

void MarkDailyOfferSeen(const PresentationContext& context) {
  const auto shop = context.GetModel<IShopModel>();
  shop->MarkDailyOfferAsSeen();
  // The expiry time is what stands for the seen offer in the preferences.
  context.PlayerPrefsManager->SetSeenDailyOfferExpireTime(shop->GetDailyOffer()->ExpireAt);
}

}  // namespace ShopStock
