/*
 * Lays out a text in a box: lines, the area of each character, quads to draw and the areas of
 * links. Composer does the work. Its constructor shapes the text once, finds the font size, breaks
 * the lines and cuts what does not fit; Measure and Place then only read those lines. Since shaped
 * lengths are parts of the font size, lines can be broken again at many sizes without new shaping.
 * Coordinates start at the lower left corner of the box, with y up.
 */
#include "engine/text/TextLayout.h"

#include <locale.h>
#include <wctype.h>

#include <cmath>

#include "engine/text/GlyphAtlas.h"
#include "engine/text/ShapedText.h"
#include "engine/text/Utf8.h"

namespace engine {
namespace {

constexpr char32_t Dots = U'…';
/// Rounding must not push the last letter of a measured text to a new line.
constexpr float Tolerance = 0.01f;

// Blanks at a line's end do not count in its width, never start a new line by being too wide, and
// get no quads.
bool IsBlank(char32_t code) { return code == U' ' || code == U'\t' || code == U'\n' || code == U'\u3000'; }

std::u32string ToUpper(std::u32string text) {
  // Made once and independent of the program's own locale, so that a text looks the same
  // everywhere. Each character becomes exactly one, which keeps the indices in StyleOf valid.
  static const locale_t anyLanguage = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  for (char32_t& code : text) code = static_cast<char32_t>(towupper_l(static_cast<wint_t>(code), anyLanguage));
  return text;
}

StyledText Read(const TextSettings& settings) {
  std::u32string characters = FromUtf8(settings.Text);
  std::erase(characters, U'\r');
  StyledText text = settings.Markup ? ReadMarkup(characters) : WithoutMarkup(characters);
  // Only after the tags are read, as their names have to be in small letters.
  if (settings.UpperCase) text.Characters = ToUpper(std::move(text.Characters));
  // Behind the text's end, for lines that are cut.
  text.Characters += U'\n';
  // The '\n' makes the dots a paragraph of their own, so they are shaped apart from the text. They
  // stand at _length + 1 and take the style of the last character.
  text.Characters += Dots;
  text.StyleOf.resize(text.Characters.size(), text.StyleOf.empty() ? 0 : text.StyleOf.back());
  return text;
}

class Composer {
 public:
  // Settings and font are kept by reference and have to outlive the composer.
  explicit Composer(const TextSettings& settings)
      : _settings(settings),
        _font(settings.Font ? *settings.Font : Font::Default()),
        _text(Read(settings), _font, settings.Bold),
        _length(_text.Size() - 2) {
    _size = settings.Size;
    if (settings.BestFit) _size = FindBestSize();
    // The search leaves the lines of the last size it tried, which need not be the one it chose.
    BreakLines();
    if (settings.Overflow != TextOverflow::Overflow) Cut();
  }

  void Measure(TextLayout& layout) const {
    layout.FontSize = _size;
    layout.IsCut = _isCut;
    layout.Size = {Width(), Height()};
  }

  void Place(TextLayout& layout) {
    layout.Characters.resize(_length);
    for (std::size_t i = 0; i < _length; ++i) layout.Characters[i].Code = _text.Code(i);
    float top = Top();
    for (const Line& line : _lines) {
      PlaceLine(line, top, layout);
      top -= line.Height;
    }
    // Strokes grow while the lines are placed, so their quads can be made only now.
    for (const Stroke& stroke : _strokes) AddStroke(stroke, layout);
    // Comes last, as it reads the line and area of each placed character.
    CollectLinks(layout);
  }

 private:
  struct Line {
    std::size_t Start = 0;
    std::size_t End = 0;  ///< after its blanks
    float Width = 0;      ///< without blanks at the end
    float Height = 0;
    float Ascent = 0;
    bool HasDots = false;
  };
  /// A line below or through letters.
  struct Stroke {
    Rect Place;
    Color32 Color;
  };

  float SizeOf(std::size_t i) const {
    const TextStyle& style = _text.Style(i);
    // A size from a tag does not follow the text's size, but a share does: 60% of 20 is 12. The
    // search for the best size therefore leaves letters with a fixed size alone.
    return (style.Size > 0 ? style.Size : _size) * style.SizeFactor;
  }
  float AdvanceOf(std::size_t i) const {
    // A tab is as wide as the font size, whatever the font holds for it.
    if (_text.Code(i) == U'\t') return SizeOf(i);
    return _text.At(i).Advance * SizeOf(i);
  }
  const FontFace* MainFace() const { return _font.FaceFor(U'H', false).Face; }

  float Width() const {
    float width = 0;
    for (const Line& line : _lines) width = std::max(width, line.Width);
    return width;
  }
  float Height() const {
    float height = 0;
    for (const Line& line : _lines) height += line.Height;
    return height;
  }

  void AddLine(std::size_t start, std::size_t end) {
    Line line{.Start = start, .End = end};
    const FontFace* face = MainFace();
    // A line without characters, such as that after a final '\n', still needs a height. It takes
    // the size at its start, at most that of the '\n' behind the text.
    float size = start == end ? SizeOf(std::min(start, _length)) : 0;
    float pen = 0;
    for (std::size_t i = start; i < end; ++i) {
      pen += AdvanceOf(i);
      // The width stops at the last character that is no blank, while blanks between words are
      // included through the pen.
      if (!IsBlank(_text.Code(i))) line.Width = pen;
      size = std::max(size, SizeOf(i));
    }
    line.Ascent = size * (face == nullptr ? 1 : face->Ascent());
    // Heights come from the main face even when letters are from others, so lines stay even. Line
    // spacing adds below the baseline only: without a face, size 20 and spacing 1.5 give an ascent
    // of 20 and a height of 30.
    line.Height = (line.Ascent + size * (face == nullptr ? 0 : face->Descent())) * _settings.LineSpacing;
    _lines.push_back(line);
  }

  /// Fills lines up to the width of the box; false when a word had to be broken.
  bool BreakLines() {
    _lines.clear();
    if (_length == 0) return true;
    const bool wraps = _settings.Wrap && _settings.Box.x > 0;
    bool isWhole = true;
    std::size_t start = 0;
    std::size_t lastBreak = 0;
    float pen = 0;
    for (std::size_t i = 0; i < _length; ++i) {
      if (_text.Code(i) == U'\n') {
        // The '\n' belongs to the line that it ends. If it is the last character, the call after
        // the loop adds an empty line.
        AddLine(start, i + 1);
        start = lastBreak = i + 1;
        pen = 0;
        continue;
      }
      pen += AdvanceOf(i);
      // Each line keeps at least one character, however narrow the box is. Blanks may stick out,
      // and the next letter then starts the new line.
      if (wraps && pen > _settings.Box.x + Tolerance && i > start && !IsBlank(_text.Code(i))) {
        if (lastBreak == start) isWhole = false;
        // With letters and blanks 10 wide and a box of 50, "aaa bbb" overflows at the second b.
        // The last break is 4, so the line holds 0 to 4. Without a break since the start, the word
        // is split before i.
        const std::size_t end = lastBreak > start ? lastBreak : i;
        AddLine(start, end);
        start = lastBreak = end;
        pen = 0;
        // What was already read behind the break moves to the new line and has to be measured
        // again.
        for (std::size_t k = start; k <= i; ++k) pen += AdvanceOf(k);
      }
      // Set only after the check, for a break behind a character is of no use if that character
      // itself does not fit.
      if (_text.At(i).BreaksAfter) lastBreak = i + 1;
    }
    AddLine(start, _length);
    return isWhole;
  }

  // Searches by halves for the largest whole size that fits, taking for granted that a smaller
  // size fits whenever a larger one does. The smallest size is returned even if it does not fit.
  // Every try changes _size and _lines.
  float FindBestSize() {
    const auto fits = [this](float size) {
      _size = size;
      const bool isWhole = BreakLines();
      return isWhole && (_settings.Box.x <= 0 || Width() <= _settings.Box.x + Tolerance) &&
             (_settings.Box.y <= 0 || Height() <= _settings.Box.y + Tolerance);
    };
    int low = static_cast<int>(std::ceil(_settings.MinSize));
    int high = std::max(low, static_cast<int>(_settings.MaxSize));
    while (low < high) {
      // Rounded up, as with 10 and 11 rounding down would try 10 for ever. From 10 to 20 it tries
      // 15, and if that fits, 18.
      const int middle = (low + high + 1) / 2;
      if (fits(static_cast<float>(middle))) {
        low = middle;
      } else {
        high = middle - 1;
      }
    }
    return static_cast<float>(low);
  }

  /// Takes away the lines below the box, but never the first, and what is wider than the box.
  void Cut() {
    float height = 0;
    for (std::size_t i = 0; i < _lines.size(); ++i) {
      height += _lines[i].Height;
      if (i == 0 || _settings.Box.y <= 0 || height <= _settings.Box.y + Tolerance) continue;
      // The lines below go first, so that the dots end the last line that is still shown.
      _lines.resize(i);
      _isCut = true;
      ShortenLine(_lines.back());
      break;
    }
    // Without wrapping, any of the lines left may be wider than the box.
    for (Line& line : _lines) {
      if (_settings.Box.x > 0 && line.Width > _settings.Box.x + Tolerance) {
        _isCut = true;
        ShortenLine(line);
      }
    }
  }

  void ShortenLine(Line& line) {
    line.HasDots = _settings.Overflow == TextOverflow::Ellipsis;
    const float dots = line.HasDots ? AdvanceOf(_length + 1) : 0;
    const auto isTooLong = [&] { return _settings.Box.x > 0 && line.Width + dots > _settings.Box.x + Tolerance; };
    // Blanks go even when there is room, so that the dots stand right behind a letter. With a box
    // of 50 and seven letters and dots of 10 each, three letters go: 40 + 10 fits.
    while (line.End > line.Start && (IsBlank(_text.Code(line.End - 1)) || isTooLong())) {
      --line.End;
      line.Width = 0;
      for (std::size_t i = line.Start; i < line.End; ++i) line.Width += AdvanceOf(i);
    }
    line.Width += dots;
  }

  bool IsAligned(int side) const { return (static_cast<int>(_settings.Alignment) & side) != 0; }

  /// Of the first line.
  float Top() const {
    if (IsAligned(TextSides::Top)) return _settings.Box.y;
    if (IsAligned(TextSides::Bottom)) return Height();
    // Half of the free height stays above the text: a box of 100 and a text of 40 give 70. A text
    // higher than the box sticks out equally on both sides.
    const float middle = _settings.Box.y - (_settings.Box.y - Height()) / 2;
    return IsAligned(TextSides::Midline) ? middle + MidlineShift() : middle;
  }

  /// Brings the middle between the head of the first capital letter and the last baseline into the middle of the box.
  float MidlineShift() const {
    const FontFace* face = MainFace();
    if (face == nullptr || _lines.empty()) return 0;
    const float head = _lines.front().Ascent - face->CapitalHeight() * _size;
    const float foot = _lines.back().Height - _lines.back().Ascent;
    // With 4 free above the capitals and 6 below the last baseline, the letters sit 1 too high,
    // and the result is -1.
    return (head - foot) / 2;
  }

  float Left(const Line& line) const {
    // Negative when the line is wider than the box: a centered line then sticks out on both sides,
    // a right aligned one on the left.
    const float free = _settings.Box.x - line.Width;
    if (IsAligned(TextSides::Left)) return 0;
    return IsAligned(TextSides::Center) ? free / 2 : free;
  }

  Color32 ColorOf(const TextStyle& style) const {
    Color color = style.Color.value_or(_settings.Color);
    // The text's own color already has its alpha; a color from a tag gets it here, so that the
    // whole text fades together. A text at 0.5 and a tag's alpha of 0.5 give 0.25 for an opaque
    // color.
    if (style.Color) color.A *= _settings.Color.A;
    color.A *= style.Alpha;
    return color;
  }

  void PlaceLine(const Line& line, float top, TextLayout& layout) {
    // Letters stand on whole pixels.
    const float baseline = std::round((top - line.Ascent) * _settings.Scale) / _settings.Scale;
    float pen = Left(line);
    const int number = static_cast<int>(layout.Lines.size());
    layout.Lines.push_back({.FirstCharacter = static_cast<int>(line.Start),
                            .Length = static_cast<int>(line.End - line.Start),
                            .Area = {pen, top - line.Height, line.Width, line.Height},
                            .Baseline = baseline});
    std::vector<std::size_t> order = _text.ShownOrder(line.Start, line.End);
    // Added after the characters are ordered, so the dots are at the right end whatever the
    // direction of the text.
    if (line.HasDots) order.push_back(_length + 1);
    for (const std::size_t i : order) {
      const float advance = AdvanceOf(i);
      const bool isShown = _settings.VisibleCharacters < 0 || static_cast<int>(i) < _settings.VisibleCharacters;
      TextCharacter dots;
      // The dots have no entry in the layout, so what is noted about them goes to a local that is
      // dropped.
      TextCharacter& character = i < _length ? layout.Characters[i] : dots;
      // Hidden characters get their line and area too, and the pen moves on, so nothing shifts
      // when more of them are shown.
      character.Line = number;
      character.Area = {pen, top - line.Height, advance, line.Height};
      if (isShown) {
        AddLetter(i, {pen, baseline}, character, layout);
        AddStrokes(i, {pen, baseline}, advance);
      }
      pen += advance;
    }
  }

  void AddLetter(std::size_t i, Vector2 pen, TextCharacter& character, TextLayout& layout) {
    if (IsBlank(_text.Code(i))) return;
    const float size = SizeOf(i);
    const float scale = _settings.Scale;
    const Color32 color = ColorOf(_text.Style(i));
    GlyphAtlas& atlas = GlyphAtlas::Get();
    for (const ShapedGlyph& shaped : _text.Glyphs(i)) {
      // The pen is a copy and moves only between the glyphs of this character; PlaceLine adds the
      // whole advance itself.
      const Vector2 place = (pen + Vector2(shaped.X, shaped.Y) * size) * scale;
      const float whole = std::floor(place.x);
      // At 12.6 pixels the quad starts from 12 and the atlas is asked for a picture shifted by
      // 0.6. The quad thus lies on whole pixels and the picture is not blurred.
      const GlyphAtlas::Glyph& glyph = atlas.Find(_text.At(i).Face, shaped.Index, size * scale,
                                                  _settings.Italic || _text.Style(i).Italic, place.x - whole);
      pen.x += shaped.Advance * size;
      // Checked after the pen has moved, since a glyph without a picture can still take up room.
      if (glyph.Place.Width == 0) continue;
      const int mesh = MeshOf(glyph.Page, layout);
      std::vector<TextVertex>& vertices = layout.Meshes[static_cast<std::size_t>(mesh)].Vertices;
      // The character remembers where its first visible glyph begins; further glyphs only add
      // vertices.
      if (!character.IsVisible) {
        character.IsVisible = true;
        character.Mesh = mesh;
        character.FirstVertex = static_cast<int>(vertices.size());
      }
      const Rect& picture = glyph.Place;
      AddQuad(vertices,
              {(whole + picture.X) / scale, (std::round(place.y) + picture.Y) / scale, picture.Width / scale,
               picture.Height / scale},
              glyph.Coordinates, color);
    }
  }

  // Four corners from the lower left by way of the upper left to the lower right. Place and part
  // have to go round in the same order, or the picture would be turned.
  static void AddQuad(std::vector<TextVertex>& vertices, const Rect& place, const Rect& part, Color32 color) {
    vertices.push_back({{place.X, place.Y}, {part.X, part.Y}, color});
    vertices.push_back({{place.X, place.YMax()}, {part.X, part.YMax()}, color});
    vertices.push_back({{place.XMax(), place.YMax()}, {part.XMax(), part.YMax()}, color});
    vertices.push_back({{place.XMax(), place.Y}, {part.XMax(), part.Y}, color});
  }

  static int MeshOf(int page, TextLayout& layout) {
    Texture& picture = GlyphAtlas::Get().Page(page);
    // One mesh for each page, recognised by the address of its texture. An index is returned
    // because adding a mesh may move the others.
    const auto known = std::find_if(layout.Meshes.begin(), layout.Meshes.end(),
                                    [&](const TextMesh& mesh) { return mesh.Texture == &picture; });
    if (known != layout.Meshes.end()) return static_cast<int>(known - layout.Meshes.begin());
    layout.Meshes.push_back({&picture, {}});
    return static_cast<int>(layout.Meshes.size()) - 1;
  }

  void AddStrokes(std::size_t i, Vector2 pen, float advance) {
    const TextStyle& style = _text.Style(i);
    const float size = SizeOf(i);
    const Color32 color = style.LineColor.value_or(ColorOf(style));
    const auto add = [&](float height) {
      // A sixteenth of the size in whole pixels, but at least one: size 32 gives 2 at scale 1,
      // size 10 gives 1.
      const float thickness = std::max(1.0f, std::round(size * _settings.Scale / 16)) / _settings.Scale;
      const Rect place{pen.x, std::round((pen.y + height * size) * _settings.Scale) / _settings.Scale, advance,
                       thickness};
      // Neighbours share one, so that no seam shows.
      const auto joins = [&](const Stroke& stroke) {
        // Heights can be compared exactly, as both were rounded to whole pixels in the same way.
        return stroke.Place.Y == place.Y && stroke.Color == color &&
               std::abs(stroke.Place.XMax() - place.X) < Tolerance;
      };
      // Looks further back than the last stroke, because a letter with both lines adds them in
      // turn. Characters are placed from left to right, so a stroke only ever grows at its right
      // end.
      const auto before = std::find_if(_strokes.rbegin(), _strokes.rend(), joins);
      if (before != _strokes.rend()) {
        before->Place.Width += advance;
      } else {
        _strokes.push_back({place, color});
      }
    };
    if (style.Underline) add(-0.15f);
    if (style.Strikethrough) add(0.25f);
  }

  void AddStroke(const Stroke& stroke, TextLayout& layout) {
    const Vector2 solid = GlyphAtlas::SolidPoint();
    // All four corners take the same point of the covered patch, so the stroke is filled evenly.
    // The atlas makes page 0 on first use, and each page has the patch.
    AddQuad(layout.Meshes[static_cast<std::size_t>(MeshOf(0, layout))].Vertices, stroke.Place, {solid.x, solid.y, 0, 0},
            stroke.Color);
  }

  void CollectLinks(TextLayout& layout) const {
    // Links without any characters are listed too, so that the index in a style fits this list.
    for (const std::string& id : _text.Links()) layout.Links.push_back({.Id = id});
    int line = -1;
    int last = -1;
    for (std::size_t i = 0; i < _length; ++i) {
      const int number = _text.Style(i).Link;
      if (number < 0) {
        last = -1;
        continue;
      }
      TextLink& link = layout.Links[static_cast<std::size_t>(number)];
      const TextCharacter& character = layout.Characters[i];
      if (link.Length++ == 0) link.FirstCharacter = static_cast<int>(i);
      // A new area begins on each line and after a gap, for instance where another link stands
      // inside this one.
      if (link.Areas.empty() || number != last || character.Line != line) {
        link.Areas.push_back(character.Area);
      } else {
        Rect& area = link.Areas.back();
        // Goes through the text in reading order, so the next character may lie to the left. The
        // right edge is read before X moves, and the width is then counted from the new X.
        const float right = std::max(area.XMax(), character.Area.XMax());
        area.X = std::min(area.X, character.Area.X);
        area.Width = right - area.X;
      }
      line = character.Line;
      last = number;
    }
  }

  const TextSettings& _settings;
  const Font& _font;
  ShapedText _text;
  std::size_t _length;  ///< without the dots behind it
  float _size = 0;
  std::vector<Line> _lines;
  std::vector<Stroke> _strokes;
  bool _isCut = false;
};

}  // namespace

// The meshes point to textures that the atlas owns; the layout only refers to them.
TextLayout LayOutText(const TextSettings& settings) {
  Composer composer(settings);
  TextLayout layout;
  composer.Measure(layout);
  composer.Place(layout);
  return layout;
}

// Stops before placing, so no glyph is drawn into the atlas for a text that is only measured.
Vector2 MeasureText(const TextSettings& settings) {
  TextLayout layout;
  Composer(settings).Measure(layout);
  return layout.Size;
}

// Gives an index into the layout's links, or -1 when none is there. Where areas overlap, the link
// opened first wins.
int FindLink(const TextLayout& layout, Vector2 place) {
  for (std::size_t i = 0; i < layout.Links.size(); ++i) {
    for (const Rect& area : layout.Links[i].Areas) {
      if (area.Contains(place)) return static_cast<int>(i);
    }
  }
  return -1;
}

// Going byte by byte is enough, as in UTF-8 the byte of '<' is never part of another character.
// With the joiner behind it, ReadTag finds an empty name, refuses it, and "<b>" is shown as text.
std::string ShowLiterally(std::string_view foreign) {
  std::string shown;
  for (const char letter : foreign) {
    shown += letter;
    if (letter == '<') shown += "\u2060";  // an invisible joiner: no tag begins here
  }
  return shown;
}

}  // namespace engine
