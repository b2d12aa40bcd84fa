#pragma once
#include "model/definitions/DefinitionBase.h"

/// A bracket of a community's contribution board.
struct CommunityContributionDefinition : DefinitionBase {
  static constexpr std::string_view Table = "community_contribution";

  std::int32_t Position = 0;
  std::int32_t CommunityId = 0;
  std::string LocaKey;   ///< a text with a place for the number
  double TopNumber = 0;  ///< the share or rank the bracket stands for
};
BOOST_DESCRIBE_STRUCT(CommunityContributionDefinition, (), (Position, CommunityId, LocaKey, TopNumber))
