/*
 * Describes one row of the item_type table, giving the sprite and text for an ItemType, which is
 * also its key.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"
#include "model/values/ItemType.h"

/// How a kind of reward item looks.
struct ItemTypeDefinition : DefinitionBase {
  static constexpr std::string_view Table = "item_type";

  ItemType Id = ItemType::None;
  std::string SpriteId;
  std::string LocaKey;

  ItemType Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(ItemTypeDefinition, (), (Id, SpriteId, LocaKey))
