#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/DefinitionStore.h"
#include "model/definitions/PresentationDefinition.h"

/// A live event, and what it brings.
struct EventDefinition : DefinitionBase {
  static constexpr std::string_view Table = "event";
  static constexpr ColumnName Columns[] = {{"CommonDefinitionId", "presentation_data_id"},
                                           {"MaterialConfigName", "material_config"},
                                           {"ModularInfoGroupId", "modular_info_window_group_id"}};

  std::int32_t Id = 0;
  std::int32_t CommunityId = 0;
  IntListColumn MilestoneIds;
  std::int32_t CommonDefinitionId = 0;  ///< presentation_data
  std::int32_t CalendarId = 0;
  std::int32_t ContractListId = 0;
  std::int32_t ShipContractListId = 0;
  std::int32_t LevelFrom = 0;  ///< the player level from which it takes part
  IntListColumn ContentFactoryIds;
  std::int32_t ContentRegionId = 0;  ///< 0: none
  std::string MaterialConfigName;    ///< what the world looks like meanwhile; empty: as ever
  std::string PlayerStation;         ///< the station meanwhile; empty: the normal one
  std::int32_t VoucherId = 0;
  std::int32_t ModularInfoGroupId = 0;  ///< its help

  std::int32_t Key() const { return Id; }
  Row<PresentationDefinition> PresentationData() const {
    return GetDefinitions().Get<PresentationDefinition>(CommonDefinitionId);
  }
};
BOOST_DESCRIBE_STRUCT(EventDefinition, (),
                      (Id, CommunityId, MilestoneIds, CommonDefinitionId, CalendarId, ContractListId,
                       ShipContractListId, LevelFrom, ContentFactoryIds, ContentRegionId, MaterialConfigName,
                       PlayerStation, VoucherId, ModularInfoGroupId))
