/*
 * Prepares a text for layout: each character gets a font face, a direction level, a mark where a
 * line may end, and its glyphs. The constructor does all of this in a fixed order, since runs are
 * divided by face and level and both must be known before shaping. Directions and glyphs are
 * worked out paragraph by paragraph, between line breaks. ShownOrder is for later, when the layout
 * knows where its lines begin and end.
 */
#include "engine/text/ShapedText.h"

#include <fribidi.h>
#include <hb.h>
#include <linebreak.h>

#include <numeric>

namespace engine {
namespace {

/// Characters that belong to the one before: accents, joiners, blanks.
bool Follows(char32_t character) {
  switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), character)) {
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_FORMAT:
    case HB_UNICODE_GENERAL_CATEGORY_SPACE_SEPARATOR: return true;
    default: return false;
  }
}

hb_script_t ScriptOf(char32_t character) {
  const hb_script_t script = hb_unicode_script(hb_unicode_funcs_get_default(), character);
  // An accent takes on the script of the letters around it, so it must not end a run.
  return script == HB_SCRIPT_INHERITED ? HB_SCRIPT_COMMON : script;
}

/// Where a line may end after each character. libunibreak 1.1 ends the program over flags, of which each is a pair of
/// letters, and over U+FFFF: it sees others in their place, which keep together as they do.
std::vector<char> FindBreaks(std::u32string characters) {
  bool isFirstOfFlag = false;
  for (char32_t& character : characters) {
    const bool isOfFlag = character >= 0x1F1E6 && character <= 0x1F1FF;
    // Flips within a row of such letters and starts afresh after any other character, so four in a
    // row make two pairs. The second of a pair becomes an accent, before which no line ends.
    isFirstOfFlag = isOfFlag && !isFirstOfFlag;
    if (isOfFlag) character = isFirstOfFlag ? U'旗' : U'\u0301';
    if (character == 0xFFFF) character = 0xFFFD;
  }
  std::vector<char> breaks(characters.size());
  set_linebreaks_utf32(reinterpret_cast<const utf32_t*>(characters.data()), characters.size(), "", breaks.data());
  return breaks;
}

}  // namespace

// The sizes come from the member _text, as the parameter has been moved from by then. The members
// are declared in the same order, on which this relies.
ShapedText::ShapedText(StyledText text, const Font& font, bool bold)
    : _text(std::move(text)),
      _letters(_text.Characters.size()),
      _directionTypes(_letters.size()),
      _levels(_letters.size()) {
  if (_letters.empty()) return;
  ChooseFaces(font, bold);
  const std::vector<char> breaks = FindBreaks(_text.Characters);
  // Only permitted breaks are marked; the layout ends lines at '\n' by itself.
  for (std::size_t i = 0; i < breaks.size(); ++i) _letters[i].BreaksAfter = breaks[i] == LINEBREAK_ALLOWBREAK;
  for (std::size_t start = 0; start < _letters.size();) {
    // Without a further '\n' the search gives the largest number, which is cut to the text's end.
    // "ab\ncd" gives 0 to 2 and 3 to 5; the '\n' itself gets no glyphs and keeps level 0.
    const std::size_t end = std::min(_text.Characters.find(U'\n', start), _letters.size());
    if (start < end) {
      ReadDirections(start, end);
      Shape(start, end);
    }
    start = end + 1;
  }
}

void ShapedText::ChooseFaces(const Font& font, bool bold) {
  for (std::size_t i = 0; i < _letters.size(); ++i) {
    const bool isBold = bold || Style(i).Bold;
    // An accent or blank keeps the face before it, so that it is shaped in one run with its
    // letter. Where boldness changes, the face has to be chosen anew.
    const bool follows = i > 0 && Follows(Code(i)) && isBold == (bold || Style(i - 1).Bold);
    _letters[i].Face = follows ? _letters[i - 1].Face : font.FaceFor(Code(i), isBold);
  }
}

void ShapedText::ReadDirections(std::size_t start, std::size_t end) {
  const auto length = static_cast<FriBidiStrIndex>(end - start);
  const auto* characters = reinterpret_cast<const FriBidiChar*>(_text.Characters.data() + start);
  std::vector<FriBidiBracketType> brackets(end - start);
  fribidi_get_bidi_types(characters, length, &_directionTypes[start]);
  fribidi_get_bracket_types(characters, length, &_directionTypes[start], brackets.data());
  // Neutral: the library takes the paragraph's direction from its first letter that has one.
  FriBidiParType direction = FRIBIDI_PAR_ON;
  // The result is the highest level plus one, so 0 can only mean failure.
  if (fribidi_get_par_embedding_levels_ex(&_directionTypes[start], brackets.data(), length, &direction,
                                          &_levels[start]) == 0) {
    throw std::bad_alloc();
  }
}

void ShapedText::Shape(std::size_t start, std::size_t end) {
  for (std::size_t runEnd = start; start < end; start = runEnd) {
    hb_script_t script = HB_SCRIPT_COMMON;
    for (runEnd = start; runEnd < end; ++runEnd) {
      const hb_script_t own = ScriptOf(Code(runEnd));
      // Blanks, digits and signs join any script, and the first letter with its own decides for
      // the run. "abc, где" is split before the "г". The first character of a run never ends it,
      // so the loop always moves on.
      const bool changes = own != HB_SCRIPT_COMMON && script != HB_SCRIPT_COMMON && own != script;
      if (changes || _levels[runEnd] != _levels[start] || _letters[runEnd].Face.Face != _letters[start].Face.Face)
        break;
      if (own != HB_SCRIPT_COMMON) script = own;
    }
    const FontFace* face = _letters[start].Face.Face;
    // Characters without a face keep no glyphs and an advance of 0.
    if (face == nullptr) continue;
    for (const ShapedGlyph& glyph : face->Shape(_text.Characters, start, runEnd, _levels[start] % 2 == 1)) {
      // The index counts from the start of the whole text. When one glyph stands for several
      // characters, the first gets the glyph and its advance, and the others stay at 0.
      Letter& letter = _letters[glyph.Character];
      // Only the first position and a count are kept, so the glyphs of one character have to
      // follow each other.
      if (letter.GlyphCount == 0) letter.FirstGlyph = static_cast<std::uint32_t>(_glyphs.size());
      ++letter.GlyphCount;
      letter.Advance += glyph.Advance;
      _glyphs.push_back(glyph);
    }
  }
}

std::vector<std::size_t> ShapedText::ShownOrder(std::size_t start, std::size_t end) const {
  std::vector<std::size_t> order(end - start);
  std::iota(order.begin(), order.end(), start);
  // From the deepest level up, every stretch of at least that level turns around.
  int deepest = 0;
  for (std::size_t i = start; i < end; ++i) deepest = std::max<int>(deepest, _levels[i]);
  // With levels 1 1 2 2 1, level 2 gives 0 1 3 2 4 and level 1 then turns all of it to 4 2 3 1 0:
  // the inner stretch is turned twice and reads from left to right again.
  for (int level = deepest; level > 0; --level) {
    const auto isDeep = [&](std::size_t i) { return _levels[i] >= level; };
    for (auto first = std::find_if(order.begin(), order.end(), isDeep); first != order.end();) {
      const auto last = std::find_if_not(first, order.end(), isDeep);
      std::reverse(first, last);
      first = std::find_if(last, order.end(), isDeep);
    }
  }
  return order;
}

}  // namespace engine
