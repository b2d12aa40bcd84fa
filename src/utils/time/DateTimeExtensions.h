#pragma once
#include "engine/time/DateTime.h"

namespace DateTimeExtensions {

/// The last whole minute, hour or whatever the resolution is, counted from the beginning of year 1.
constexpr DateTime Truncate(DateTime instant, TimeSpan resolution) {
  return DateTime(instant.Ticks() - instant.Ticks() % resolution.Ticks());
}

/// The same instant without the fraction of its second.
constexpr DateTime TruncateToSeconds(DateTime instant) { return Truncate(instant, TimeSpan(TimeSpan::TicksPerSecond)); }

}  // namespace DateTimeExtensions
