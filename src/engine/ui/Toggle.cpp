/*
 * Switches on a tap or a submit: assigning IsOn runs OnSwitched, which fades the mark, switches
 * off the others of the group and then calls the listeners.
 */
#include "engine/ui/Toggle.h"

#include "engine/graphics/Material.h"

namespace engine {

Ref<Toggle> ToggleGroup::Active() const {
  for (const Ref<Toggle>& toggle : _toggles) {
    if (toggle && toggle->IsOn) return toggle;
  }
  return {};
}

void Toggle::Connect() {
  Selectable::Connect();
  if (Group) Group->_toggles.push_back(this);
  ShowMark(0);
}

void Toggle::Disconnect() {
  // Leaves the group, so that Active and OnSwitched no longer meet this toggle.
  if (Group) std::erase(Group->_toggles, this);
  Selectable::Disconnect();
}

void Toggle::ShowMark(float seconds) const {
  if (Mark) Mark->FadeAlpha(IsOn ? 1 : 0, seconds);
}

void Toggle::SetIsOnWithoutNotify(bool isOn) {
  IsOn.SetQuietly(isOn);
  ShowMark(0);
}

void Toggle::OnSwitched() {
  ShowMark(0.1f);
  if (IsOn && Group) {
    // A copy, because listeners of the others may connect or disconnect toggles during the loop.
    const std::vector<Ref<Toggle>> others = Group->_toggles;
    for (const Ref<Toggle>& other : others) {
      if (other && other != this) other->IsOn = false;
    }
  }
  OnValueChanged.Invoke(IsOn);
}

void Toggle::Tap() {
  if (!IsInteractable()) return;
  if (IsOn && Group && !Group->AllowSwitchOff) return;
  IsOn = !IsOn;
}

void Toggle::OnPointerClick(PointerEventData& pointer) {
  if (pointer.Button == MouseButton::Left) Tap();
}

void Toggle::OnSubmit(EventData&) { Tap(); }

}  // namespace engine
