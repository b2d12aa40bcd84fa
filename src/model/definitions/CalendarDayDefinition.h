/*
 * Ties a day of a calendar to its reward, which is parsed from JSON at the first call of Reward()
 * and then kept.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A day of a calendar.
struct CalendarDayDefinition : DefinitionBase {
  static constexpr std::string_view Table = "calendar_day";
  static constexpr ColumnName Columns[] = {{"Reward", "rewards"}};

  std::int32_t CalendarId = 0;
  std::int32_t Day = 0;
  RewardColumn Reward;

  // Calendar and day together name the row, which has no id of its own.
  std::string ToString() const { return "calendar=" + std::to_string(CalendarId) + " day=" + std::to_string(Day); }
};
BOOST_DESCRIBE_STRUCT(CalendarDayDefinition, (), (CalendarId, Day, Reward))
