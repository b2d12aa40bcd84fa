#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/QuestId.h"

/// A step of a region quest.
struct RegionQuestMilestoneDefinition : DefinitionBase {
  static constexpr std::string_view Table = "region_quest_milestone_v2";
  static constexpr ColumnName Columns[] = {
      {"QuestType", "type"}, {"Progress", "milestone_count"}, {"Reward", "rewards"}};

  std::int32_t RegionId = 0;
  RegionQuestType QuestType = RegionQuestType::None;
  std::int32_t JobLocationId = 0;
  std::int32_t Milestone = 0;  ///< from 1
  std::int32_t Progress = 0;   ///< the quest progress that reaches it
  RewardColumn Reward;
  std::int32_t ForceRegionCollect = 0;  ///< not 0: collected at the region's job panel

  ::QuestId QuestId() const { return {RegionId, QuestType, JobLocationId}; }
};
BOOST_DESCRIBE_STRUCT(RegionQuestMilestoneDefinition, (),
                      (RegionId, QuestType, JobLocationId, Milestone, Progress, Reward, ForceRegionCollect))
