/*
 * When it is enabled, turns the canvas's corners into the space of the parent and stretches the
 * rectangle between them. The offsets are worked out once per enabling; without a parent or a
 * canvas above it the rectangle stays as it is.
 */
#include "ui/framework/layout/StretchToScreenBehaviour.h"

#include "engine/ui/Canvas.h"

using engine::RectTransform;
using engine::Ref;
using engine::Vector2;

void StretchToScreenBehaviour::OnEnable() {
  RectTransform& rect = *GetTransform().AsRect();
  const RectTransform* parent = rect.ParentRect();
  const Ref<engine::Canvas> canvas =
      parent != nullptr ? parent->Object().GetComponentInParent<engine::Canvas>() : nullptr;
  if (!canvas) return;

  const RectTransform& screen = *canvas->GetTransform().AsRect();
  const std::array<engine::Vector3, 4> corners = screen.WorldCorners();
  const Vector2 min = parent->PointToLocal(corners[0]);
  const Vector2 max = parent->PointToLocal(corners[2]);
  const engine::Rect around = parent->LocalRect();
  // With the anchors on the parent's corners, the offsets count from the parent's edges: a parent
  // from -100 to 100 within a canvas from -400 to 400 gives -300 and 300.
  rect.SetAnchors({0, 0}, {1, 1});
  rect.SetOffsetMin(min - Vector2(around.X, around.Y));
  rect.SetOffsetMax(max - Vector2(around.XMax(), around.YMax()));
}
