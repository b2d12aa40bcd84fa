/*
 * Describes one row of the container_type table as plain fields that are filled by column name,
 * with the row asked for by number.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// How a type of container looks.
struct ContainerTypeDefinition : DefinitionBase {
  static constexpr std::string_view Table = "container_type";
  // Only these two names are given by hand; the other fields get theirs from the field name, so
  // SpriteId is read from "sprite_id".
  static constexpr ColumnName Columns[] = {{"Id", "type"}, {"VisualType", "visual"}};

  std::int32_t Id = 0;
  std::string SpriteId;
  std::string AssetName;
  std::string LocaKey;
  ColorColumn UiTextColor;
  ColorColumn BackgroundColor;
  std::string VisualType;
  std::int32_t Priority = 0;

  std::int32_t Key() const { return Id; }
  /// Such containers have a presentation of their own.
  bool IsLucky() const { return VisualType == "lucky"; }
};
BOOST_DESCRIBE_STRUCT(ContainerTypeDefinition, (),
                      (Id, SpriteId, AssetName, LocaKey, UiTextColor, BackgroundColor, VisualType, Priority))
