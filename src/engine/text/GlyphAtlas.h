#pragma once
#include <map>
#include <memory>
#include <tuple>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/graphics/Texture.h"
#include "engine/text/Font.h"

namespace engine {

/// Letters drawn at the size at which they are shown, side by side on a few pages.
class GlyphAtlas {
 public:
  static constexpr int PageSize = 1024;

  struct Glyph {
    int Page = 0;
    /// In pixels from the pen on the baseline, y up; empty for a blank.
    Rect Place;
    Rect Coordinates;
  };

  static GlyphAtlas& Get();

  /// `shift`: the pen's place within its pixel, from 0 to below 1.
  const Glyph& Find(const Font::Choice& face, std::uint32_t glyph, float pixelSize, bool slant, float shift);
  Texture& Page(int page) { return *_pages[static_cast<std::size_t>(page)].Picture; }
  /// The middle of a fully covered patch of a page, for lines.
  static Vector2 SolidPoint() { return Vector2(1.5f / PageSize); }

 private:
  struct PageState {
    std::unique_ptr<Texture> Picture;
    int X = 0;
    int Y = 0;
    int RowHeight = 0;
  };
  using Key = std::tuple<const FontFace*, std::uint32_t, int, int>;

  /// The bottom left corner of a free place.
  std::pair<int, int> Reserve(int width, int height);
  void AddPage();

  std::vector<PageState> _pages;
  std::map<Key, Glyph> _glyphs;
};

}  // namespace engine
