/*
 * Describes one row of the offer_daily table and answers two questions from its columns: how wide
 * the card is and whether the offer can still be bought.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A kind of daily offer.
struct DailyOfferDefinition : DefinitionBase {
  static constexpr std::string_view Table = "offer_daily";

  std::int32_t Id = 0;
  std::int32_t Priority = 0;
  std::int32_t AvailabilityCount = 0;  ///< -1: without limit
  std::string LocaKey;
  std::string ShopElement;
  ColorColumn UiBackgroundColor;
  std::string UiOfferImage;

  std::int32_t Key() const { return Id; }
  /// Its card is wide, with room for a container.
  bool IsWide() const { return ShopElement == "container_wide"; }
  bool IsAvailable(std::int32_t purchasedCount) const {
    // With a count of 3, purchases 0 to 2 pass and the third closes the offer; a count of 0 is
    // closed from the start.
    return AvailabilityCount == -1 || purchasedCount < AvailabilityCount;
  }
};
BOOST_DESCRIBE_STRUCT(DailyOfferDefinition, (),
                      (Id, Priority, AvailabilityCount, LocaKey, ShopElement, UiBackgroundColor, UiOfferImage))
