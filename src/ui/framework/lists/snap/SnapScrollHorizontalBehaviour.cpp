/*
 * Moves the strip by drag, coast and ease in turn. A released drag hands its last speed to Coast,
 * which slows down, picks the nearest unit and leaves the rest of the way to EaseTo.
 */
#include "ui/framework/lists/snap/SnapScrollHorizontalBehaviour.h"

#include "engine/frame/Time.h"

void SnapScrollHorizontalBehaviour::OnBeginDrag(engine::PointerEventData&) {
  if (!IsScrollRectActive()) return;
  BeginDrag();
  _state = State::Dragging;
}

void SnapScrollHorizontalBehaviour::OnEndDrag(engine::PointerEventData&) {
  if (_state != State::Dragging) return;
  _state = State::FreeSpin;
  _targetIndex = NearestUnit();
  _scrollSpeed = _lastDragSpeed;
}

void SnapScrollHorizontalBehaviour::ScrollToTargetIndex(int index, engine::Delegate<> onScrollStopped) {
  _state = State::ScrollToIndex;
  _onScrollStopped = std::move(onScrollStopped);
  _targetIndex = ClampToUnits(index);
}

float SnapScrollHorizontalBehaviour::PositionOf(int unit) const {
  // For a window of 1000, units of 350 and spacing of 10, unit 0 rests at 325 and unit 2 at -395.
  const float snapPoint = GetTransform().AsRect()->Width() / 2 + static_cast<float>(CustomSnapPosition);
  return snapPoint - (UnitWidth + Spacing()) * static_cast<float>(unit) - UnitWidth / 2;
}

void SnapScrollHorizontalBehaviour::Update() {
  if (_state == State::Dragging) return MeasureDrag();
  // The lower bound keeps the strip moving even when the frame time is 0.
  const float seconds = std::clamp(engine::Time::FrameTime(), ShortestStep, LongestStep);
  if (_state == State::FreeSpin) return Coast(seconds);
  EaseTo(PositionOf(_targetIndex), PositionThreshold, SnapEasingSpeed * seconds);
  std::exchange(_onScrollStopped, {})();
}

void SnapScrollHorizontalBehaviour::Coast(float seconds) {
  _scrollSpeed = engine::Lerp(_scrollSpeed, 0, FreeSpinDeceleration * seconds);
  SetPosition(Position() - _scrollSpeed * seconds);
  // Beyond either end the coast stops at once and the strip eases back.
  if (Position() > PositionOf(0) || Position() < PositionOf(UnitCount - 1)) _scrollSpeed = 0;
  if (std::abs(_scrollSpeed) >= FlingEndSpeed) return;
  ScrollToTargetIndex(NearestUnit());
  // Announces the unit before the ease; the arrival then finds it already reported.
  Report();
}
