#pragma once
#include "engine/time/DateTime.h"

namespace DateTimeExtensions {

/// The same instant without the fraction of its second.
constexpr DateTime TruncateToSeconds(DateTime instant) {
  return DateTime(instant.Ticks() - instant.Ticks() % TimeSpan::TicksPerSecond);
}

}  // namespace DateTimeExtensions
