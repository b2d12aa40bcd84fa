#pragma once
#include <fmt/format.h>

#include <string>
#include <string_view>

#include "utils/colors/ColorUtils.h"

/// Texts in tags. The text goes in as it is: what other people wrote needs engine::ShowLiterally first. A colour's text
/// is a name, or "#" and its digits.
namespace RichTextUtils {

inline std::string Bold(std::string_view text) { return fmt::format("<b>{}</b>", text); }
inline std::string Italic(std::string_view text) { return fmt::format("<i>{}</i>", text); }
inline std::string Size(std::string_view text, int percentage) {
  return fmt::format("<size={0}%>{1}</size>", percentage, text);
}

inline std::string Underline(std::string_view text, std::string_view color = {}) {
  return fmt::format("<u{}{}>{}</u>", color.empty() ? "" : " color=", color, text);
}
inline std::string Underline(std::string_view text, const engine::Color& color) {
  return Underline(text, ColorUtils::ToHexString(color));
}

inline std::string Strikethrough(std::string_view text, std::string_view color = {}) {
  return fmt::format("<s{}{}>{}</s>", color.empty() ? "" : " color=", color, text);
}
inline std::string Strikethrough(std::string_view text, const engine::Color& color) {
  return Strikethrough(text, ColorUtils::ToHexString(color));
}

inline std::string Colorize(std::string_view text, std::string_view color) {
  return fmt::format("<color={}>{}</color>", color, text);
}
inline std::string Colorize(std::string_view text, const engine::Color& color) {
  return Colorize(text, ColorUtils::ToHexString(color));
}

}  // namespace RichTextUtils
