/*
 * Scales the image's corners about the middle of its rectangle, along one axis at most, so that
 * the picture regains the sprite's proportions.
 */
#include "utils/interface/CoveringPicture.h"

#include "engine/ui/Image.h"

void CoveringPicture::Modify(std::vector<engine::Vertex>& vertices) const {
  const engine::Ref<engine::Image> image = GetComponent<engine::Image>();
  const engine::Rect area = image->GetRect().LocalRect();
  if (!image->ShownSprite() || area.Width <= 0 || area.Height <= 0) return;
  const engine::Vector2 size = image->ShownSprite()->Size();
  // A 200 by 100 sprite in a square area gives 2: x doubles and y stays.
  const float shape = size.x / size.y * area.Height / area.Width;
  const engine::Vector3 stretch(std::max(shape, 1.0f), std::max(1 / shape, 1.0f), 1);
  const engine::Vector3 middle(area.Center(), 0);
  for (engine::Vertex& vertex : vertices) vertex.Position = middle + (vertex.Position - middle) * stretch;
}
