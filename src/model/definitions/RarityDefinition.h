/*
 * Holds one row of the rarity table and turns it into values for code that draws it. Colours stay
 * as the row's hex strings and are parsed anew on each call of the colour methods.
 */
#pragma once
#include "engine/core/Maths.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/Rarity.h"

/// How a rarity looks.
struct RarityDefinition : DefinitionBase {
  static constexpr std::string_view Table = "rarity";
  static constexpr ColumnName Columns[] = {{"UiBackgroundColorString", "ui_background_color"},
                                           {"UiLighterColorString", "ui_lighter_color"},
                                           {"UiDarkerColorString", "ui_darker_color"}};

  std::int32_t Id = 0;
  std::int32_t ArticleId = 0;  ///< the train parts of this rarity
  std::string SpriteId;
  std::string LocaKey;
  std::string UiBackgroundColorString;
  std::string UiLighterColorString;
  std::string UiDarkerColorString;

  std::int32_t Key() const { return Id; }
  // Relies on the row ids following the order of the enum: 1 is Common, 4 is Legendary.
  Rarity Value() const { return static_cast<Rarity>(Id); }
  engine::Color UiBackgroundColor() const;
  /// Made from the background colour when the row names none.
  engine::Color UiLighterColor() const;
  // Derived from the background colour in the same way, but darkened.
  engine::Color UiDarkerColor() const;
};
BOOST_DESCRIBE_STRUCT(RarityDefinition, (),
                      (Id, ArticleId, SpriteId, LocaKey, UiBackgroundColorString, UiLighterColorString,
                       UiDarkerColorString))
