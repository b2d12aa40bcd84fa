#pragma once
#include "model/definitions/DefinitionBase.h"

/// The level that opens a slot of the daily offer.
struct OfferDailySlots : DefinitionBase {
  static constexpr std::string_view Table = "offer_daily_slots";

  std::int32_t Level = 0;
  std::int32_t Slots = 0;  ///< those before it
};
BOOST_DESCRIBE_STRUCT(OfferDailySlots, (), (Level, Slots))
