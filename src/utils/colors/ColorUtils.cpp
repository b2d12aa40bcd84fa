/*
 * Converts colours to and from hex text, falling back to a given colour when the text cannot be
 * read.
 */
#include "utils/colors/ColorUtils.h"

std::string ColorUtils::ToHexString(const engine::Color& color) {
  // sizeof counts the closing null, so 8 - 1 keeps seven characters.
  return color.ToText().substr(0, sizeof("#RRGGBB") - 1);
}

std::string ColorUtils::ToRichTextTag(const engine::Color& color) { return "<color=" + ToHexString(color) + ">"; }

engine::Color ColorUtils::FromHexString(std::string_view text, const engine::Color& defaultColor) {
  if (text.starts_with('#')) text.remove_prefix(1);
  const bool isShort = text.size() == 3 || text.size() == 4;
  std::string digits = "#";
  // Short forms double each digit: "F80" becomes "#FF8800".
  for (const char digit : text) digits.append(isShort ? 2 : 1, digit);
  engine::Color color;
  return engine::Color::FromText(digits, color) ? color : defaultColor;
}
