/*
 * Wraps a signed tick count so that durations compare and add like integers without wrapping
 * round. The factories for minutes, hours and days go through FromSeconds, and the compound
 * operators through the binary ones, so rounding and limits are each handled in one place.
 */
#pragma once
#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

/// A duration as a 64-bit count of 100 ns. Sums and products stop at the smallest and largest value.
/// Its text is "[-][d.]hh:mm:ss[.fffffff]"; plain seconds are read too.
class TimeSpan {
 public:
  static constexpr std::int64_t TicksPerSecond = 10'000'000;

  constexpr TimeSpan() = default;
  // Explicit, so that a bare integer is not silently taken for a duration.
  constexpr explicit TimeSpan(std::int64_t ticks) : _ticks(ticks) {}
  static TimeSpan FromSeconds(double seconds);
  static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
  static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
  static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }
  static constexpr TimeSpan Zero() { return TimeSpan(); }
  static constexpr TimeSpan MinValue() { return TimeSpan(INT64_MIN); }
  static constexpr TimeSpan MaxValue() { return TimeSpan(INT64_MAX); }

  constexpr std::int64_t Ticks() const { return _ticks; }
  // Exact up to 2^53 ticks, about 28 years; the last ticks of longer durations can be lost in the
  // double.
  constexpr double TotalSeconds() const { return static_cast<double>(_ticks) / TicksPerSecond; }
  constexpr double TotalMilliseconds() const { return static_cast<double>(_ticks) / 10'000; }
  constexpr double TotalMinutes() const { return TotalSeconds() / 60; }
  constexpr double TotalHours() const { return TotalSeconds() / 3600; }
  constexpr double TotalDays() const { return TotalSeconds() / 86400; }
  /// The parts of the written form; all are negative for a negative duration.
  constexpr int Days() const { return static_cast<int>(_ticks / (TicksPerSecond * 86400)); }
  // The remainder keeps the sign of the ticks: -90 minutes has 0 days, -1 hours and -30 minutes.
  constexpr int Hours() const { return static_cast<int>(_ticks / (TicksPerSecond * 3600) % 24); }
  constexpr int Minutes() const { return static_cast<int>(_ticks / (TicksPerSecond * 60) % 60); }
  constexpr int Seconds() const { return static_cast<int>(_ticks / TicksPerSecond % 60); }
  constexpr int Milliseconds() const { return static_cast<int>(_ticks / 10'000 % 1000); }

  // MinValue has no exact opposite, so its negation stops at MaxValue.
  TimeSpan operator-() const { return Zero() - *this; }
  friend TimeSpan operator+(TimeSpan left, TimeSpan right);
  friend TimeSpan operator-(TimeSpan left, TimeSpan right);
  friend TimeSpan operator*(TimeSpan span, double factor);
  friend TimeSpan operator*(double factor, TimeSpan span) { return span * factor; }
  TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
  TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
  // The defaulted comparison works on the ticks and brings equality with it.
  friend constexpr auto operator<=>(TimeSpan, TimeSpan) = default;

  std::string ToText() const;
  // Returns false and leaves the result untouched when the text has another form or is too long a
  // duration.
  static bool FromText(std::string_view text, TimeSpan& result);
  static bool FromNumber(double seconds, TimeSpan& result);

 private:
  std::int64_t _ticks = 0;
};
