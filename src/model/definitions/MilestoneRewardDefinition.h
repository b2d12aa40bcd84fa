#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A step of a milestone.
struct MilestoneRewardDefinition : DefinitionBase {
  static constexpr std::string_view Table = "milestone_reward";
  static constexpr ColumnName Columns[] = {{"MilestoneMarkAmount", "milestone_count"}, {"Reward", "rewards"}};

  std::int32_t MilestoneId = 0;
  std::int32_t MilestoneLevel = 0;              ///< from 1
  std::int32_t MilestoneMarkAmount = 0;         ///< the progress that reaches it
  std::int32_t ReferencedByMilestoneCount = 0;  ///< the progress that the referenced milestone needs
  std::int32_t SpaceBefore = 0;                 ///< empty places in front of it
  RewardColumn Reward;
};
BOOST_DESCRIBE_STRUCT(MilestoneRewardDefinition, (),
                      (MilestoneId, MilestoneLevel, MilestoneMarkAmount, ReferencedByMilestoneCount, SpaceBefore,
                       Reward))
