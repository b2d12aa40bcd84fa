/*
 * Turns pointer and selection events into one visible state. The handlers just set a flag and call
 * Refresh; State weighs the flags against IsInteractable, and ShowState puts the result on the
 * graphic as a tint or a sprite. Selection itself belongs to the EventSystem, and _isSelected
 * follows its events.
 */
#include "engine/ui/Selectable.h"

#include "engine/graphics/Material.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"

namespace engine {

Color StateColors::Of(ControlState state) const {
  switch (state) {
    case ControlState::Normal: return Normal;
    case ControlState::Highlighted: return Highlighted;
    case ControlState::Pressed: return Pressed;
    case ControlState::Selected: return Selected;
    case ControlState::Disabled: return Disabled;
  }
  return Normal;
}

Ref<Sprite> StateSprites::Of(ControlState state) const {
  switch (state) {
    // An empty reference takes the override away, which brings back the image's own sprite.
    case ControlState::Normal: return {};
    case ControlState::Highlighted: return Highlighted;
    case ControlState::Pressed: return Pressed;
    case ControlState::Selected: return Selected;
    case ControlState::Disabled: return Disabled;
  }
  return {};
}

// At once, as a control that has just appeared should not fade in from an old tint.
void Selectable::Connect() { Show(true); }

void Selectable::Disconnect() {
  // No exit or release event may come while it is off, so the flags would be stale later.
  _isOver = _isPressed = _isSelected = false;
  const Ref<EventSystem> system = EventSystem::Current();
  if (system && system->Selected() == &Object()) system->Select(nullptr);
}

bool Selectable::IsInteractable() const {
  if (!Interactable) return false;
  // Climbs from the control to the root: one blocking group is enough, unless a nearer group that
  // allows input ignores its parents.
  for (const RectTransform* rect = GetTransform().AsRect(); rect != nullptr; rect = rect->ParentRect()) {
    if (rect->Group == nullptr) continue;
    if (!rect->Group->Interactable) return false;
    if (rect->Group->IgnoreParentGroups) return true;
  }
  return true;
}

ControlState Selectable::State() const {
  // The order is the rank: a pressed control that is also selected and under the pointer shows
  // Pressed, and a disabled one shows Disabled whatever its flags say.
  if (!IsInteractable()) return ControlState::Disabled;
  if (_isPressed) return ControlState::Pressed;
  if (_isSelected) return ControlState::Selected;
  return _isOver ? ControlState::Highlighted : ControlState::Normal;
}

void Selectable::Select() {
  if (const Ref<EventSystem> system = EventSystem::Current()) system->Select(&Object());
}

void Selectable::Refresh() { Show(false); }

void Selectable::Show(bool atOnce) {
  if (IsActiveAndEnabled()) ShowState(State(), atOnce);
}

void Selectable::ShowState(ControlState state, bool atOnce) {
  const Ref<Graphic> graphic = *TargetGraphic ? *TargetGraphic : GetComponent<Graphic>();
  if (!graphic) return;
  if (StateLook == Look::Colors) graphic->FadeTint(Colors->Of(state), atOnce ? 0 : Colors->FadeSeconds);
  if (StateLook != Look::Sprites) return;
  // Only an Image can swap sprites; other graphics stay as they are.
  if (auto* image = dynamic_cast<Image*>(graphic.get())) image->OverrideSprite = Sprites->Of(state);
}

void Selectable::OnPointerDown(PointerEventData& pointer) {
  if (pointer.Button != MouseButton::Left) return;
  if (IsInteractable()) Select();
  // Set even when disabled: State hides it, and a control enabled during the press shows it.
  _isPressed = true;
  Refresh();
}

void Selectable::OnPointerUp(PointerEventData& pointer) {
  if (pointer.Button != MouseButton::Left) return;
  _isPressed = false;
  Refresh();
}

void Selectable::OnPointerEnter(PointerEventData&) {
  _isOver = true;
  Refresh();
}

void Selectable::OnPointerExit(PointerEventData&) {
  _isOver = false;
  Refresh();
}

void Selectable::OnSelect(EventData&) {
  _isSelected = true;
  Refresh();
}

void Selectable::OnDeselect(EventData&) {
  _isSelected = false;
  Refresh();
}

}  // namespace engine
