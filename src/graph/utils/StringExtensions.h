#pragma once
#include <string>
#include <string_view>

namespace Ostrel {

struct StringExtensions {
  /// Without any white-space character.
  static std::string RemoveWhitespace(std::string_view text);
  /// Empty or nothing but white space.
  static bool IsBlank(std::string_view text);
  /// How many 16-bit units the text takes in UTF-16.
  static int Utf16Length(std::string_view text);
  /// The name with its trailing number counted up: "Delay1" gives "Delay2", "a007" gives "a8", "speed" gives "speed1".
  static std::string NextName(std::string_view name);
};

}  // namespace Ostrel
