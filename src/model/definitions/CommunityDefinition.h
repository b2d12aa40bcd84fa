#pragma once
#include "model/definitions/DefinitionBase.h"

/// A community: all players collect an article for their teams.
struct CommunityDefinition : DefinitionBase {
  static constexpr std::string_view Table = "community";
  static constexpr ColumnName Columns[] = {{"MinRequiredProgressForReward", "min_required_progress_for_claim_reward"}};

  std::int32_t Id = 0;
  std::int32_t ArticleIdToCollect = 0;
  std::int32_t MinRequiredProgressForReward = 0;  ///< what a player must have collected to get the reward

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(CommunityDefinition, (), (Id, ArticleIdToCollect, MinRequiredProgressForReward))
