#pragma once
#include <string>
#include <string_view>

#include "utils/colors/ColorUtils.h"

namespace RichTextUtils {

/// The text in a colour tag; alpha is not written.
inline std::string Colorize(std::string_view text, const engine::Color& color) {
  return ColorUtils::ToRichTextTag(color).append(text).append("</color>");
}

}  // namespace RichTextUtils
