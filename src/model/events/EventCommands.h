/*
 * Holds the inputs of the event commands as plain ids, described to Boost so that generic code can
 * walk their fields; an EventId left at 0 finds no event, since EventsModel::AddEvent refuses that
 * id.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>

struct EventData;

struct ActivateEventCommandInput {
  std::int32_t EventId = 0;
};
BOOST_DESCRIBE_STRUCT(ActivateEventCommandInput, (), (EventId))

struct ActivateEventForTeamCommandInput {
  std::int32_t EventId = 0;
  std::int32_t CommunityId = 0;
  std::int32_t CommunityTeamId = 0;
};
BOOST_DESCRIBE_STRUCT(ActivateEventForTeamCommandInput, (), (EventId, CommunityId, CommunityTeamId))

/// After the event has expired.
struct DeactivateEventCommandInput {
  std::int32_t EventId = 0;
};
BOOST_DESCRIBE_STRUCT(DeactivateEventCommandInput, (), (EventId))

struct EventShopPurchaseCommandInput {
  std::int32_t EventId = 0;
  std::int32_t Slot = 0;

  // Has to be spelled out, because the constructor below would otherwise take default construction
  // away.
  EventShopPurchaseCommandInput() = default;
  EventShopPurchaseCommandInput(const EventData& event, std::int32_t slot);
};
BOOST_DESCRIBE_STRUCT(EventShopPurchaseCommandInput, (), (EventId, Slot))
