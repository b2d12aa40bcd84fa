/*
 * Opens a font file twice over, with FreeType for metrics and pixels and with HarfBuzz for
 * shaping. Shape turns text into glyph indices and distances as fractions of the font size, and
 * Draw turns one such index into a coverage picture at a given pixel size. Draw changes the size
 * and the glyph slot of the shared FreeType face, so calls on one face must not overlap.
 */
#include "engine/text/FontFace.h"

#include <ft2build.h>
#include <hb.h>

#include <cmath>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include FT_TRUETYPE_TABLES_H

namespace engine {
namespace {

FT_Library Library() {
  static FT_Library library = [] {
    FT_Library made = nullptr;
    FT_Init_FreeType(&made);
    return made;
  }();
  return library;
}

constexpr float Slant = 0.2f;

}  // namespace

std::unique_ptr<FontFace> FontFace::Open(const std::string& file) {
  std::unique_ptr<FontFace> font(new FontFace());
  // On an early return the destructor frees what exists so far, as it checks both handles for
  // null.
  if (FT_New_Face(Library(), file.c_str(), 0, &font->_face) != 0) return nullptr;
  const FT_FaceRec& face = *font->_face;
  if (!FT_IS_SCALABLE(&face)) return nullptr;
  font->_unitsPerSize = face.units_per_EM;
  font->_ascent = face.ascender / font->_unitsPerSize;
  // FreeType gives the descender as negative below the baseline; the sign is turned to store a
  // positive depth.
  font->_descent = -face.descender / font->_unitsPerSize;
  const auto* table = static_cast<const TT_OS2*>(FT_Get_Sfnt_Table(font->_face, FT_SFNT_OS2));
  if (table != nullptr && table->sCapHeight > 0) font->_capitalHeight = table->sCapHeight / font->_unitsPerSize;
  hb_blob_t* blob = hb_blob_create_from_file(file.c_str());
  hb_face_t* shaped = hb_face_create(blob, 0);
  font->_shaper = hb_font_create(shaped);
  // HarfBuzz counts references: the font keeps the face and the face keeps the blob, so only the
  // local references end here.
  hb_face_destroy(shaped);
  hb_blob_destroy(blob);
  return font;
}

FontFace::~FontFace() {
  if (_shaper != nullptr) hb_font_destroy(_shaper);
  if (_face != nullptr) FT_Done_Face(_face);
}

bool FontFace::Has(char32_t character) const { return FT_Get_Char_Index(_face, character) != 0; }

std::vector<ShapedGlyph> FontFace::Shape(std::u32string_view text, std::size_t start, std::size_t end,
                                         bool rightToLeft) const {
  hb_buffer_t* buffer = hb_buffer_create();
  // The whole text is passed with the range to shape, so letters at its edges join correctly with
  // their neighbours, and clusters count from the start of the whole text.
  hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text.data()), static_cast<int>(text.size()),
                      static_cast<unsigned>(start), static_cast<int>(end - start));
  hb_buffer_set_direction(buffer, rightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
  // Fills in only what is still unset, such as the script, and so keeps the direction set above.
  hb_buffer_guess_segment_properties(buffer);
  hb_shape(_shaper, buffer, nullptr, 0);

  unsigned count = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
  std::vector<ShapedGlyph> glyphs;
  glyphs.reserve(count);
  for (unsigned i = 0; i < count; ++i) {
    // After shaping, codepoint holds a glyph index, not a character. An advance of 500 in a font
    // of 1000 units becomes 0.5.
    glyphs.push_back({infos[i].codepoint, infos[i].cluster, static_cast<float>(places[i].x_advance) / _unitsPerSize,
                      static_cast<float>(places[i].x_offset) / _unitsPerSize,
                      static_cast<float>(places[i].y_offset) / _unitsPerSize});
  }
  hb_buffer_destroy(buffer);
  return glyphs;
}

GlyphPicture FontFace::Draw(std::uint32_t glyph, float pixelSize, float shift, bool embolden, bool slant) const {
  // FreeType counts in 64ths: 24 pixels become 1536. At 72 dpi a point is exactly a pixel.
  const auto size = static_cast<FT_F26Dot6>(std::lround(pixelSize * 64));
  if (FT_Set_Char_Size(_face, size, size, 72, 72) != 0) return {};
  if (FT_Load_Glyph(_face, glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) != 0) return {};
  FT_GlyphSlot slot = _face->glyph;
  if (slot->format != FT_GLYPH_FORMAT_OUTLINE) return {};
  // A 24th of the size: at 24 pixels the strength is 64, one whole pixel.
  if (embolden) FT_Outline_Embolden(&slot->outline, size / 24);
  if (slant) {
    // A shear in 16.16 fixed point: a point 10 pixels above the baseline moves 2 pixels to the
    // right, and the baseline stays.
    const FT_Matrix matrix{0x10000, static_cast<FT_Fixed>(Slant * 0x10000), 0, 0x10000};
    FT_Outline_Transform(&slot->outline, &matrix);
  }
  // Moves the outline by a part of a pixel before rendering: a shift of 0.25 is 16 units.
  FT_Outline_Translate(&slot->outline, std::lround(shift * 64), 0);
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0) return {};

  const FT_Bitmap& bitmap = slot->bitmap;
  GlyphPicture picture{
      slot->bitmap_left, slot->bitmap_top, static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), {}};
  for (unsigned row = 0; row < bitmap.rows; ++row) {
    // Rows lie pitch bytes apart, which can be more than the width, so each is copied alone and
    // the padding left out. The copy is needed because the next load reuses the slot.
    const std::uint8_t* line = bitmap.buffer + static_cast<std::ptrdiff_t>(row) * bitmap.pitch;
    picture.Coverage.insert(picture.Coverage.end(), line, line + bitmap.width);
  }
  return picture;
}

}  // namespace engine
