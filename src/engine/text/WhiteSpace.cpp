#include "engine/text/WhiteSpace.h"

namespace engine {
namespace {

/// The length of the white-space character at the start of a UTF-8 text, 0 when there is none.
std::size_t SpaceAt(std::string_view text) {
  if (text.empty()) return 0;
  const char first = text[0];
  if (first == ' ' || (first >= '\t' && first <= '\r')) return 1;
  for (const std::string_view space :
       {"\u0085", "\u00a0", "\u1680", "\u2000", "\u2001", "\u2002", "\u2003", "\u2004", "\u2005", "\u2006", "\u2007",
        "\u2008", "\u2009", "\u200a", "\u2028", "\u2029", "\u202f", "\u205f", "\u3000"}) {
    if (text.starts_with(space)) return space.size();
  }
  return 0;
}

}  // namespace

std::string WithoutWhiteSpace(std::string_view text) {
  std::string kept;
  while (!text.empty()) {
    if (const std::size_t space = SpaceAt(text)) {
      text.remove_prefix(space);
    } else {
      kept += text[0];
      text.remove_prefix(1);
    }
  }
  return kept;
}

bool IsBlank(std::string_view text) {
  while (const std::size_t space = SpaceAt(text)) text.remove_prefix(space);
  return text.empty();
}

}  // namespace engine
