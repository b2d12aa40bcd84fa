/*
 * Converts tick counts to and from calendar dates, Unix seconds, local days and text. Calendar
 * work goes through whole days, shifted between the year 1 origin of the ticks and the 1970 origin
 * of chrono. Reading text passes one cursor through date, time and zone in that order, each step
 * taking its characters from the front and adjusting the same instant. Sums with a TimeSpan end in
 * Clamp, which keeps them between the smallest and largest date.
 */
#include "engine/time/DateTime.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <ctime>
#include <utility>

#include "engine/time/Digits.h"

namespace {

constexpr std::int64_t TicksPerDay = TimeSpan::TicksPerSecond * 86400;
constexpr std::int64_t UnixEpochDays = 719162;  // days from 0001-01-01 to 1970-01-01
constexpr std::int64_t UnixEpochTicks = UnixEpochDays * TicksPerDay;

// Division drops the time of day; this rounds down because ticks count up from 0 at the start of
// year 1.
std::chrono::year_month_day CalendarOf(DateTime instant) {
  return std::chrono::sys_days(std::chrono::days(instant.Ticks() / TicksPerDay - UnixEpochDays));
}

std::int64_t TicksOf(std::chrono::year_month_day date) {
  return (std::chrono::sys_days(date).time_since_epoch().count() + UnixEpochDays) * TicksPerDay;
}

/// Seconds that the machine's calendar is ahead of UTC.
std::time_t LocalLeadAt(std::time_t seconds) {
  std::tm local{};
  localtime_r(&seconds, &local);
  return local.tm_gmtoff;
}

/// Days since 1970 on the machine's calendar.
std::int64_t LocalDayAt(std::time_t seconds) {
  // Rounds down, not towards zero, so that one second before 1970 falls on day -1 instead of day
  // 0.
  return std::chrono::floor<std::chrono::days>(std::chrono::seconds(seconds + LocalLeadAt(seconds))).count();
}

DateTime Clamp(std::int64_t ticks) {
  return DateTime(std::clamp(ticks, DateTime::MinValue().Ticks(), DateTime::MaxValue().Ticks()));
}

constexpr std::array<std::string_view, 7> Weekdays{"sunday",   "monday", "tuesday", "wednesday",
                                                   "thursday", "friday", "saturday"};
constexpr std::array<std::string_view, 12> Months{"january",   "february", "march",    "april",
                                                  "may",       "june",     "july",     "august",
                                                  "september", "october",  "november", "december"};
constexpr std::array<std::string_view, 2> Halves{"am", "pm"};
constexpr std::array<std::string_view, 3> Utc{"z", "gmt", "utc"};

/// The year comes first or last. Of two plain numbers the month is the first.
bool ReadDate(engine::Digits& text, DateTime& instant) {
  // The weekday is skipped without being compared with the date. Its comma has to go here, since
  // the loop expects no separator before the first part.
  if (text.Name(Weekdays) >= 0) text.SkipBlanks(",");
  std::int64_t year = 0;
  std::int64_t month = 0;
  std::int64_t day = 0;
  bool isNamed = false;
  for (int part = 0; part < 3; ++part) {
    if (part > 0 && !text.SkipBlanks("-/.,")) return false;
    if (const int name = text.Name(Months); name >= 0) {
      // A second month name is refused. For the first, a number already taken as the month moves
      // to the day: "8 June" sets month 8, then day 8 and month 6. In "June 8" the day gets 0 and
      // is filled by the next number.
      if (std::exchange(isNamed, true)) return false;
      day = std::exchange(month, name + 1);  // "8 June"
      continue;
    }
    const std::size_t left = text.Left();
    std::int64_t number = 0;
    if (!text.Number(1, 4, number)) return false;
    // Counts the digits consumed, not the value, so "0026" is the year 26 while "26" is a month or
    // day.
    const bool isYear = left - text.Left() > 2;
    std::int64_t& target = isYear ? year : month == 0 ? month : day;
    // A part that is already filled means two years or too many small numbers, and a year in the
    // middle is refused.
    if (target != 0 || (isYear && part == 1)) return false;
    target = number;
  }
  const std::chrono::year_month_day date(std::chrono::year(static_cast<int>(year)),
                                         std::chrono::month(static_cast<unsigned>(month)),
                                         std::chrono::day(static_cast<unsigned>(day)));
  // The calendar check refuses dates such as 30 February but accepts year 0, which also marks a
  // year that was not found.
  if (!date.ok() || year == 0) return false;
  instant = DateTime(TicksOf(date));
  return true;
}

bool ReadTime(engine::Digits& text, DateTime& instant) {
  std::int64_t hour = 0;
  std::int64_t minute = 0;
  std::int64_t second = 0;
  if (!text.Number(1, 2, hour) || !text.Take(':') || !text.Number(1, 2, minute)) return false;
  if (text.Take(':') && !text.Number(1, 2, second)) return false;
  const std::int64_t fraction = text.Fraction();
  text.SkipBlanks();
  // A word that is not in the list stays unread, so "GMT" after the time is left for ReadZone.
  if (const int half = text.Name(Halves); half >= 0) {
    if (hour < 1 || hour > 12) return false;
    // 12 AM becomes 0, 12 PM stays 12 and 9 PM becomes 21.
    hour = hour % 12 + 12 * half;
  }
  if (hour > 23 || minute > 59 || second > 59) return false;
  instant += TimeSpan(((hour * 60 + minute) * 60 + second) * TimeSpan::TicksPerSecond + fraction);
  return true;
}

/// Without one it is UTC.
bool ReadZone(engine::Digits& text, DateTime& instant) {
  text.SkipBlanks();
  const bool west = text.Take('-');
  if (!west && !text.Take('+')) {
    // The result doesn't matter: an unknown word stays in the text, and FromText then refuses it
    // because the end isn't reached.
    text.Name(Utc);
    return true;
  }
  std::int64_t hour = 0;
  std::int64_t minute = 0;
  if (!text.Number(1, 2, hour)) return false;
  text.Take(':');
  // Minutes may be absent and the colon too, so "+2", "+0200" and "+02:00" are the same zone.
  text.Number(0, 2, minute);
  const TimeSpan zone((hour * 60 + minute) * 60 * TimeSpan::TicksPerSecond);
  // Local time east of UTC is ahead, so the offset is taken away: 21:00 +02:00 is 19:00 UTC.
  instant = west ? instant + zone : instant - zone;
  return true;
}

}  // namespace

// Expects a real calendar date. The time parts are simply added, so hour 24 gives the next
// midnight.
DateTime::DateTime(int year, int month, int day, int hour, int minute, int second)
    : _ticks(TicksOf(std::chrono::year(year) / month / day) +
             ((hour * std::int64_t{60} + minute) * 60 + second) * TimeSpan::TicksPerSecond) {}

// Through the clamped sum, infinite seconds end at the smallest or largest date; NaN counts as 0
// and gives 1970.
DateTime DateTime::FromUnixSeconds(double seconds) { return DateTime(UnixEpochTicks) + TimeSpan::FromSeconds(seconds); }

DateTime DateTime::UtcNow() {
  const auto now = std::chrono::system_clock::now().time_since_epoch();
  return DateTime(UnixEpochTicks + std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100);
}

// A double has steps of about 240 ns for instants in 2026, so a round trip through it can change
// the last ticks.
double DateTime::UnixSeconds() const { return (*this - DateTime(UnixEpochTicks)).TotalSeconds(); }
int DateTime::Year() const { return static_cast<int>(CalendarOf(*this).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).day())); }
DateTime DateTime::Date() const { return DateTime(_ticks - _ticks % TicksPerDay); }

// Counts calendar days rather than spans of 24 hours, so days made shorter or longer by a clock
// change still count as one.
DateTime DateTime::LocalDate(int daysLater) const {
  constexpr std::time_t Day = 86400;
  const std::int64_t day = LocalDayAt(static_cast<std::time_t>(UnixSeconds())) + daysLater;
  const std::time_t midnight = day * Day;  // in UTC
  // Where the clocks change at midnight, there are two of them or none.
  const auto [least, most] = std::minmax({LocalLeadAt(midnight - Day), LocalLeadAt(midnight + Day)});
  // Tries the larger lead first, as it gives the earlier instant. If the clocks go from 1 h to 2 h
  // ahead at 2:00 that day, midnight - 2 h still reads 23:00 of the day before, so midnight - 1 h
  // is taken.
  const std::time_t earlier = midnight - most;
  return FromUnixSeconds(static_cast<double>(LocalDayAt(earlier) < day ? midnight - least : earlier));
}

// TimeSpan's sum stops at the 64-bit limits first, so Clamp never sees a wrapped value.
DateTime operator+(DateTime instant, TimeSpan span) { return Clamp((TimeSpan(instant._ticks) + span).Ticks()); }

DateTime operator-(DateTime instant, TimeSpan span) { return Clamp((TimeSpan(instant._ticks) - span).Ticks()); }

std::string DateTime::ToText() const {
  std::string text =
      fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}", Year(), Month(), Day(), Hour(), Minute(), Second());
  if (const std::int64_t fraction = _ticks % TimeSpan::TicksPerSecond; fraction != 0) {
    // Seven digits with leading zeros keep the place value: 10,000 ticks are ".0010000", which
    // reads back as 1 ms.
    text += fmt::format(".{:07}", fraction);
  }
  return text + "Z";
}

bool DateTime::FromText(std::string_view text, DateTime& result) {
  engine::Digits digits(text);
  DateTime instant;
  digits.SkipBlanks();
  if (!ReadDate(digits, instant)) return false;
  // Blanks alone after the date don't announce a time; a date without one means midnight UTC.
  const bool hasTime = digits.Take('T') || (digits.SkipBlanks(",") && !digits.AtEnd());
  if (hasTime && !(ReadTime(digits, instant) && ReadZone(digits, instant))) return false;
  digits.SkipBlanks();
  if (!digits.AtEnd()) return false;
  // Written only on success, so a refused text leaves the caller's value as it was.
  result = instant;
  return true;
}
