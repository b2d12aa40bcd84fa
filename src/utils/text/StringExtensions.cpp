#include "utils/text/StringExtensions.h"

#include <fmt/format.h>

#include <regex>
#include <stdexcept>

#include "utils/text/FormatExtensions.h"

std::string StringExtensions::ToUnderscoreCase(std::string_view text) {
  static const std::regex Word(R"([A-Z][a-z]+|\d*[a-z]+|\d+[A-Z]?(?=[A-Z][a-z]+|$)|\d+|[A-Z]+(?=[A-Z][a-z]+)|[A-Z]+)");
  std::string result;
  for (std::cregex_iterator word(text.data(), text.data() + text.size(), Word), end; word != end; ++word) {
    if (!result.empty()) result += '_';
    result += word->str();
  }
  for (char& letter : result) {
    if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
  }
  return result;
}

std::vector<std::string> StringExtensions::ParseStrings(std::string_view text, char separator) {
  std::vector<std::string> parts;
  if (text.empty()) return parts;
  std::size_t start = 0;
  for (std::size_t end = text.find(separator); end != text.npos; end = text.find(separator, start)) {
    parts.emplace_back(text.substr(start, end - start));
    start = end + 1;
  }
  parts.emplace_back(text.substr(start));
  return parts;
}

std::vector<std::int32_t> StringExtensions::ParseInts(std::string_view text, char separator) {
  std::vector<std::int32_t> numbers;
  for (const std::string& part : ParseStrings(text, separator)) {
    const std::optional<std::int32_t> number = FormatExtensions::TryParseInt(part);
    if (!number) throw std::invalid_argument(fmt::format("Parsing ints failed! Source: [{}].", text));
    numbers.push_back(*number);
  }
  return numbers;
}

std::int32_t StringExtensions::ExtractInteger(std::string_view text, std::int32_t defaultValue) {
  constexpr std::string_view Digits = "0123456789";
  const std::size_t digits = text.find_first_of(Digits);
  if (digits == text.npos) return defaultValue;
  const bool hasSign = digits > 0 && (text[digits - 1] == '-' || text[digits - 1] == '+');
  const std::size_t start = hasSign ? digits - 1 : digits;
  const std::size_t end = text.find_first_not_of(Digits, digits);
  return FormatExtensions::TryParseInt(text.substr(start, end == text.npos ? end : end - start)).value_or(defaultValue);
}
