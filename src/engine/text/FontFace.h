#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct FT_FaceRec_;
struct hb_font_t;

namespace engine {

/// One glyph of a shaped run; lengths in parts of the font size.
struct ShapedGlyph {
  std::uint32_t Index = 0;
  std::uint32_t Character = 0;  ///< the first one that it stands for
  float Advance = 0;
  float X = 0;
  float Y = 0;
};

/// What is drawn of a glyph: coverage row by row from the top, and its place in pixels from the pen.
struct GlyphPicture {
  int Left = 0;
  int Top = 0;
  int Width = 0;
  int Height = 0;
  std::vector<std::uint8_t> Coverage;
};

/// An opened font file.
class FontFace {
 public:
  /// None when the file is missing or no font.
  static std::unique_ptr<FontFace> Open(const std::string& file);
  ~FontFace();

  bool Has(char32_t character) const;
  /// Above and below the baseline, in parts of the font size.
  float Ascent() const { return _ascent; }
  float Descent() const { return _descent; }
  /// Of capital letters and digits.
  float CapitalHeight() const { return _capitalHeight; }
  /// From left to right as it is shown; `characters` are those from `start` to `end` of the text.
  std::vector<ShapedGlyph> Shape(std::u32string_view text, std::size_t start, std::size_t end, bool rightToLeft) const;
  /// `shift` moves it right by a part of a pixel.
  GlyphPicture Draw(std::uint32_t glyph, float pixelSize, float shift, bool embolden, bool slant) const;

 private:
  FontFace() = default;

  FT_FaceRec_* _face = nullptr;
  hb_font_t* _shaper = nullptr;
  float _ascent = 0;
  float _descent = 0;
  float _capitalHeight = 0.7f;
  float _unitsPerSize = 1;
};

}  // namespace engine
