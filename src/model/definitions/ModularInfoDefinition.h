/*
 * Holds one slide of an info window as read from its table, with texts and sprites kept as lists.
 * A ModularInfoGroupDefinition names the slides of one window in its SlideIds.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A slide of an info window.
struct ModularInfoDefinition : DefinitionBase {
  static constexpr std::string_view Table = "modular_info_window";
  // These members hold lists, though BodyLocaKey is singular: its column is the plural
  // body_loca_keys.
  static constexpr ColumnName Columns[] = {
      {"BodyLocaKey", "body_loca_keys"}, {"BodySprites", "body_sprites_id"}, {"BadgeSprites", "badge_sprites_id"}};

  std::int32_t Id = 0;
  std::string HeaderLocaKey;  ///< empty: no header
  NameListColumn BodyLocaKey;
  NameListColumn BodySprites;
  NameListColumn BadgeSprites;
  std::int32_t ContentRowSize = 0;
  std::int32_t NextGroupSlide = 0;
  std::int32_t PrevGroupSlide = 0;
  std::int32_t IsEnabled = 0;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(ModularInfoDefinition, (),
                      (Id, HeaderLocaKey, BodyLocaKey, BodySprites, BadgeSprites, ContentRowSize, NextGroupSlide,
                       PrevGroupSlide, IsEnabled))
