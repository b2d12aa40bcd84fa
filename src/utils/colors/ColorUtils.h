#pragma once
#include <string>
#include <string_view>

#include "engine/core/Maths.h"

namespace ColorUtils {

inline constexpr engine::Color Transparent{0, 0, 0, 0};

/// "#FF8000", without alpha.
std::string ToHexString(const engine::Color& color);
/// The opening tag: "<color=#FF8000>". Alpha is not written.
std::string ToRichTextTag(const engine::Color& color);

/// Reads RGB, RGBA, RRGGBB and RRGGBBAA, with or without "#".
engine::Color FromHexString(std::string_view text, const engine::Color& defaultColor);
inline engine::Color FromHexStringOrWhite(std::string_view text) { return FromHexString(text, {1, 1, 1, 1}); }

constexpr engine::Color FromColorAndAlpha(const engine::Color& color, float alpha) {
  return {color.R, color.G, color.B, alpha};
}

}  // namespace ColorUtils
