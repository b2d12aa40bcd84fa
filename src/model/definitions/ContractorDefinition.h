#pragma once
#include "engine/core/Maths.h"
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A character that gives jobs and tells stories.
struct ContractorDefinition : DefinitionBase {
  static constexpr std::string_view Table = "contractor";
  static constexpr ColumnName Columns[] = {{"LocaKey", "name_loca_key"}};

  std::int32_t Id = 0;
  std::string SpriteId;
  std::string LocaKey;
  std::string Skeleton;  ///< empty: shown by portrait only
  std::int32_t FlipX = 0;
  OffsetColumn PosOffset;
  std::string Skin;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(ContractorDefinition, (), (Id, SpriteId, LocaKey, Skeleton, FlipX, PosOffset, Skin))
