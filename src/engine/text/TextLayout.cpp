#include "engine/text/TextLayout.h"

namespace engine {

// Letters follow; until then every character is half as wide as high.
TextLayout LayOutText(const TextSettings& settings) {
  TextLayout layout;
  layout.FontSize = settings.Size;
  layout.Size = {static_cast<float>(settings.Text.size()) * settings.Size / 2, settings.Size * 1.2f};
  return layout;
}

Vector2 MeasureText(const TextSettings& settings) { return LayOutText(settings).Size; }

int FindLink(const TextLayout& layout, Vector2 place) {
  for (std::size_t i = 0; i < layout.Links.size(); ++i) {
    for (const Rect& area : layout.Links[i].Areas) {
      if (area.Contains(place)) return static_cast<int>(i);
    }
  }
  return -1;
}

std::string ShowLiterally(std::string_view foreign) {
  std::string shown;
  for (const char letter : foreign) {
    shown += letter;
    if (letter == '<') shown += "\u2060";  // an invisible joiner: no tag begins here
  }
  return shown;
}

}  // namespace engine
