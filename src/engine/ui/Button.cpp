/*
 * Sends left clicks and submits through Click, which invokes OnClick only while the button is
 * active, enabled and interactable.
 */
#include "engine/ui/Button.h"

#include "engine/graphics/Material.h"

namespace engine {

void Button::Click() {
  if (IsActiveAndEnabled() && IsInteractable()) OnClick.Invoke();
}

void Button::OnPointerClick(PointerEventData& pointer) {
  if (pointer.Button == MouseButton::Left) Click();
}

void Button::OnSubmit(EventData&) { Click(); }

}  // namespace engine
