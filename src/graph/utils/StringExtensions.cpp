/*
 * Offers small text helpers for white space, UTF-16 length and counting up names; the text is
 * taken as UTF-8.
 */
#include "graph/utils/StringExtensions.h"

#include <charconv>
#include <cstdint>

#include "engine/text/WhiteSpace.h"

namespace Ostrel {

std::string StringExtensions::RemoveWhitespace(std::string_view text) { return engine::WithoutWhiteSpace(text); }
bool StringExtensions::IsBlank(std::string_view text) { return engine::IsBlank(text); }

int StringExtensions::Utf16Length(std::string_view text) {
  int length = 0;
  for (const char byte : text) {
    const auto bits = static_cast<unsigned char>(byte);
    // Bytes of the form 10xxxxxx continue a character and count nothing. A lead byte from 0xF0
    // begins a four-byte character, which needs two units in UTF-16.
    if ((bits & 0xC0) != 0x80) length += bits >= 0xF0 ? 2 : 1;
  }
  return length;
}

std::string StringExtensions::NextName(std::string_view name) {
  constexpr std::size_t MostDigits = 18;  // what a 64-bit number holds
  std::size_t start = name.size();
  while (start > 0 && name.size() - start < MostDigits && name[start - 1] >= '0' && name[start - 1] <= '9') --start;
  std::uint64_t number = 0;
  // Without trailing digits nothing is parsed and the number stays 0, so the name gets a 1.
  std::from_chars(name.data() + start, name.data() + name.size(), number);
  return std::string(name.substr(0, start)) + std::to_string(number + 1);
}

}  // namespace Ostrel
