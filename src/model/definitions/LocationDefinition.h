#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A location on the map.
struct LocationDefinition : DefinitionBase {
  static constexpr std::string_view Table = "Location";
  static constexpr ColumnName Columns[] = {{"RegionId", "region"}};

  std::int32_t Id = 0;
  std::int32_t RegionId = 0;
  PackedColumn<std::vector<std::int32_t>, &DefinitionUtils::ParseInts>
      AvailableSkins;  ///< the looks that the player can choose from

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(LocationDefinition, (), (Id, RegionId, AvailableSkins))
