#pragma once
#include <algorithm>
#include <array>
#include <string_view>

#include "backend/commands/CommandData.h"

/// Not one that only tells how the program fares, which the player would not miss.
inline bool IsDeed(const CommandData& command) {
  constexpr std::array<std::string_view, 3> SignsOfLife{CommandData::Heartbeat, "Game:Sleep", "Game:WakeUp"};
  return !std::ranges::count(SignsOfLife, command.Command);
}
