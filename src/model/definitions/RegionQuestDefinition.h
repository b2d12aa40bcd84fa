/*
 * Describes the region_quest_v2 rows. Region, quest type and job location together identify a
 * quest, and QuestId() joins them into one value; milestone rows build theirs from the same three
 * fields.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/QuestId.h"

/// A quest of a region, about one job location.
struct RegionQuestDefinition : DefinitionBase {
  static constexpr std::string_view Table = "region_quest_v2";
  static constexpr ColumnName Columns[] = {
      {"QuestType", "type"}, {"TitleLoca", "loca_key_title"}, {"DescriptionLoca", "loca_key_description"}};

  std::int32_t RegionId = 0;
  // Part of the quest's identity: two quests may share region and job location and differ here.
  RegionQuestType QuestType = RegionQuestType::None;
  std::int32_t JobLocationId = 0;
  std::string IconSpriteId;
  std::string TitleLoca;
  std::string DescriptionLoca;
  IntListColumn ContractorIds;

  ::QuestId QuestId() const { return {RegionId, QuestType, JobLocationId}; }
};
BOOST_DESCRIBE_STRUCT(RegionQuestDefinition, (),
                      (RegionId, QuestType, JobLocationId, IconSpriteId, TitleLoca, DescriptionLoca, ContractorIds))
