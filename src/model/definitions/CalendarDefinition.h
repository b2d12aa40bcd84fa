/*
 * Gives a calendar its id and its time span, and refers by id to a row of another table for its
 * look.
 */
#pragma once
#include "engine/time/DateTime.h"
#include "model/definitions/DefinitionBase.h"

/// A calendar with a reward for each day.
struct CalendarDefinition : DefinitionBase {
  static constexpr std::string_view Table = "calendar";
  static constexpr ColumnName Columns[] = {{"PresentationData", "presentation_data_id"}};

  std::int32_t Id = 0;
  std::int32_t PresentationData = 0;  ///< calendar_presentation_data
  DateTime StartDate;
  DateTime EndDate;

  std::int32_t Key() const { return Id; }
};
// A new field must be listed here too, or reflection does not see it.
BOOST_DESCRIBE_STRUCT(CalendarDefinition, (), (Id, PresentationData, StartDate, EndDate))
