/*
 * Describes the shop_category rows, which give a shop tab its place in the order, its help text
 * and its colours.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// How a category of the shop looks.
struct ShopCategoryDefinition : DefinitionBase {
  static constexpr std::string_view Table = "shop_category";

  std::int32_t TabId = 0;     ///< a tab
  std::int32_t Priority = 0;  ///< higher comes first
  std::string HelpLocaKey;
  ColorColumn HeaderColor;
  ColorColumn BackgroundColor;
  ColorColumn BackgroundGradientColor;
  ColorColumn BackgroundTimerColor;

  // The tab's id is the key, so a tab has one category row.
  std::int32_t Key() const { return TabId; }
};
BOOST_DESCRIBE_STRUCT(ShopCategoryDefinition, (),
                      (TabId, Priority, HelpLocaKey, HeaderColor, BackgroundColor, BackgroundGradientColor,
                       BackgroundTimerColor))
