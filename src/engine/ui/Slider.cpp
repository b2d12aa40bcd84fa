/*
 * Turns pointer places into values, and values into the anchors of a fill and a handle. A press or
 * a drag becomes a share of the way and goes to MoveTo, which assigns Value. That assignment runs
 * Settle, which limits the value, stores it with SetQuietly so that Settle does not start again,
 * places the parts and calls the listeners. Placing waits until the control is active and enabled,
 * so Connect does it once more.
 */
#include "engine/ui/Slider.h"

#include <algorithm>

#include "engine/graphics/Material.h"
#include "engine/ui/Canvas.h"

namespace engine {

Axis SlideControl::Along() const {
  return Direction == SlideDirection::LeftToRight || Direction == SlideDirection::RightToLeft ? Horizontal : Vertical;
}

bool SlideControl::IsReversed() const {
  return Direction == SlideDirection::RightToLeft || Direction == SlideDirection::TopToBottom;
}

void SlideControl::Connect() {
  Selectable::Connect();
  Place();
}

void SlideControl::Place() {
  if (IsActiveAndEnabled()) PlaceParts();
}

// The other axis keeps its anchors at 0 and 1. Reversed, 0 to 0.3 becomes 0.7 to 1; the swap keeps
// the smaller anchor first.
void SlideControl::Stretch(const Ref<RectTransform>& part, float from, float to) const {
  if (!part) return;
  if (IsReversed()) {
    std::swap(from, to);
    from = 1 - from;
    to = 1 - to;
  }
  Vector2 min(0);
  Vector2 max(1);
  min[Along()] = from;
  max[Along()] = to;
  part->SetAnchors(min, max);
}

/// Where the pointer is within the rectangle around the handle, 0 to 1 from the start.
void SlideControl::Follow(const PointerEventData& pointer) {
  const RectTransform* handle = (*Handle).get();
  const RectTransform* way = handle == nullptr || handle->ParentRect() == nullptr ? &GetRect() : handle->ParentRect();
  const std::optional<Vector2> place = ScreenToLocal(*way, pointer.Position, PointerCameraOf(*this));
  const Rect rect = way->LocalRect();
  const Vector2 size(rect.Width, rect.Height);
  // The handle's middle cannot reach the ends: a way of 200 with a share of 0.2 leaves it 160. A
  // pointer at 100 from the start, with no grip, then gives (100 - 20) / 160 = 0.5.
  const float room = size[Along()] * (1 - HandleShare());
  if (!place || room <= 0) return;
  const float start = Along() == Horizontal ? rect.X : rect.Y;
  const float part = ((*place)[Along()] - _grip - start - size[Along()] * HandleShare() / 2) / room;
  MoveTo(Clamp01(IsReversed() ? 1 - part : part));
}

void SlideControl::OnPointerDown(PointerEventData& pointer) {
  Selectable::OnPointerDown(pointer);
  if (pointer.Button != MouseButton::Left || !IsInteractable()) return;
  const Camera* camera = PointerCameraOf(*this);
  // A press on the handle keeps its distance from the middle, so the handle does not jump; a press
  // beside it brings the middle to the pointer.
  _grip = 0;
  if (*Handle && Contains(**Handle, pointer.Position, camera)) {
    const Rect rect = (*Handle)->LocalRect();
    const Vector2 place = *ScreenToLocal(**Handle, pointer.Position, camera) - rect.Center();
    _grip = place[Along()];
  } else {
    Follow(pointer);
  }
}

void SlideControl::OnInitializePotentialDrag(PointerEventData& pointer) { pointer.UseDragThreshold = false; }

void SlideControl::OnDrag(PointerEventData& pointer) {
  if (pointer.Button == MouseButton::Left && IsInteractable()) Follow(pointer);
}

void Slider::Connect() {
  _told = Value;
  SlideControl::Connect();
}

float Slider::Limited(float value) const {
  if (WholeNumbers) value = Round(value);
  // The lower limit is applied last and wins where the two cross.
  return std::max(*MinValue, std::min(value, *MaxValue));
}

void Slider::Settle() {
  // Taken before SetValueWithoutNotify overwrites it.
  const float old = _told;
  SetValueWithoutNotify(Value);
  if (Value != old) OnValueChanged.Invoke(Value);
}

void Slider::SetValueWithoutNotify(float value) {
  Value.SetQuietly(Limited(value));
  _told = Value;
  Place();
}

float Slider::NormalizedValue() const {
  const float range = MaxValue - MinValue;
  // Equal limits give 0 instead of a division by zero.
  return range > 0 ? Clamp01((Limited(Value) - MinValue) / range) : 0;
}

void Slider::PlaceParts() {
  const float part = NormalizedValue();
  Stretch(Fill, 0, part);
  Stretch(Handle, part, part);
}

void Slider::MoveTo(float part) { Value = MinValue + (MaxValue - MinValue) * part; }

void ScrollBar::Settle() {
  SetValueWithoutNotify(Value);
  OnValueChanged.Invoke(Value);
}

void ScrollBar::SetValueWithoutNotify(float value) {
  Value.SetQuietly(Clamp01(value));
  Place();
}

void ScrollBar::PlaceParts() {
  // A value of 0.5 with a share of 0.2 puts the handle from 0.4 to 0.6.
  const float start = Clamp01(Value) * (1 - HandleShare());
  Stretch(Handle, start, start + HandleShare());
}

void ScrollBar::MoveTo(float part) { Value = part; }

}  // namespace engine
