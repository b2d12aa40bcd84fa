#pragma once
#include <algorithm>
#include <charconv>
#include <cstdint>
#include <string>

/// How progress is written and drawn.
namespace Score {

/// All digits, never an exponent.
inline std::string Text(float score) {
  char digits[64];
  return {digits, std::to_chars(digits, digits + sizeof digits, score, std::chars_format::fixed).ptr};
}

/// "3/5"; what goes beyond the goal is not shown.
inline std::string OutOf(std::int32_t progress, std::int32_t goal) {
  return std::to_string(std::min(progress, goal)) + "/" + std::to_string(goal);
}

/// From 0 to 1; 0 without a goal.
inline float Share(std::int32_t progress, std::int32_t goal) {
  return goal <= 0 ? 0 : std::clamp(static_cast<float>(progress) / static_cast<float>(goal), 0.0f, 1.0f);
}

}  // namespace Score
