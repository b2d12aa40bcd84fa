/*
 * Checks the random numbers and the identifiers. Random keeps one state for the whole program,
 * which Seed resets, so the tests seed it first and the draws are the same in each run. The bounds
 * are checked by drawing many times, the repetition by drawing the same sequence twice.
 */
#include "engine/core/Random.h"

#include <gmock/gmock.h>

#include "engine/core/Identity.h"

namespace {

namespace Random = engine::Random;

TEST(Random, KeepsItsBoundsAndRepeatsWithItsSeed) {
  Random::Seed(7);
  std::set<std::int32_t> drawn;
  // For whole numbers the upper bound is left out: -2 to 3 gives five values. An empty range such
  // as 5 to 5 gives its lower bound.
  for (int i = 0; i < 200; ++i) drawn.insert(Random::Range(-2, 3));
  EXPECT_THAT(drawn, testing::ElementsAre(-2, -1, 0, 1, 2));
  EXPECT_EQ(Random::Range(5, 5), 5);
  std::set<bool> signs;
  for (int i = 0; i < 200; ++i) {
    // The width of this range does not fit into 32 signed bits; both signs must still turn up.
    signs.insert(Random::Range(INT32_MIN, INT32_MAX) < 0);
    // The upper bound is the next float after 3, so rounding may well yield it; here it is
    // allowed.
    const float value = Random::Range(3.0f, 3.0000002f);
    EXPECT_TRUE(value >= 3 && value <= 3.0000002f);
    EXPECT_LE(glm::length(Random::InsideUnitCircle()), 1);
  }
  EXPECT_EQ(signs.size(), 2u);
  const std::vector<int> one{4};
  EXPECT_EQ(Random::Element(one), 4);
  const std::vector<int> none;
  EXPECT_THROW(Random::Element(none), std::out_of_range);

  Random::Seed(11);
  const float first = Random::Range(0.0f, 1.0f);
  const float second = Random::Range(0.0f, 1.0f);
  Random::Seed(11);
  EXPECT_EQ(Random::Range(0.0f, 1.0f), first);
  EXPECT_EQ(Random::Range(0.0f, 1.0f), second);
}

TEST(Identity, IsNewEachTime) {
  EXPECT_THAT(engine::NewId(), testing::MatchesRegex("[0-9a-f]{32}"));
  // The fixed 4 and the digit from 8 to b mark a random UUID of version 4.
  EXPECT_THAT(engine::NewGuid(),
              testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
  EXPECT_NE(engine::NewId(), engine::NewId());
}

}  // namespace
