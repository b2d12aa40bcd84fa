/*
 * Describes a prestige setup: the level it starts from, the milestones that form its tracks and
 * the row that holds its looks. PresentationData follows the id to that row in the definition
 * store.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/DefinitionStore.h"
#include "model/definitions/PresentationDefinition.h"

/// Reward tracks for players of high levels.
struct PrestigeDefinition : DefinitionBase {
  static constexpr std::string_view Table = "prestige_setup";
  static constexpr ColumnName Columns[] = {{"PrestigeType", "type"}};

  std::int32_t Id = 0;
  std::int32_t LevelFrom = 0;
  PackedColumn<std::vector<std::int32_t>, &DefinitionUtils::ParseInts> MilestoneIds;
  std::string PrestigeType;             ///< "last_level" or "ad_hoc"
  std::int32_t PresentationDataId = 0;  ///< presentation_data

  std::int32_t Key() const { return Id; }
  // Looks the row up on each call, so the store must be reachable through GetDefinitions() by
  // then.
  Row<PresentationDefinition> PresentationData() const {
    return GetDefinitions().Get<PresentationDefinition>(PresentationDataId);
  }
};
BOOST_DESCRIBE_STRUCT(PrestigeDefinition, (), (Id, LevelFrom, MilestoneIds, PrestigeType, PresentationDataId))
