#include "engine/time/DateTime.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>

#include "engine/time/Digits.h"

namespace {

constexpr std::int64_t TicksPerDay = TimeSpan::TicksPerSecond * 86400;
constexpr std::int64_t UnixEpochDays = 719162;  // days from 0001-01-01 to 1970-01-01
constexpr std::int64_t UnixEpochTicks = UnixEpochDays * TicksPerDay;

std::chrono::year_month_day CalendarOf(DateTime instant) {
  return std::chrono::sys_days(std::chrono::days(instant.Ticks() / TicksPerDay - UnixEpochDays));
}

std::int64_t TicksOf(std::chrono::year_month_day date) {
  return (std::chrono::sys_days(date).time_since_epoch().count() + UnixEpochDays) * TicksPerDay;
}

DateTime Clamp(std::int64_t ticks) {
  return DateTime(std::clamp(ticks, DateTime::MinValue().Ticks(), DateTime::MaxValue().Ticks()));
}

}  // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second)
    : _ticks(TicksOf(std::chrono::year(year) / month / day) +
             ((hour * std::int64_t{60} + minute) * 60 + second) * TimeSpan::TicksPerSecond) {}

DateTime DateTime::FromUnixSeconds(double seconds) { return DateTime(UnixEpochTicks) + TimeSpan::FromSeconds(seconds); }

DateTime DateTime::UtcNow() {
  const auto now = std::chrono::system_clock::now().time_since_epoch();
  return DateTime(UnixEpochTicks + std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100);
}

double DateTime::UnixSeconds() const { return (*this - DateTime(UnixEpochTicks)).TotalSeconds(); }
int DateTime::Year() const { return static_cast<int>(CalendarOf(*this).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).day())); }
DateTime DateTime::Date() const { return DateTime(_ticks - _ticks % TicksPerDay); }

DateTime DateTime::AddMonths(int months) const {
  std::chrono::year_month_day date = CalendarOf(*this) + std::chrono::months(months);
  if (!date.ok()) date = date.year() / date.month() / std::chrono::last;
  return Clamp(TicksOf(date) + _ticks % TicksPerDay);
}

DateTime operator+(DateTime instant, TimeSpan span) { return Clamp((TimeSpan(instant._ticks) + span).Ticks()); }

DateTime operator-(DateTime instant, TimeSpan span) { return Clamp((TimeSpan(instant._ticks) - span).Ticks()); }

std::string DateTime::ToText() const {
  std::string text =
      fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}", Year(), Month(), Day(), Hour(), Minute(), Second());
  if (const std::int64_t fraction = _ticks % TimeSpan::TicksPerSecond; fraction != 0) {
    text += fmt::format(".{:07}", fraction);
  }
  return text + "Z";
}

bool DateTime::FromText(std::string_view text, DateTime& result) {
  engine::Digits digits(text);
  std::int64_t year = 0;
  std::int64_t month = 0;
  std::int64_t day = 0;
  if (!digits.Number(4, 4, year) || !digits.Take('-') || !digits.Number(2, 2, month) || !digits.Take('-') ||
      !digits.Number(2, 2, day)) {
    return false;
  }
  const std::chrono::year_month_day date(std::chrono::year(static_cast<int>(year)),
                                         std::chrono::month(static_cast<unsigned>(month)),
                                         std::chrono::day(static_cast<unsigned>(day)));
  if (!date.ok() || year == 0) return false;
  DateTime instant(TicksOf(date));
  if (digits.AtEnd()) {
    result = instant;
    return true;
  }
  std::int64_t hour = 0;
  std::int64_t minute = 0;
  std::int64_t second = 0;
  if (!digits.Take('T') && !digits.Take(' ')) return false;
  if (!digits.Number(2, 2, hour) || !digits.Take(':') || !digits.Number(2, 2, minute)) return false;
  if (digits.Take(':') && !digits.Number(2, 2, second)) return false;
  const std::int64_t fraction = digits.Fraction();
  if (hour > 23 || minute > 59 || second > 59) return false;
  instant += TimeSpan(((hour * 60 + minute) * 60 + second) * TimeSpan::TicksPerSecond + fraction);

  const bool west = digits.Take('-');
  if (west || digits.Take('+')) {
    std::int64_t zoneHour = 0;
    std::int64_t zoneMinute = 0;
    if (!digits.Number(2, 2, zoneHour)) return false;
    digits.Take(':');
    digits.Number(0, 2, zoneMinute);
    const TimeSpan zone((zoneHour * 60 + zoneMinute) * 60 * TimeSpan::TicksPerSecond);
    instant = west ? instant + zone : instant - zone;
  } else {
    digits.Take('Z');
  }
  if (!digits.AtEnd()) return false;
  result = instant;
  return true;
}
