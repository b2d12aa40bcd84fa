/*
 * Reads an achievement's progress and rewards by level from lists that run in parallel.
 */
#include "model/definitions/AchievementDefinition.h"

// Levels count from 1, so level 3 reads place 2.
std::int32_t AchievementDefinition::GetProgressForLevel(std::int32_t level) const {
  if (level < 1) return 0;
  return Levels().at(static_cast<std::size_t>(std::min(level, MaxLevel()) - 1));
}

// Completed levels count from 0: of 5 levels, 0 reads place 0, and 5 is held at place 4.
RewardVO AchievementDefinition::GetRewardForLevel(std::int32_t level) const {
  const auto place = static_cast<std::size_t>(std::max(0, std::min(level, MaxLevel() - 1)));
  return RewardVO(ItemVO::FromArticle({RewardArticleIds().at(place), RewardArticleAmounts().at(place)}));
}
