#pragma once
#include "model/core/ModelBase.h"

struct CalendarsSessionData {};
BOOST_DESCRIBE_STRUCT(CalendarsSessionData, (), ())

class ICalendarModel : public IReadOnlyModel {};

class CalendarModel : public ModelOf<CalendarsSessionData>, public ICalendarModel {
 public:
  void Init() override {}
};
