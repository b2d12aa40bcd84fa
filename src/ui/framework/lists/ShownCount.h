#pragma once
#include <algorithm>
#include <cstdint>

/// How many objects stand for a count that the server has sent. No screen shows more, and an absurd count must not
/// freeze the game.
constexpr std::int32_t ShownCount(std::int32_t count) { return std::min(count, 1000); }
