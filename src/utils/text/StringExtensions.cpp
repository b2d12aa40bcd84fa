/*
 * Splits texts into words, parts and numbers. ToUnderscoreCase takes one word after another off
 * the front, with FirstWord deciding where each ends. ParseInts builds on ParseStrings, and it and
 * ExtractInteger leave the conversion to FormatExtensions::TryParseInt. Letters and digits are
 * tested as plain ASCII, so the device's language has no influence.
 */
#include "utils/text/StringExtensions.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/text/WhiteSpace.h"
#include "utils/text/FormatExtensions.h"

namespace {

bool IsDigit(char letter) { return letter >= '0' && letter <= '9'; }
bool IsLower(char letter) { return letter >= 'a' && letter <= 'z'; }
bool IsUpper(char letter) { return letter >= 'A' && letter <= 'Z'; }

// Counts only the unbroken run at the start, so 0 means that the first letter already fails the
// test.
std::size_t Count(std::string_view text, bool (*test)(char)) {
  return static_cast<std::size_t>(std::ranges::find_if_not(text, test) - text.begin());
}

/// The length of the word that the text begins with; 0 when it begins with something else.
std::size_t FirstWord(std::string_view text) {
  const std::size_t digits = Count(text, IsDigit);
  const std::string_view rest = text.substr(digits);
  if (const std::size_t lower = Count(rest, IsLower); lower > 0) return digits + lower;  // "trains", "3rd"

  const std::size_t upper = Count(rest, IsUpper);
  const std::size_t lower = Count(rest.substr(upper), IsLower);
  if (digits > 0) {  // "3" and "3D", but not the "F" of "10Free"
    // A single capital belongs to the digits when it ends the text or a capitalised word follows
    // it: "3DModel" has the run "DM" before lower case, so "3D" is cut off and "Model" stays.
    const bool takesCapital = rest.size() == 1 ? upper == 1 : upper == 2 && lower > 0;
    return digits + (takesCapital ? 1 : 0);
  }
  if (lower == 0) return upper;               // "GUI"
  // The last capital of a run begins the next word: "JSONData" has five capitals before lower
  // case, so the word is 4 long.
  return upper == 1 ? 1 + lower : upper - 1;  // "Data", and the "JSON" before it
}

}  // namespace

std::string StringExtensions::ToUnderscoreCase(std::string_view text) {
  std::string result;
  while (!text.empty()) {
    const std::size_t length = FirstWord(text);
    if (length > 0 && !result.empty()) result += '_';
    for (const char letter : text.substr(0, length)) {
      result += IsUpper(letter) ? static_cast<char>(letter + 'a' - 'A') : letter;
    }
    // Takes off at least one letter, or a ":" would keep the loop running for ever. Such letters
    // are dropped and add no underscore themselves, so "A::B" becomes "a_b".
    text.remove_prefix(std::max<std::size_t>(length, 1));
  }
  return result;
}

std::string StringExtensions::RemoveWhitespace(std::string_view text) { return engine::WithoutWhiteSpace(text); }

std::vector<std::string> StringExtensions::ParseStrings(std::string_view text, char separator) {
  std::vector<std::string> parts;
  if (text.empty()) return parts;
  std::size_t start = 0;
  for (std::size_t end = text.find(separator); end != text.npos; end = text.find(separator, start)) {
    parts.emplace_back(text.substr(start, end - start));
    start = end + 1;
  }
  // What follows the last separator is a part even when it is empty: "a," gives "a" and "".
  parts.emplace_back(text.substr(start));
  return parts;
}

std::vector<std::int32_t> StringExtensions::ParseInts(std::string_view text, char separator) {
  std::vector<std::int32_t> numbers;
  for (const std::string& part : ParseStrings(text, separator)) {
    const std::optional<std::int32_t> number = FormatExtensions::TryParseInt(part);
    // One wrong part discards the numbers read before it.
    if (!number) throw std::invalid_argument(fmt::format("Parsing ints failed! Source: [{}].", text));
    numbers.push_back(*number);
  }
  return numbers;
}

std::int32_t StringExtensions::ExtractInteger(std::string_view text, std::int32_t defaultValue) {
  constexpr std::string_view Digits = "0123456789";
  const std::size_t digits = text.find_first_of(Digits);
  if (digits == text.npos) return defaultValue;
  // A sign counts only directly before the first digit. In "now -20%" the digits begin at 5, so
  // the piece runs from 4 up to 7: "-20".
  const bool hasSign = digits > 0 && (text[digits - 1] == '-' || text[digits - 1] == '+');
  const std::size_t start = hasSign ? digits - 1 : digits;
  const std::size_t end = text.find_first_not_of(Digits, digits);
  // The default also stands in when the parser refuses the digits found.
  return FormatExtensions::TryParseInt(text.substr(start, end == text.npos ? end : end - start)).value_or(defaultValue);
}
