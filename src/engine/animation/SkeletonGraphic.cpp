/*
 * Picks a sprite from the figure's skins by name and lets Image draw it, mirrored when asked.
 */
#include "engine/animation/SkeletonGraphic.h"

namespace engine {

void SkeletonGraphic::Initialize() {
  if (SetSkin(InitialSkin)) return;
  const bool hasSkins = SkeletonData && !SkeletonData->Skins.empty();
  // The map is sorted, so the first skin by name stands in: of "angry" and "calm" it is "angry".
  Sprite = hasSkins ? SkeletonData->Skins.begin()->second : nullptr;
}

bool SkeletonGraphic::SetSkin(const std::string& name) {
  if (!SkeletonData) return false;
  const auto skin = SkeletonData->Skins.find(name);
  if (skin == SkeletonData->Skins.end()) return false;
  Sprite = skin->second;
  return true;
}

void SkeletonGraphic::Populate(MeshBuilder& mesh) {
  if (!*Sprite) return;
  Image::Populate(mesh);
  if (!FlipX) return;
  const Rect shown = Sprite->Coordinates();
  // Mirrors inside the sprite's own stretch: from 0.2 to 0.6, a vertex at 0.3 goes to 0.5.
  for (Vertex& vertex : mesh.Vertices) vertex.Coordinates.x = shown.X + shown.XMax() - vertex.Coordinates.x;
}

}  // namespace engine
