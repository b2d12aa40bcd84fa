#include "utils/text/FormatExtensions.h"

#include <charconv>

#include "utils/time/TimeSpanExtensions.h"

namespace {

std::string_view WithoutBlanks(std::string_view text) {
  constexpr std::string_view Blanks = " \t\n\v\f\r";
  const std::size_t first = text.find_first_not_of(Blanks);
  if (first == text.npos) return {};
  return text.substr(first, text.find_last_not_of(Blanks) - first + 1);
}

template <class Number>
std::optional<Number> ParseNumber(std::string_view text) {
  text = WithoutBlanks(text);
  if (text.starts_with('+')) {
    text.remove_prefix(1);
    if (text.starts_with('-')) return std::nullopt;
  }
  // Only digits: "inf" and "nan" are no numbers to the game.
  if (text.find_first_not_of("+-.0123456789eE") != text.npos) return std::nullopt;
  Number number{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return number;
}

}  // namespace

std::string FormatExtensions::FormatTime(TimeSpan time) {
  return TimeSpanExtensions::Format(time, TimeSpanFormat::HighestTwo);
}

std::optional<std::int32_t> FormatExtensions::TryParseInt(std::string_view text) {
  return ParseNumber<std::int32_t>(text);
}

std::optional<float> FormatExtensions::TryParseFloat(std::string_view text) { return ParseNumber<float>(text); }
