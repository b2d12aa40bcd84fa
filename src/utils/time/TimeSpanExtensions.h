#pragma once
#include <cstdint>
#include <string>

#include "engine/time/TimeSpan.h"

/// Two hours and half a minute read "2h 0m", "2h" and "2h"; two hours and five minutes "2h 5m", "2h 5m" and "2h".
enum class TimeSpanFormat : std::int32_t { HighestTwo = 0, HighestNonZero = 1, HighestOnly = 2 };

namespace TimeSpanExtensions {

/// The units are not translated.
std::string Format(TimeSpan time, TimeSpanFormat format = TimeSpanFormat::HighestTwo);

}  // namespace TimeSpanExtensions
