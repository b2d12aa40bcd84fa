/*
 * Shared movement of the strips: reading and setting the content's position, easing, reporting
 * arrivals and measuring drags.
 */
#include "ui/framework/lists/snap/SnapStripBehaviour.h"

#include "engine/frame/Time.h"

void SnapStripBehaviour::SetPosition(float position, engine::Axis axis) const {
  engine::Vector2 place = Scroll().Content->AnchoredPosition();
  place[axis] = position;
  Scroll().Content->SetAnchoredPosition(place);
}

void SnapStripBehaviour::EaseTo(float position, float threshold, float share, engine::Axis axis) {
  if (std::abs(Position(axis) - position) <= threshold) return Report();
  SetPosition(engine::Lerp(Position(axis), position, share), axis);
}

void SnapStripBehaviour::Report() {
  // EaseTo comes here each time it finds the strip at rest, so only a changed target reaches the
  // listeners.
  if (std::exchange(_prevTargetIndex, _targetIndex) != _targetIndex) OnSnapPositionChanged.Call(_targetIndex);
}

void SnapStripBehaviour::BeginDrag() {
  OnDragStarted.Call();
  _lastDragPosition = Position();
  _lastDragSpeed = 0;
}

void SnapStripBehaviour::MeasureDrag() {
  const float seconds = engine::Time::FrameTime();
  if (seconds <= 0) return;
  // Going from 0 to -35 in 0.02 seconds gives 1750, towards the higher units.
  _lastDragSpeed = (_lastDragPosition - Position()) / seconds;
  _lastDragPosition = Position();
}
