#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/graphics/Color32.h"
#include "engine/graphics/Texture.h"

namespace engine {

class Font;

/// A TextAlignment has one side across and one from top to bottom. The numbers are those of stored settings.
namespace TextSides {
inline constexpr int Left = 1, Center = 2, Right = 4;
inline constexpr int Top = 256, Middle = 512, Bottom = 1024, Midline = 4096;
}  // namespace TextSides

/// The "Midline" ones centre what is written, not the font's line.
enum class TextAlignment {
  TopLeft = TextSides::Top | TextSides::Left,
  Top = TextSides::Top | TextSides::Center,
  TopRight = TextSides::Top | TextSides::Right,
  Left = TextSides::Middle | TextSides::Left,
  Center = TextSides::Middle | TextSides::Center,
  Right = TextSides::Middle | TextSides::Right,
  BottomLeft = TextSides::Bottom | TextSides::Left,
  Bottom = TextSides::Bottom | TextSides::Center,
  BottomRight = TextSides::Bottom | TextSides::Right,
  MidlineLeft = TextSides::Midline | TextSides::Left,
  Midline = TextSides::Midline | TextSides::Center,
  MidlineRight = TextSides::Midline | TextSides::Right
};
BOOST_DESCRIBE_ENUM(TextAlignment, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight,
                    MidlineLeft, Midline, MidlineRight)

/// What happens to text that is higher than its box, or wider and not wrapped.
enum class TextOverflow { Overflow, Truncate, Ellipsis };
BOOST_DESCRIBE_ENUM(TextOverflow, Overflow, Truncate, Ellipsis)

/// A text and how it is to be set. Lengths are units of the canvas.
struct TextSettings {
  std::string Text;
  /// Reads tags: color, alpha, size, b, i, u, s, link, br. Without it all characters show as they are.
  bool Markup = true;
  Ref<engine::Font> Font;  ///< none: the game's own
  float Size = 24;
  /// Takes the largest size between these two that fits the box.
  bool BestFit = false;
  float MinSize = 10;
  float MaxSize = 40;
  bool Bold = false;
  bool Italic = false;
  bool UpperCase = false;
  engine::Color Color;
  TextAlignment Alignment = TextAlignment::TopLeft;
  float LineSpacing = 1;  ///< times the font's own
  bool Wrap = true;
  TextOverflow Overflow = TextOverflow::Overflow;
  /// Characters after these are set but not shown; below 0 shows all.
  int VisibleCharacters = -1;
  /// Width and height; 0 sets no limit on that side.
  Vector2 Box{0, 0};
  /// Pixels per unit: letters are drawn for it, so that they stay sharp.
  float Scale = 1;

  friend bool operator==(const TextSettings&, const TextSettings&) = default;
};

struct TextVertex {
  Vector2 Position;     ///< from the bottom left corner of the box, y up
  Vector2 Coordinates;  ///< in the texture, from 0 to 1
  Color32 Color;
};

/// Four vertices a character: bottom left, top left, top right, bottom right. The texture holds alpha only, and lives
/// as long as the engine's texts.
struct TextMesh {
  Ref<engine::Texture> Texture;
  std::vector<TextVertex> Vertices;
};

/// One shown character of the text without its tags.
struct TextCharacter {
  char32_t Code = 0;
  bool IsVisible = false;  ///< has vertices: no space, no line break, not cut off
  int Mesh = 0;
  int FirstVertex = 0;
  int Line = 0;
  Rect Area;  ///< from the pen to the next pen, as high as the line
};

struct TextLine {
  int FirstCharacter = 0;
  int Length = 0;
  Rect Area;
  float Baseline = 0;
};

struct TextLink {
  std::string Id;
  int FirstCharacter = 0;
  int Length = 0;
  std::vector<Rect> Areas;  ///< one for each line that it touches
};

struct TextLayout {
  Vector2 Size{0, 0};  ///< of the longest line and of all lines
  float FontSize = 0;  ///< after best fit
  bool IsCut = false;  ///< some of it did not fit
  std::vector<TextLine> Lines;
  std::vector<TextCharacter> Characters;
  std::vector<TextLink> Links;
  std::vector<TextMesh> Meshes;
  std::uint32_t Version = 0;  ///< another one whenever a label has been laid out anew
};

TextLayout LayOutText(const TextSettings& settings);
/// Only the size, without drawing letters: the height follows the width of the box when the text wraps.
Vector2 MeasureText(const TextSettings& settings);
/// The index of the link at a place in the box, or -1.
int FindLink(const TextLayout& layout, Vector2 place);
/// Text of other people, so that it shows as it is within a text with tags.
std::string ShowLiterally(std::string_view foreign);

}  // namespace engine
