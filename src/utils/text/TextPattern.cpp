/*
 * Copies a pattern from left to right and puts arguments in place of numbered braces. Inserted
 * text goes straight to the result and is not searched again, so braces inside an argument stay as
 * they are.
 */
#include "utils/text/TextPattern.h"

#include <charconv>

std::string FillPattern(std::string_view pattern, const std::vector<TextArgument>& arguments) {
  std::string text;
  while (!pattern.empty()) {
    const std::size_t brace = std::min(pattern.find('{'), pattern.size());
    text += pattern.substr(0, brace);
    pattern.remove_prefix(brace);
    if (pattern.empty()) break;

    std::size_t index = 0;
    const char* last = pattern.data() + pattern.size();
    const auto [end, error] = std::from_chars(pattern.data() + 1, last, index);
    if (error == std::errc() && end != last && *end == '}' && index < arguments.size()) {
      text += arguments[index].Text;
      pattern.remove_prefix(static_cast<std::size_t>(end + 1 - pattern.data()));
    } else {
      // Only the brace itself is passed over, so the rest is still searched: "{{0}" with 7 gives
      // "{7".
      text += '{';
      pattern.remove_prefix(1);
    }
  }
  return text;
}
