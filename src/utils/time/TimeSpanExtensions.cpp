/*
 * Writes a time span as text with its highest unit that is not zero and, if the format asks for
 * it, the next one down.
 */
#include "utils/time/TimeSpanExtensions.h"

#include <fmt/format.h>

std::string TimeSpanExtensions::Format(TimeSpan time, TimeSpanFormat format) {
  const std::int64_t amounts[] = {time.Days(), time.Hours(), time.Minutes(), time.Seconds()};
  constexpr std::string_view Units = "dhms";
  constexpr std::size_t Last = Units.size() - 1;
  const auto part = [&](std::size_t unit) { return fmt::format("{}{}", amounts[unit], Units[unit]); };

  std::size_t highest = 0;
  while (highest < Last && amounts[highest] == 0) ++highest;
  // Seconds have no lower unit to pair with: 45 seconds read "45s" in each format, and a span of
  // zero "0s".
  if (highest == Last || format == TimeSpanFormat::HighestOnly) return part(highest);
  if (format == TimeSpanFormat::HighestNonZero && amounts[highest + 1] == 0) return part(highest);
  return part(highest) + " " + part(highest + 1);
}
