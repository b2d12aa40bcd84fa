#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

/// How characters between tags look, on top of the settings of the whole text.
struct TextStyle {
  std::optional<engine::Color> Color;
  float Alpha = 1;
  float Size = 0;        ///< 0: that of the text
  float SizeFactor = 1;  ///< of the text's size
  bool Bold = false;
  bool Italic = false;
  bool Underline = false;
  bool Strikethrough = false;
  std::optional<engine::Color> LineColor;
  int Link = -1;
};

/// A text without its tags: characters, and for each the index of its style.
struct StyledText {
  std::u32string Characters;
  std::vector<std::uint16_t> StyleOf;
  std::vector<TextStyle> Styles;
  std::vector<std::string> Links;
};

/// Reads <color=red>, <color=#RRGGBB>, <alpha=#AA>, <size=24>, <size=60%>, <b>, <i>, <u>, <s>, <link="id">, <br>.
/// A tag that is never closed holds to the end; blanks and quotes are allowed; what is no such tag shows as it is.
StyledText ReadMarkup(std::u32string_view text);
/// All of it as it stands.
StyledText WithoutMarkup(std::u32string_view text);

}  // namespace engine
