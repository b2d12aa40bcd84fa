/*
 * Trims the text, filters its characters and converts it with std::from_chars, which ignores the
 * locale.
 */
#include "reflect/ParseNumber.h"

#include <algorithm>
#include <charconv>
#include <cstdint>

namespace reflect {

template <class Number>
std::optional<Number> ParseNumber(std::string_view text) {
  constexpr std::string_view Blanks = " \t\n\v\f\r";
  // For a blank text the search gives npos, and min turns that into removing everything;
  // from_chars then fails.
  text.remove_prefix(std::min(text.find_first_not_of(Blanks), text.size()));
  text = text.substr(0, text.find_last_not_of(Blanks) + 1);
  // from_chars takes no leading plus. "+5" loses it, while "+-5" keeps it and fails.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  if (text.find_first_not_of("-.0123456789eE+") != text.npos) return {};
  Number number{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) return {};
  return number;
}

template std::optional<std::int32_t> ParseNumber(std::string_view text);
template std::optional<std::int64_t> ParseNumber(std::string_view text);
template std::optional<float> ParseNumber(std::string_view text);
template std::optional<double> ParseNumber(std::string_view text);

}  // namespace reflect
