#pragma once
#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/time/TimeSpan.h"

/// An instant in UTC as a 64-bit count of 100 ns since the beginning of year 1.
/// The smallest value stands for "none", the largest for "never"; sums stop at both.
class DateTime {
 public:
  constexpr DateTime() = default;  ///< the smallest value
  constexpr explicit DateTime(std::int64_t ticks) : _ticks(ticks) {}
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
  static constexpr DateTime MinValue() { return DateTime(); }
  static constexpr DateTime MaxValue() { return DateTime(3'155'378'975'999'999'999); }
  static DateTime FromUnixSeconds(double seconds);
  /// The device's clock. Rules use the server's time, never this.
  static DateTime UtcNow();

  constexpr std::int64_t Ticks() const { return _ticks; }
  double UnixSeconds() const;
  int Year() const;
  int Month() const;
  int Day() const;
  int Hour() const { return static_cast<int>(_ticks / (TimeSpan::TicksPerSecond * 3600) % 24); }
  int Minute() const { return static_cast<int>(_ticks / (TimeSpan::TicksPerSecond * 60) % 60); }
  int Second() const { return static_cast<int>(_ticks / TimeSpan::TicksPerSecond % 60); }
  /// Midnight of the same day.
  DateTime Date() const;
  /// The instant at which this day began on the machine's own calendar, or the day that comes so many days later.
  DateTime LocalDate(int daysLater = 0) const;
  TimeSpan TimeOfDay() const { return *this - Date(); }

  DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
  DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
  DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
  DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }

  friend DateTime operator+(DateTime instant, TimeSpan span);
  friend DateTime operator-(DateTime instant, TimeSpan span);
  friend constexpr TimeSpan operator-(DateTime left, DateTime right) { return TimeSpan(left._ticks - right._ticks); }
  DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
  DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
  friend constexpr auto operator<=>(DateTime, DateTime) = default;

  /// "yyyy-MM-ddTHH:mm:ss[.fffffff]Z"
  std::string ToText() const;
  /// Reads what ToText writes, and dates as people write them: "2026-6-8 9:00", "06/08/2026 9:00 PM +02:00" with the
  /// month first, "Mon, 8 Jun 2026 09:00:00 GMT". Without a zone it is UTC.
  static bool FromText(std::string_view text, DateTime& result);

 private:
  std::int64_t _ticks = 0;
};
