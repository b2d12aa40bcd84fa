#pragma once
#include <fmt/format.h>

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

/// What a "{0}" of a text stands for: a text or a number.
struct TextArgument {
  std::string Text;

  TextArgument(std::string text) : Text(std::move(text)) {}  // NOLINT: meant to convert
  TextArgument(std::string_view text) : Text(text) {}        // NOLINT
  TextArgument(const char* text) : Text(text) {}             // NOLINT
  template <class Number>
  requires std::integral<Number> || std::floating_point<Number> TextArgument(Number number)  // NOLINT
      : Text(fmt::to_string(number)) {}
};

/// Fills "{0}", "{1}" of a text that comes from a file or a server. Braces without an argument stay as they are:
/// FillPattern("{0} of {1} {x}", {3, 5}) is "3 of 5 {x}".
std::string FillPattern(std::string_view pattern, const std::vector<TextArgument>& arguments);
