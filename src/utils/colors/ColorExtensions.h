#pragma once
#include "engine/core/Maths.h"

namespace ColorExtensions {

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
