/*
 * Ties a placement and a segment to the player level, info text, info sprite and marker switches
 * of the offer wall. The row defines no Key, so it has no single member that identifies it.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"

/// Where the offer wall is offered.
struct OfferWallSetupDefinition : DefinitionBase {
  static constexpr std::string_view Table = "offer_wall_setup";
  static constexpr ColumnName Columns[] = {{"MinPlayerLevel", "player_level"},
                                           {"GenericMarkerEnabled", "marker_generic"},
                                           {"PromotionalMarkerEnabled", "marker_promo"}};

  std::string Placement;
  std::string Segment;
  std::int32_t MinPlayerLevel = 0;
  std::string InfoLocaKey;
  std::string InfoSpriteId;
  bool GenericMarkerEnabled = false;
  bool PromotionalMarkerEnabled = false;

  // A constant shared by all rows; it is not in the description below, so it is no column.
  static constexpr std::string_view SegmentCollection = "offerwall_segmentation";
};
BOOST_DESCRIBE_STRUCT(OfferWallSetupDefinition, (),
                      (Placement, Segment, MinPlayerLevel, InfoLocaKey, InfoSpriteId, GenericMarkerEnabled,
                       PromotionalMarkerEnabled))
