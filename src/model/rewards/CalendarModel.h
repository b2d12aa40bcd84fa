/*
 * Declares the saved state of reward calendars, the model that answers questions about it and the
 * inputs of the collecting commands. The session structs hold just the calendar ids and the days
 * collected; whether a day is locked, open or missed is not stored but computed from the
 * definition's start date and a given time. CalendarData joins a session with its definitions, and
 * CalendarModel keeps these joined entries by calendar id.
 */
#pragma once
#include <optional>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/DefinitionBase.h"
#include "reflect/OrderedMap.h"

// Declared only, which keeps the definition headers out of here; code that reads their fields
// needs the full types.
struct CalendarDefinition;
struct CalendarPresentationDefinition;

struct CalendarDaySessionData {
  std::int32_t Day = 0;  ///< collected; from 1
};
BOOST_DESCRIBE_STRUCT(CalendarDaySessionData, (), (Day))

struct CalendarSessionData {
  std::int32_t CalendarId = 0;
  std::vector<CalendarDaySessionData> Days;
};
BOOST_DESCRIBE_STRUCT(CalendarSessionData, (), (CalendarId, Days))

struct CalendarsSessionData {
  std::vector<Shared<CalendarSessionData>> Calendars;
};
BOOST_DESCRIBE_STRUCT(CalendarsSessionData, (), (Calendars))

enum class CalendarDayState : std::int32_t {
  None = 0,       ///< there is no such calendar
  Locked = 1,     ///< the day has not begun
  Unclaimed = 2,  ///< it can be collected now
  // Holds whatever the time, even after the day is over.
  Claimed = 3,
  // The day is over and was not collected.
  Missed = 4,
};
BOOST_DESCRIBE_ENUM(CalendarDayState, None, Locked, Unclaimed, Claimed, Missed)

struct CalendarData {
  // The same object as in the model's Data, so a change made here is a change to the saved state.
  Shared<CalendarSessionData> SessionData;
  Row<CalendarDefinition> Definition;
  Row<CalendarPresentationDefinition> PresentationDefinition;

  std::int32_t CalendarId() const { return SessionData->CalendarId; }
  DateTime StartDate() const;
  const std::vector<CalendarDaySessionData>& Days() const { return SessionData->Days; }
  // Appends without looking for a duplicate or checking the dates; the collecting command tests
  // the state beforehand.
  void ClaimDay(std::int32_t day) { SessionData->Days.push_back({day}); }
  /// A day lasts from its first instant through the first one of the next.
  CalendarDayState GetCalendarDayState(std::int32_t day, DateTime serverTime) const;
};

// The querying side only; collecting a day needs CalendarModel itself.
class ICalendarModel : public IReadOnlyModel {
 public:
  virtual CalendarDayState GetDayState(std::int32_t calendarId, std::int32_t day, DateTime serverTime) const = 0;
  virtual Shared<CalendarData> GetCalendar(std::int32_t calendarId) const = 0;
  virtual bool HasUnclaimedDay(std::int32_t calendarId) const = 0;
  virtual std::int32_t GetUnclaimedDays(std::int32_t calendarId) const = 0;
};

/// Calendars of live events, with a reward for each day. Those that begin after the start come with the next one.
class CalendarModel : public ModelOf<CalendarsSessionData>, public ICalendarModel {
 public:
  struct OnEventCalendarDayCollected : IEvent {
    std::int32_t CalendarId = 0;
    std::int32_t Day = 0;
  };

  void Init() override;
  void CollectCalendarDay(std::int32_t calendarId, std::int32_t day);
  std::optional<DateTime> GetCalendarStartDate(std::int32_t calendarId) const;

  CalendarDayState GetDayState(std::int32_t calendarId, std::int32_t day, DateTime serverTime) const override;
  Shared<CalendarData> GetCalendar(std::int32_t calendarId) const override;
  bool HasUnclaimedDay(std::int32_t calendarId) const override { return GetUnclaimedDays(calendarId) > 0; }
  std::int32_t GetUnclaimedDays(std::int32_t calendarId) const override;

 private:
  void AddCalendar(const Shared<CalendarSessionData>& session, const Row<CalendarDefinition>& definition);

  // Keyed by calendar id and filled by Init; the entries share their sessions with Data.
  reflect::OrderedMap<std::int32_t, Shared<CalendarData>> _calendars;
};

struct CollectCalendarDayCommandInput {
  std::int32_t CalendarId = 0;
  std::int32_t Day = 0;
};
BOOST_DESCRIBE_STRUCT(CollectCalendarDayCommandInput, (), (CalendarId, Day))

struct CollectCalendarDayViaVideoCommandInput : CollectCalendarDayCommandInput {};
// Adds no fields of its own, so the base is named here to have CalendarId and Day described as
// well.
BOOST_DESCRIBE_STRUCT(CollectCalendarDayViaVideoCommandInput, (CollectCalendarDayCommandInput), ())
