#pragma once
#include "model/shop/ShopModel.h"

class PresentationContext;
struct TemporaryDispatcherDefinition;

/// What both layouts of the shop have on their shelves.
namespace ShopStock {

/// Whether its place is among the special offers; others are sold elsewhere.
bool IsSpecialGroup(const ShopSpecialOfferGroupData& group);
/// Those of now, in the order in which they are shown.
SpecialOfferGroupList SpecialGroups(const PresentationContext& context);

struct DispatcherPack {
  Shared<SpecialOffer> Offer;
  /// Shown in place of the pack; none for a pack of temporary dispatchers.
  Row<TemporaryDispatcherDefinition> EventDispatcher;
};
/// The special offers that stand among the dispatchers.
std::vector<DispatcherPack> DispatcherPacks(const PresentationContext& context);

bool HasOfferWall(const PresentationContext& context);

/// It is over, and the next one has not been asked for.
bool NeedsDailyRefresh(const PresentationContext& context);
/// Asks the server, once; until the answer the offer has no items.
void RefreshDailyOffer(PresentationContext& context);
/// Says whether it was accepted. During a confirmation or a video the slot's number may have gone to the next day's
/// goods: then nothing is bought.
bool BuyDailySlot(PresentationContext& context, const Shared<ShopDailyOfferItemSessionData>& slot, std::int32_t amount);
void MarkDailyOfferSeen(const PresentationContext& context);

}  // namespace ShopStock
