#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "engine/text/Font.h"
#include "engine/text/FontFace.h"
#include "engine/text/Markup.h"

namespace engine {

/// A styled text with the glyphs of each character. Lengths are parts of the font size, so that any size can be tried
/// without shaping it again.
class ShapedText {
 public:
  ShapedText(StyledText text, const Font& font, bool bold);

  struct Letter {
    Font::Choice Face;
    float Advance = 0;
    std::uint32_t FirstGlyph = 0;
    std::uint32_t GlyphCount = 0;
    bool BreaksAfter = false;  ///< a line may end here
  };

  std::size_t Size() const { return _letters.size(); }
  char32_t Code(std::size_t i) const { return _text.Characters[i]; }
  const Letter& At(std::size_t i) const { return _letters[i]; }
  const TextStyle& Style(std::size_t i) const { return _text.Styles[_text.StyleOf[i]]; }
  const std::vector<std::string>& Links() const { return _text.Links; }
  /// From left to right as they are shown.
  std::span<const ShapedGlyph> Glyphs(std::size_t i) const {
    return std::span(_glyphs).subspan(_letters[i].FirstGlyph, _letters[i].GlyphCount);
  }
  /// The characters of a line from left to right.
  std::vector<std::size_t> ShownOrder(std::size_t start, std::size_t end) const;

 private:
  void ChooseFaces(const Font& font, bool bold);
  void ReadDirections(std::size_t start, std::size_t end);
  void Shape(std::size_t start, std::size_t end);

  StyledText _text;
  std::vector<Letter> _letters;
  std::vector<ShapedGlyph> _glyphs;
  std::vector<std::uint32_t> _directionTypes;
  std::vector<signed char> _levels;  ///< odd ones run from right to left
};

}  // namespace engine
