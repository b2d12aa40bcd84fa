#pragma once
#include <gtest/gtest.h>

#include <cstdint>

/// Chance falls the same way in every run; --gtest_shuffle --gtest_repeat=100 tries a hundred other ways, and
/// --gtest_random_seed brings one of them back.
inline std::uint32_t TestSeed() {
  return GTEST_FLAG_GET(shuffle) ? static_cast<std::uint32_t>(testing::UnitTest::GetInstance()->random_seed()) : 1;
}
