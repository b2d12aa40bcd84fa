/*
 * Describes the tab rows: an id with the name key and sprite that go with it.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"

/// A tab of the shop.
struct TabDefinition : DefinitionBase {
  static constexpr std::string_view Table = "tab";

  std::int32_t Id = 0;
  std::string NameLocaKey;
  std::string SpriteId;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(TabDefinition, (), (Id, NameLocaKey, SpriteId))
