/*
 * Gives timers and number parsing one shared entry each, by passing the calls on to
 * TimeSpanExtensions and reflect::ParseNumber with the format and number type fixed.
 */
#include "utils/text/FormatExtensions.h"

#include "reflect/ParseNumber.h"
#include "utils/time/TimeSpanExtensions.h"

std::string FormatExtensions::FormatTime(TimeSpan time) {
  return TimeSpanExtensions::Format(time, TimeSpanFormat::HighestTwo);
}

std::optional<std::int32_t> FormatExtensions::TryParseInt(std::string_view text) {
  return reflect::ParseNumber<std::int32_t>(text);
}

std::optional<float> FormatExtensions::TryParseFloat(std::string_view text) {
  return reflect::ParseNumber<float>(text);
}
