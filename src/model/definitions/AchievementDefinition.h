#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/RewardVO.h"

/// An achievement with its levels.
struct AchievementDefinition : DefinitionBase {
  static constexpr std::string_view Table = "achievement";
  static constexpr ColumnName Columns[] = {{"RewardArticleIds", "reward_article_id"},
                                           {"RewardArticleAmounts", "reward_amount"}};

  std::string Id;
  IntListColumn Levels;                ///< the progress for each level
  IntListColumn RewardArticleIds;      ///< likewise
  IntListColumn RewardArticleAmounts;  ///< likewise
  std::int32_t ShowLevel = 0;          ///< the player level from which it is shown

  std::string_view Key() const { return Id; }
  std::int32_t MaxLevel() const { return static_cast<std::int32_t>(Levels().size()); }
  /// The progress that completes a level; past the last one, that of the last.
  std::int32_t GetProgressForLevel(std::int32_t level) const;
  /// The reward after so many completed levels; past the last one, that of the last.
  RewardVO GetRewardForLevel(std::int32_t level) const;
};
BOOST_DESCRIBE_STRUCT(AchievementDefinition, (), (Id, Levels, RewardArticleIds, RewardArticleAmounts, ShowLevel))
