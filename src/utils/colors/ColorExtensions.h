#pragma once
#include <algorithm>

#include "engine/core/Maths.h"

namespace ColorExtensions {

inline engine::Color WithAlpha(const engine::Color& color, float alpha) { return {color.R, color.G, color.B, alpha}; }

/// Hue, saturation and value, each from 0 to 1.
inline engine::Vector3 ToHSV(const engine::Color& color) {
  const float value = std::max({color.R, color.G, color.B});
  const float range = value - std::min({color.R, color.G, color.B});
  if (range <= 0) return {0, 0, value};
  float sixths = 4 + (color.R - color.G) / range;
  if (value == color.G) sixths = 2 + (color.B - color.R) / range;
  if (value == color.R) sixths = (color.G - color.B) / range;
  return {(sixths < 0 ? sixths + 6 : sixths) / 6, range / value, value};
}

/// Towards white by an amount from 0 to 1.
inline engine::Color Lighten(const engine::Color& color, float amount) {
  return {engine::Lerp(color.R, 1, amount), engine::Lerp(color.G, 1, amount), engine::Lerp(color.B, 1, amount),
          engine::Lerp(color.A, 1, amount)};
}

/// Towards opaque black by an amount from 0 to 1.
inline engine::Color Darken(const engine::Color& color, float amount) {
  return {engine::Lerp(color.R, 0, amount), engine::Lerp(color.G, 0, amount), engine::Lerp(color.B, 0, amount),
          engine::Lerp(color.A, 1, amount)};
}

}  // namespace ColorExtensions
