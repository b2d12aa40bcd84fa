#pragma once
#include "model/definitions/DailyOfferDefinition.h"
#include "model/shop/ShopSessionData.h"

class PresentationContext;

/// How the small and the wide card of the daily offer sell their slots.
namespace DailySlots {

using Slot = Shared<ShopDailyOfferItemSessionData>;

Row<DailyOfferDefinition> DefinitionOf(const Slot& slot, const PresentationContext& context);
/// Whether the day's offer has expired.
bool IsOver(const PresentationContext& context);
/// Only the command: the price has been confirmed, or the video watched.
void DispatchBuyDailyOfferCommand(const Slot& slot, PresentationContext& context);
void BuyOnCard(const Slot& slot, PresentationContext& context);
/// The shop steps aside for the roulette, which sells the slot's container.
void BuyOnTurntable(const Slot& slot, PresentationContext& context);
/// The slot's first article, if it has one, flies to its counter.
void TryAnimateCollect(const Slot& slot, const PresentationContext& context);

}  // namespace DailySlots
