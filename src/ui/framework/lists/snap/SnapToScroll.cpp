/*
 * Turns a direction into an axis and a signed step, then eases to the target unit. There is no
 * coasting: the place of release alone picks the next target.
 */
#include "ui/framework/lists/snap/SnapToScroll.h"

#include "engine/frame/Time.h"

engine::Axis SnapToScroll::Along() const {
  using enum engine::SlideDirection;
  return ScrollDirection == LeftToRight || ScrollDirection == RightToLeft ? engine::Horizontal : engine::Vertical;
}

float SnapToScroll::Step() const {
  using enum engine::SlideDirection;
  return ScrollDirection == LeftToRight || ScrollDirection == TopToBottom ? -UnitSize : UnitSize;
}

void SnapToScroll::Update() {
  if (_isDragging) return;
  EaseTo(Step() * static_cast<float>(_targetIndex) - Offset, Threshold, EasingSpeed * engine::Time::FrameTime(),
         Along());
}

void SnapToScroll::OnEndDrag(engine::PointerEventData&) {
  _isDragging = false;
  // Inverse of the formula in Update: at -800 with a step of -350 and no offset, 2.29 rounds to
  // unit 2.
  SetTargetIndex(engine::RoundToInt((Position(Along()) + Offset) / Step()));
}
