/*
 * Scrolls by shifting the content's anchored position; Measure compares content and window in the
 * window's space, and Overshoot tells how far the content must go back. Dragging, the wheel, the
 * bars and code move it as their calls come, while LateUpdate adds glide and spring. Velocity
 * links the two: it is measured during a drag and used up afterwards. Tell then brings bars and
 * listeners up to date, but only when the boxes differ from the last ones told.
 */
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/frame/Time.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

/// A hair's breadth: rounding must not keep a list moving.
constexpr float Nothing = 0.001f;

/// The further it is pulled past its end, the less it follows: never by the whole window.
float Rubber(float overshoot, float view) {
  // Pulled 100 past the end of a window of 200, it follows by about 43. The sign of the overshoot
  // is kept.
  return (1 - 1 / (std::abs(overshoot) * 0.55f / view + 1)) * view * (overshoot < 0 ? -1.0f : 1.0f);
}

/// A spring without swinging: gives the new place and changes the speed.
float Spring(float place, float target, float& speed, float seconds, float delta) {
  // The lower bound keeps an Elasticity of 0 from dividing by zero.
  const float stiffness = 2 / std::max(seconds, 1e-4f);
  const float decay = std::exp(-stiffness * delta);
  const float away = place - target;
  // This is the exact solution of a critically damped spring, not a small step towards it, so a
  // long frame cannot make it blow up.
  const float pull = (speed + stiffness * away) * delta;
  speed = (speed - stiffness * pull) * decay;
  return target + (away + pull) * decay;
}

}  // namespace

void ScrollView::Connect() {
  if (HorizontalBar) HorizontalBar->OnValueChanged.Add(Bind<&ScrollView::FollowHorizontalBar>(this));
  if (VerticalBar) VerticalBar->OnValueChanged.Add(Bind<&ScrollView::FollowVerticalBar>(this));
}

void ScrollView::Disconnect() {
  if (HorizontalBar) HorizontalBar->OnValueChanged.Remove(Bind<&ScrollView::FollowHorizontalBar>(this));
  if (VerticalBar) VerticalBar->OnValueChanged.Remove(Bind<&ScrollView::FollowVerticalBar>(this));
  // A drag cut short must not go on, nor an old glide resume, when the view is switched on again.
  _isDragging = false;
  StopMovement();
}

ScrollView::Boxes ScrollView::Measure() const {
  Boxes boxes{View().LocalRect(), {}};
  if (!Content) return boxes;
  boxes.Content = Transformed(View().WorldToLocal() * Content->LocalToWorld(), Content->LocalRect());
  // Content smaller than the window counts as large as it, and hangs where its pivot holds it.
  const Vector2 missing =
      glm::max((boxes.View.Max - boxes.View.Min) - (boxes.Content.Max - boxes.Content.Min), Vector2(0));
  // With a window of 100, content of 60 and a pivot of 1, the low side grows by 40 and the high
  // side by 0: the content hangs from the high edge.
  boxes.Content.Min -= missing * Content->Pivot();
  boxes.Content.Max += missing * (Vector2(1) - Content->Pivot());
  return boxes;
}

Vector2 ScrollView::Overshoot(const Boxes& boxes) const {
  Vector2 back(0);
  if (MovementType == Movement::Unrestricted) return back;
  for (const Axis axis : {engine::Horizontal, engine::Vertical}) {
    // Window 0 to 100 and content 30 to 230 leave a gap at the low end, so back is -30. As Measure
    // makes the content at least as large as the window, only one end can have a gap.
    const float low = boxes.View.Min[axis] - boxes.Content.Min[axis];
    const float high = boxes.View.Max[axis] - boxes.Content.Max[axis];
    if (low < -Nothing) back[axis] = low;
    if (high > Nothing) back[axis] = high;
  }
  return back;
}

Vector2 ScrollView::NormalizedPosition() {
  RebuildLayouts();
  const Boxes boxes = Measure();
  Vector2 position;
  for (const Axis axis : {engine::Horizontal, engine::Vertical}) {
    const float hidden =
        boxes.Content.Max[axis] - boxes.Content.Min[axis] - boxes.View.Max[axis] + boxes.View.Min[axis];
    const float before = boxes.View.Min[axis] - boxes.Content.Min[axis];
    // Window 0 to 100 and content -50 to 250 hide 200, of which 50 lie before the window: 0.25.
    // With nothing hidden there is no ratio, so the answer is 0 or 1.
    position[axis] = hidden > Nothing ? before / hidden : (before > Nothing ? 1.0f : 0.0f);
  }
  return position;
}

void ScrollView::SetNormalizedPosition(Vector2 position) {
  SetNormalizedPosition(engine::Horizontal, position.x);
  SetNormalizedPosition(engine::Vertical, position.y);
}

void ScrollView::SetNormalizedPosition(Axis axis, float position) {
  if (!Content) return;
  RebuildLayouts();
  const Boxes boxes = Measure();
  const float hidden = boxes.Content.Max[axis] - boxes.Content.Min[axis] - boxes.View.Max[axis] + boxes.View.Min[axis];
  Vector2 change(0);
  // Solves the same ratio for the content's place. The position is not clamped, so values outside
  // 0 to 1 scroll past the end.
  change[axis] = boxes.View.Min[axis] - position * hidden - boxes.Content.Min[axis];
  if (std::abs(change[axis]) <= Nothing) return;
  // Otherwise the glide would carry the content on from the place just set.
  Velocity[axis] = 0;
  MoveContent(change);
  Tell();
}

void ScrollView::MoveContent(Vector2 change) { Content->SetAnchoredPosition(Content->AnchoredPosition() + change); }

std::optional<Vector2> ScrollView::PlaceOf(const PointerEventData& pointer) const {
  return ScreenToLocal(View(), pointer.Position, PointerCameraOf(*this));
}

void ScrollView::OnInitializePotentialDrag(PointerEventData& pointer) {
  if (pointer.Button == MouseButton::Left) StopMovement();
}

void ScrollView::OnBeginDrag(PointerEventData& pointer) {
  const std::optional<Vector2> place = PlaceOf(pointer);
  if (pointer.Button != MouseButton::Left || !IsActiveAndEnabled() || !Content || !place) return;
  _isDragging = true;
  // Both starts are kept in order to work out each later place from them. The pointer is taken in
  // the window's space, which does not move with the content.
  _pointerStart = *place;
  _contentStart = _lastPlace = Content->AnchoredPosition();
}

void ScrollView::OnDrag(PointerEventData& pointer) {
  const std::optional<Vector2> place = PlaceOf(pointer);
  if (!_isDragging || pointer.Button != MouseButton::Left || !Content || !place) return;
  // Counted from the start of the drag, not from the last event, so the rubber's resistance does
  // not pile up.
  Vector2 change = _contentStart + *place - _pointerStart - Content->AnchoredPosition();
  for (const Axis axis : {engine::Horizontal, engine::Vertical}) {
    if (!Scrolls(axis)) change[axis] = 0;
  }
  Boxes boxes = Measure();
  boxes.Content.Min += change;
  boxes.Content.Max += change;
  const Vector2 back = Overshoot(boxes);
  for (const Axis axis : {engine::Horizontal, engine::Vertical}) {
    if (back[axis] == 0) continue;
    const float view = boxes.View.Max[axis] - boxes.View.Min[axis];
    // First back to the edge, then out again by the damped amount: 30 too far in a window of 100
    // leaves about 14.
    change[axis] += back[axis];
    if (MovementType == Movement::Elastic && view > 0) change[axis] -= Rubber(back[axis], view);
  }
  MoveContent(change);
}

void ScrollView::OnEndDrag(PointerEventData& pointer) {
  if (pointer.Button == MouseButton::Left) _isDragging = false;
}

void ScrollView::OnScroll(PointerEventData& pointer) {
  if (!Content) return;
  Vector2 change(pointer.ScrollDelta.x, -pointer.ScrollDelta.y);
  // A wheel turns one way only: it scrolls what can scroll.
  if (!Vertical && change.x == 0) change.x = -change.y;
  if (!Horizontal && change.y == 0) change.y = -change.x;
  // A ScrollDelta of 0, 1 moves the content down by 20 at the default sensitivity; if only
  // Horizontal is on, it moves right by 20 instead.
  change *= Vector2(Horizontal, Vertical) * ScrollSensitivity;
  Boxes boxes = Measure();
  boxes.Content.Min += change;
  boxes.Content.Max += change;
  // The overshoot is taken off at once, so the wheel does not stretch even an elastic view.
  MoveContent(change + Overshoot(boxes));
}

void ScrollView::MoveByItself(float seconds) {
  const Vector2 back = Overshoot(Measure());
  Vector2 change(0);
  for (const Axis axis : {engine::Horizontal, engine::Vertical}) {
    // A locked axis does not glide, but is still brought back when it leaves a gap.
    if (!Scrolls(axis) && back[axis] == 0) {
      Velocity[axis] = 0;
    } else if (back[axis] != 0 && MovementType == Movement::Elastic) {
      change[axis] = Spring(0, back[axis], Velocity[axis], Elasticity, seconds);
      // The spring only creeps up to its target, so the last bit is jumped.
      if (std::abs(back[axis] - change[axis]) < 0.05f) {
        change[axis] = back[axis];
        Velocity[axis] = 0;
      }
    } else if (back[axis] != 0) {
      change[axis] = back[axis];
      Velocity[axis] = 0;
    } else if (Inertia) {
      // The power makes the loss independent of the frame rate: at 0.135, a speed of 1000 is 135
      // after a second, however many frames that took.
      Velocity[axis] *= std::pow(DecelerationRate, seconds);
      if (std::abs(Velocity[axis]) < 1) Velocity[axis] = 0;
      change[axis] = Velocity[axis] * seconds;
    } else {
      Velocity[axis] = 0;
    }
  }
  if (change != Vector2(0)) MoveContent(change);
}

void ScrollView::LateUpdate() {
  if (!Content) return;
  const float seconds = Time::UnscaledFrameTime();
  if (seconds > 0 && _isDragging) {
    const Vector2 speed = (Content->AnchoredPosition() - _lastPlace) / seconds;
    // Smooths the measured speed, so that one jerky frame does not decide the glide: a frame of
    // 0.02 seconds takes over a fifth of the difference, one of 0.1 or more all of it.
    Velocity += (speed - Velocity) * Clamp01(seconds * 10);
  } else if (seconds > 0) {
    MoveByItself(seconds);
  }
  _lastPlace = Content->AnchoredPosition();
  Tell();
}

void ScrollView::Tell() {
  const Boxes boxes = Measure();
  if (_told && _told->View == boxes.View && _told->Content == boxes.Content) return;
  const bool isFirst = !_told;
  // Stored before anyone is told, so a listener that scrolls again is compared with these boxes.
  _told = boxes;
  const Vector2 position = NormalizedPosition();
  const auto show = [&](const Ref<ScrollBar>& bar, Axis axis) {
    if (!bar) return;
    const float length = boxes.Content.Max[axis] - boxes.Content.Min[axis];
    bar->Size = length > 0 ? Clamp01((boxes.View.Max[axis] - boxes.View.Min[axis]) / length) : 1;
    // With a notification the bar would call back into SetNormalizedPosition, which can clear
    // Velocity.
    bar->SetValueWithoutNotify(position[axis]);
    // A window of 100 on content of 400 gives a bar of 0.25; when everything fits the size is 1
    // and the bar is hidden.
    bar->Object().SetActive(bar->Size < 1);
  };
  show(HorizontalBar, engine::Horizontal);
  show(VerticalBar, engine::Vertical);
  // The first measuring only sets up the bars; nothing has moved yet.
  if (!isFirst) OnValueChanged.Invoke(position);
}

}  // namespace engine
