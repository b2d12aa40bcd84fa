/*
 * Scales one character by rewriting the four vertices it has in the laid-out meshes. The unscaled
 * vertices are kept in a cache for each text, and every call works from them.
 */
#include "graph/tween/TextMeshTweenUtils.h"

#include "engine/core/ObjectCache.h"
#include "engine/frame/Engine.h"
#include "engine/ui/Text.h"

namespace Ostrel {
namespace {

/// The letters as they were laid out. A text that is laid out anew has others.
struct Letters {
  std::uint32_t Version = 0;
  std::vector<engine::TextMesh> Meshes;
};

const Letters& LettersOf(const engine::Text& text, const engine::TextLayout& layout) {
  Letters& letters = engine::Engine::Get().Service<engine::ObjectCache<Letters>>().Find(text);
  // A new layout version replaces the kept copy. This must come before the vertices are changed,
  // or a scaled shape would be kept as the original.
  if (letters.Version != layout.Version) letters = {layout.Version, layout.Meshes};
  return letters;
}

}  // namespace

void TextMeshTweenUtils::Scale(const engine::Ref<engine::Text>& text, int characterIndex, float scale) {
  engine::TextLayout& layout = text->EditLayout();
  if (characterIndex < 0 || static_cast<std::size_t>(characterIndex) >= layout.Characters.size()) return;
  const engine::TextCharacter& character = layout.Characters[static_cast<std::size_t>(characterIndex)];
  if (!character.IsVisible) return;
  const Letters& letters = LettersOf(*text, layout);
  const auto mesh = static_cast<std::size_t>(character.Mesh);
  const auto first = static_cast<std::size_t>(character.FirstVertex);
  const std::vector<engine::TextVertex>& source = letters.Meshes.at(mesh).Vertices;
  std::vector<engine::TextVertex>& shown = layout.Meshes.at(mesh).Vertices;
  // Vertices 0 and 2 of the four are taken as opposite corners, so their mean is the centre.
  const engine::Vector2 centre = (source.at(first).Position + source.at(first + 2).Position) / 2.0f;
  for (std::size_t i = first; i < first + 4; ++i) {
    // Reading from the kept copy stops scales from adding up: 0.5 given twice shows half the size,
    // not a quarter.
    shown.at(i).Position = centre + (source.at(i).Position - centre) * scale;
  }
  text->MarkDirty();
}

}  // namespace Ostrel
