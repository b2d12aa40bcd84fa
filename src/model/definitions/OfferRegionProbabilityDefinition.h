#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// The regions from which containers draw their trains, for the player's region.
struct OfferRegionProbabilityDefinition : DefinitionBase {
  static constexpr std::string_view Table = "offer_region_probability";
  static constexpr ColumnName Columns[] = {{"ProbabilityRegionIds", "probability_region_id"}};

  std::int32_t PlayerRegionId = 0;
  IntListColumn ProbabilityRegionIds;

  std::int32_t Key() const { return PlayerRegionId; }
};
BOOST_DESCRIBE_STRUCT(OfferRegionProbabilityDefinition, (), (PlayerRegionId, ProbabilityRegionIds))
