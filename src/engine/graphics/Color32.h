#pragma once
#include <cstdint>

#include "engine/core/Maths.h"

namespace engine {

/// A colour as pictures and vertices hold it: one byte a channel.
struct Color32 {
  std::uint8_t R = 255;
  std::uint8_t G = 255;
  std::uint8_t B = 255;
  std::uint8_t A = 255;

  Color32() = default;
  Color32(std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a = 255) : R(r), G(g), B(b), A(a) {}
  /// Clamps to 0..1 and rounds, halves to the even neighbour.
  Color32(const Color& color)  // NOLINT: meant to convert
      : R(Byte(color.R)), G(Byte(color.G)), B(Byte(color.B)), A(Byte(color.A)) {}
  operator Color() const { return {R / 255.0f, G / 255.0f, B / 255.0f, A / 255.0f}; }  // NOLINT

  friend bool operator==(const Color32&, const Color32&) = default;

 private:
  static std::uint8_t Byte(float part) { return static_cast<std::uint8_t>(RoundToInt(Clamp01(part) * 255)); }
};

}  // namespace engine
