/*
 * Describes one row of the daily_reward table; without a Key() such rows are found by a filter on
 * PoolId and Day.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A day of a daily reward pool.
struct DailyRewardDefinition : DefinitionBase {
  static constexpr std::string_view Table = "daily_reward";

  std::int32_t PoolId = 0;
  std::int32_t Day = 0;
  std::int32_t LocomotiveId = 0;
  IntListColumn WagonIds;
};
BOOST_DESCRIBE_STRUCT(DailyRewardDefinition, (), (PoolId, Day, LocomotiveId, WagonIds))
