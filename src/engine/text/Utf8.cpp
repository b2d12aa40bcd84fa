/*
 * Converts between UTF-8 bytes and one-element-per-character text. Decoding consumes a view from
 * the front until it is empty, and each failed sequence yields one U+FFFD; encoding picks one to
 * four bytes by the character's size.
 */
#include "engine/text/Utf8.h"

namespace engine {
namespace {

constexpr char32_t Broken = 0xFFFD;

/// Takes one character from the front.
char32_t Take(std::string_view& text) {
  const auto first = static_cast<unsigned char>(text.front());
  text.remove_prefix(1);
  if (first < 0x80) return first;
  const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC0 ? 1 : 0;
  if (more == 0 || first >= 0xF8) return Broken;
  // Keeps the payload bits of the first byte: C3 A9 gives 3, then 3 << 6 | 0x29 = 0xE9.
  char32_t character = first & (0x3F >> more);
  for (int i = 0; i < more; ++i) {
    // The byte that doesn't fit stays in the text, so it is read next as a start of its own.
    if (text.empty() || (text.front() & 0xC0) != 0x80) return Broken;
    character = character << 6 | (text.front() & 0x3F);
    text.remove_prefix(1);
  }
  // A value below its length's minimum was written too long, such as C0 80 for 0.
  constexpr char32_t Smallest[] = {0, 0x80, 0x800, 0x10000};
  const bool isWrong =
      character < Smallest[more] || character > 0x10FFFF || (character >= 0xD800 && character < 0xE000);
  return isWrong ? Broken : character;
}

}  // namespace

std::u32string FromUtf8(std::string_view text) {
  std::u32string characters;
  characters.reserve(text.size());
  while (!text.empty()) characters += Take(text);
  return characters;
}

std::string ToUtf8(std::u32string_view characters) {
  std::string text;
  const auto add = [&text](char32_t byte) { text += static_cast<char>(byte); };
  for (const char32_t c : characters) {
    if (c < 0x80) {
      add(c);
      continue;
    }
    if (c < 0x800) {
      add(0xC0 | c >> 6);
    } else {
      if (c < 0x10000) {
        add(0xE0 | c >> 12);
      } else {
        add(0xF0 | c >> 18);
        add(0x80 | (c >> 12 & 0x3F));
      }
      add(0x80 | (c >> 6 & 0x3F));
    }
    add(0x80 | (c & 0x3F));
  }
  return text;
}

}  // namespace engine
