/*
 * Keeps pictures of glyphs on texture pages, one for each combination of face, glyph, rounded
 * size, place within a pixel and look. Find searches the map first; for a new combination it lets
 * the font face draw, takes a place from Reserve and copies the rows there. New pictures go to the
 * last page, and AddPage follows when that one has no room.
 */
#include "engine/text/GlyphAtlas.h"

#include <cmath>

#include "engine/text/FontFace.h"

namespace engine {
namespace {

/// Letters are drawn at a few places within a pixel: even spacing, sharp edges.
constexpr int Shifts = 4;
/// And in steps of size: a window that is dragged through hundreds of sizes would fill a page with each.
constexpr int Sizes = 2;
// Three wide, so that the middle texel, at which SolidPoint aims with 1.5, has covered neighbours
// on every side.
constexpr int SolidPatch = 3;

}  // namespace

GlyphAtlas& GlyphAtlas::Get() {
  static GlyphAtlas atlas;
  if (atlas._pages.empty()) atlas.AddPage();
  return atlas;
}

void GlyphAtlas::AddPage() {
  PageState& page = _pages.emplace_back();
  page.Picture = std::make_unique<Texture>(PageSize, PageSize, TextureFormat::Alpha8);
  page.Picture->Name = "Letters " + std::to_string(_pages.size());
  page.Picture->Wrap = TextureWrap::Clamp;
  const std::vector<std::uint8_t> solid(SolidPatch * SolidPatch, 255);
  page.Picture->SetAlphas(0, 0, SolidPatch, SolidPatch, solid);
  page.X = SolidPatch + 1;
  page.RowHeight = SolidPatch + 1;
}

// Fills the last page row by row, with one texel free between pictures. The place is on the last
// page, which may be a new one, so Find reads the page's number only after this call.
std::pair<int, int> GlyphAtlas::Reserve(int width, int height) {
  PageState* page = &_pages.back();
  if (page->X + width > PageSize) {
    page->X = 0;
    page->Y += page->RowHeight;
    page->RowHeight = 0;
  }
  if (page->Y + height > PageSize) {
    AddPage();
    // AddPage may move the elements of the vector, so the pointer is taken anew.
    page = &_pages.back();
  }
  const std::pair place(page->X, page->Y);
  page->X += width + 1;
  page->RowHeight = std::max(page->RowHeight, height + 1);
  return place;
}

const GlyphAtlas::Glyph& GlyphAtlas::Find(const Font::Choice& face, std::uint32_t glyph, float pixelSize, bool slant,
                                          float shift) {
  // No letter is larger than a page.
  const auto size = static_cast<int>(std::lround(std::min(pixelSize, PageSize / 4.0f) * Sizes));
  const int step = std::min(static_cast<int>(shift * Shifts), Shifts - 1);
  // A pen at 0.6 of a pixel gives step 2 and is drawn at 0.5; emboldened and upright, its look is
  // 2 * 4 + 2 = 10.
  const int look = step * 4 + (face.Embolden ? 2 : 0) + (slant ? 1 : 0);
  const Key key{face.Face, glyph, size, look};
  if (const auto known = _glyphs.find(key); known != _glyphs.end()) return known->second;

  GlyphPicture picture =
      face.Face->Draw(glyph, static_cast<float>(size) / Sizes, static_cast<float>(step) / Shifts, face.Embolden, slant);
  Glyph made;
  if (picture.Width > 0 && picture.Width < PageSize && picture.Height > 0 && picture.Height < PageSize) {
    const auto [x, y] = Reserve(picture.Width, picture.Height);
    made.Page = static_cast<int>(_pages.size()) - 1;
    made.Place = {static_cast<float>(picture.Left), static_cast<float>(picture.Top - picture.Height),
                  static_cast<float>(picture.Width), static_cast<float>(picture.Height)};
    made.Coordinates = {static_cast<float>(x) / PageSize, static_cast<float>(y) / PageSize,
                        static_cast<float>(picture.Width) / PageSize, static_cast<float>(picture.Height) / PageSize};
    // Textures begin at the bottom, letters at the top.
    for (int row = 0; row < picture.Height; ++row) {
      const std::span line(picture.Coverage.data() + row * picture.Width, static_cast<std::size_t>(picture.Width));
      // Of a picture 10 high at y 4, row 0 goes to 13 and row 9 to 4.
      Page(made.Page).SetAlphas(x, y + picture.Height - 1 - row, picture.Width, 1, line);
    }
  }
  // Glyphs without a picture are kept too, with an empty Place, so that they are not drawn again.
  // A map does not move its entries, so the reference survives later insertions.
  return _glyphs.emplace(key, made).first->second;
}

}  // namespace engine
