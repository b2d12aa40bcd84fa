#pragma once
#include "model/definitions/DefinitionBase.h"

/// How many daily offers a player level gives.
struct OfferDailySlots : DefinitionBase {
  static constexpr std::string_view Table = "offer_daily_slots";

  std::int32_t Level = 0;
  std::int32_t Slots = 0;
};
BOOST_DESCRIBE_STRUCT(OfferDailySlots, (), (Level, Slots))
