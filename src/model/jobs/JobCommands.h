/*
 * Inputs of the player's job commands, described for Boost so that their fields can be enumerated;
 * they name a job by its location, not its own id.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>

struct CollectJobRewardInput {
  std::int32_t JobLocationId = 0;
};
BOOST_DESCRIBE_STRUCT(CollectJobRewardInput, (), (JobLocationId))

struct ReplaceJobInput {
  std::int32_t JobLocationId = 0;
};
BOOST_DESCRIBE_STRUCT(ReplaceJobInput, (), (JobLocationId))

struct ReplaceJobInstantlyInput {
  std::int32_t JobLocationId = 0;
  std::int32_t ArticleId = 0;  ///< gems, or a video
};
BOOST_DESCRIBE_STRUCT(ReplaceJobInstantlyInput, (), (JobLocationId, ArticleId))
