/*
 * Carries the inputs of the two dispatcher commands, with their members listed for Boost.Describe
 * so that generic code can reach them.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>

struct PermanentDispatcherUpgradeInput {
  std::int32_t UpgradeArticleId = 0;  ///< what the player pays with
};
BOOST_DESCRIBE_STRUCT(PermanentDispatcherUpgradeInput, (), (UpgradeArticleId))

struct TemporaryDispatcherHireInput {
  std::int32_t DefinitionId = 0;  ///< the offer
};
BOOST_DESCRIBE_STRUCT(TemporaryDispatcherHireInput, (), (DefinitionId))
