/*
 * Builds the records of opened shop screens. Each factory sets the Type text that names the screen
 * and just those optional members that the screen has; whatever it leaves out stays unset. The
 * factories share no state and can be called in any order.
 */
#include "backend/tracking/TrackingEvents.h"

// An empty list still counts as given: with no offers, OfferIds holds an empty list, which is not
// the same as unset.
ShopOpenEvent ShopOpenEvent::CreateSale(const References& references, const Numbers& offerIds) {
  return {.Type = "sale", .ReferenceIds = references, .OfferIds = offerIds};
}

ShopOpenEvent ShopOpenEvent::CreateDailyOffer() { return {.Type = "daily_offer"}; }

ShopOpenEvent ShopOpenEvent::CreateContainers(const Numbers& ids) { return {.Type = "containers", .Ids = ids}; }

ShopOpenEvent ShopOpenEvent::CreateGemOffer(const References& references) {
  return {.Type = "gem_offer", .ReferenceIds = references};
}

ShopOpenEvent ShopOpenEvent::CreateGoldOffer(const Numbers& ids) { return {.Type = "gold_offer", .Ids = ids}; }

ShopOpenEvent ShopOpenEvent::CreateDispatcher(const Numbers& temporaryIds, std::int32_t permanentLevel,
                                              const References& references) {
  // Designated initializers must follow the order in which the struct declares its members, so
  // PermanentLevel comes last here although it is the second parameter.
  return {.Type = "dispatchers",
          .TemporaryIds = temporaryIds,
          .ReferenceIds = references,
          .PermanentLevel = permanentLevel};
}

ShopOpenEvent ShopOpenEvent::CreateEventShop(std::int32_t eventId) {
  return {.Type = "event_shop", .EventId = eventId};
}

// A single offer goes into ReferenceId, while screens with several fill the list ReferenceIds.
ShopOpenEvent ShopOpenEvent::CreateSpecialOffer(const std::string& reference) {
  return {.Type = "special_offer", .ReferenceId = reference};
}

ShopOpenEvent ShopOpenEvent::CreateEventRewards(const References& references) {
  return {.Type = "event_rewards", .ReferenceIds = references};
}

ShopOpenEvent ShopOpenEvent::CreateContainerDetail(std::int32_t id) { return {.Type = "container_detail", .Id = id}; }

ShopOpenEvent ShopOpenEvent::CreateSpecialOfferContainerDetail(const std::string& reference) {
  return {.Type = "special_offer_container_detail", .ReferenceId = reference};
}

// Slot 0 is sent like any other, since the optional holds a value.
ShopOpenEvent ShopOpenEvent::CreateDailyOfferContainerDetail(std::int32_t slot) {
  return {.Type = "daily_offer_container_detail", .Slot = slot};
}

ShopOpenEvent ShopOpenEvent::CreateEventContainerDetail(std::int32_t eventId, std::int32_t slot) {
  return {.Type = "event_container_detail", .EventId = eventId, .Slot = slot};
}

ShopOpenEvent ShopOpenEvent::CreateEventPassDetail(const std::string& reference) {
  return {.Type = "event_pass_detail", .ReferenceId = reference};
}

ShopOpenEvent ShopOpenEvent::CreateEPOfferDetail(const std::string& reference) {
  return {.Type = "ep_offer_detail", .ReferenceId = reference};
}
