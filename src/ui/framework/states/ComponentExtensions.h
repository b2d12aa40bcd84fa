#pragma once
#include "engine/ui/RectTransform.h"

namespace ComponentExtensions {

/// Shows or hides the object of a component or transform.
template <class T>
void SetActive(const engine::Ref<T>& component, bool active) {
  component->Object().SetActive(active);
}

/// Zero for one without a rectangle.
inline engine::Vector2 GetAnchoredPosition(const engine::Component& component) {
  const engine::RectTransform* rect = component.GetTransform().AsRect();
  return rect != nullptr ? rect->AnchoredPosition() : engine::Vector2(0);
}

}  // namespace ComponentExtensions
