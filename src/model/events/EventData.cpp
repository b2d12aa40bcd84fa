/*
 * Joins an event's session record to its definition and keeps the shop counters inside that
 * record, so StoreData-like copying of purchases is not needed.
 */
#include "model/events/EventData.h"

#include "model/core/Records.h"

EventData::EventData(Shared<EventSessionData> session, Row<EventDefinition> definition)
    : SessionData(std::move(session)),
      Definition(std::move(definition)),
      _availability{SessionData->ActivatesAt, SessionData->StartsAt, SessionData->EndsAt, SessionData->ExpiresAt} {}

// Const covers only the pointer: the first request for a slot still adds a record with Count 0 to
// the shared session data.
Shared<EventShopData> EventData::GetShopItemData(std::int32_t slot) const {
  auto& shop = SessionData->Shop;
  if (const auto item = FindFirst(shop, [&](const EventShopData& data) { return data.Slot == slot; })) return item;
  return shop.emplace_back(MakeShared<EventShopData>(EventShopData{.Slot = slot}));
}
