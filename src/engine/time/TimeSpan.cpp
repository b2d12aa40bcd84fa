/*
 * Does the rounding, saturating arithmetic and text forms of durations. Values from doubles pass
 * through FromTicks, while sums and differences stay in integers and stop at the limit they would
 * cross. Reading tries a plain number of seconds first and the colon form after that.
 */
#include "engine/time/TimeSpan.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/time/Digits.h"
#include "reflect/ParseNumber.h"

namespace {

TimeSpan FromTicks(double ticks) {
  if (std::isnan(ticks)) return TimeSpan::Zero();
  // As a double this limit is 2^63, one above the largest tick count; casting it or anything
  // beyond would be undefined.
  if (ticks >= 9223372036854775807.0) return TimeSpan::MaxValue();
  if (ticks <= -9223372036854775808.0) return TimeSpan::MinValue();
  return TimeSpan(static_cast<std::int64_t>(ticks));
}

}  // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) { return FromTicks(std::nearbyint(seconds * TicksPerSecond)); }

TimeSpan operator+(TimeSpan left, TimeSpan right) {
  std::int64_t sum = 0;
  if (!__builtin_add_overflow(left._ticks, right._ticks, &sum)) return TimeSpan(sum);
  // A sum overflows only when both sides have the same sign, so the left one tells the direction.
  return left._ticks > 0 ? TimeSpan::MaxValue() : TimeSpan::MinValue();
}

TimeSpan operator-(TimeSpan left, TimeSpan right) {
  std::int64_t difference = 0;
  if (!__builtin_sub_overflow(left._ticks, right._ticks, &difference)) return TimeSpan(difference);
  // Zero counts as positive here: 0 - MinValue overflows upwards, which makes the negation of
  // MinValue MaxValue.
  return left._ticks >= 0 ? TimeSpan::MaxValue() : TimeSpan::MinValue();
}

TimeSpan operator*(TimeSpan span, double factor) {
  return FromTicks(std::nearbyint(static_cast<double>(span._ticks) * factor));
}

std::string TimeSpan::ToText() const {
  const bool negative = _ticks < 0;
  // Negated as unsigned, because the magnitude of MinValue doesn't fit a signed 64-bit count.
  const std::uint64_t ticks = negative ? 0 - static_cast<std::uint64_t>(_ticks) : static_cast<std::uint64_t>(_ticks);
  const std::uint64_t seconds = ticks / TicksPerSecond;
  const std::uint64_t fraction = ticks % TicksPerSecond;
  std::string text = negative ? "-" : "";
  if (seconds >= 86400) text += fmt::format("{}.", seconds / 86400);
  text += fmt::format("{:02}:{:02}:{:02}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
  if (fraction != 0) text += fmt::format(".{:07}", fraction);
  return text;
}

bool TimeSpan::FromText(std::string_view text, TimeSpan& result) {
  if (const auto plain = reflect::ParseNumber<double>(text)) return FromNumber(*plain, result);
  engine::Digits digits(text);
  const bool negative = digits.Take('-');
  std::int64_t days = 0;
  std::int64_t hours = 0;
  std::int64_t minutes = 0;
  std::int64_t seconds = 0;
  // Up to eight digits, as these may be days: in "1.02:03:04" the dot moves the 1 to days and 02
  // becomes the hours.
  if (!digits.Number(1, 8, hours)) return false;
  if (digits.Take('.')) {
    days = hours;
    if (!digits.Number(2, 2, hours)) return false;
  }
  if (!digits.Take(':') || !digits.Number(2, 2, minutes)) return false;
  if (digits.Take(':') && !digits.Number(2, 2, seconds)) return false;
  const std::int64_t fraction = digits.Fraction();
  if (!digits.AtEnd() || hours > 23 || minutes > 59 || seconds > 59) return false;
  const std::int64_t whole = ((days * 24 + hours) * 60 + minutes) * 60 + seconds;
  // Has to come before the multiplication by TicksPerSecond, which could overflow for 99999999
  // days.
  if (whole > MaxValue().Ticks() / TicksPerSecond) return false;
  const TimeSpan span(whole * TicksPerSecond);
  // The sign goes on before the fraction, so that the text of MinValue reads back exactly; its
  // magnitude is one tick more than MaxValue.
  result = negative ? -span - TimeSpan(fraction) : span + TimeSpan(fraction);
  return true;
}

bool TimeSpan::FromNumber(double seconds, TimeSpan& result) {
  // Refused here, since FromSeconds would turn NaN into zero and infinity into a limit.
  if (!std::isfinite(seconds)) return false;
  result = FromSeconds(seconds);
  return true;
}
