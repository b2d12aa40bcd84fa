#pragma once
#include "engine/frame/Screen.h"
#include "engine/ui/RectTransform.h"

namespace RectTransformExtensions {

/// An element's size on the screen, beside its place counted from the top.
inline engine::Rect GetScreenSpaceRect(const engine::RectTransform& element) {
  const engine::Vector2 place = engine::Vector2(element.Position()) + element.AnchoredPosition();
  const engine::Vector3 scale = element.Scale();
  return {place.x, static_cast<float>(engine::Screen::Height()) - place.y, element.Width() * scale.x,
          element.Height() * scale.y};
}

}  // namespace RectTransformExtensions
