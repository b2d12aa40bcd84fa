/*
 * Runs the strip as a state machine that Update steps. A released drag coasts in FreeSpin, and a
 * spin asked to stop goes through StopRequested and Stopping; both end in HeadFor, after which
 * Glide eases onto the item. A positive speed lowers the position and so moves towards higher
 * units. Spin and Glide shift the content by whole blocks, which brings the same items back into
 * view.
 */
#include "ui/framework/lists/snap/RouletteInfiniteScrollBehaviour.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "engine/frame/Time.h"

void RouletteInfiniteScrollBehaviour::OnBeginDrag(engine::PointerEventData&) {
  if (!IsScrollRectActive()) return;
  BeginDrag();
  _state = State::Dragging;
}

void RouletteInfiniteScrollBehaviour::OnEndDrag(engine::PointerEventData&) {
  // A drag that was refused, or that ScrollToTargetIndex has cut short, must not start a fling.
  if (_state != State::Dragging) return;
  _state = State::FreeSpin;
  _targetIndex = NearestItem();
  _scrollSpeed = _lastDragSpeed;
}

void RouletteInfiniteScrollBehaviour::ScrollToTargetIndex(int index) {
  _onScrollStopped = {};
  HeadFor(ClampToUnits(index) % ItemCount());
}

void RouletteInfiniteScrollBehaviour::HeadFor(int item) {
  _state = State::ScrollToIndex;
  _targetIndex = item;
  const auto isNearer = [this](int left, int right) {
    return std::abs(PositionOf(left) - Position()) < std::abs(PositionOf(right) - Position());
  };
  // With 5 items, item 1 sits at units 1, 6 and 11; from unit 5 the nearest is 6, one unit away
  // instead of four.
  _scrollTargetIndex = std::min({item, item + ItemCount(), item + 2 * ItemCount()}, isNearer);
}

void RouletteInfiniteScrollBehaviour::StartInfiniteScrolling() {
  _state = State::InfiniteScrolling;
  // With dragging off, OnBeginDrag cannot take the strip out of the endless spin.
  SetScrollRectActive(false);
  _scrollSpeed = 0;
}

void RouletteInfiniteScrollBehaviour::StopInfiniteScrollingAtTargetIndex(int index,
                                                                         engine::Delegate<> onScrollStopped) {
  _targetIndex = ClampToUnits(index) % ItemCount();
  _scrollTargetIndex = ItemCount() + _targetIndex;
  _onScrollStopped = std::move(onScrollStopped);
  // Between 105 and 140 for a unit of 350, so the point is still nearer to this item than to its
  // neighbours.
  const float beside = UnitWidth * engine::Random::Range(0.3f, 0.4f);
  _stopScrollAt = PositionOf(_scrollTargetIndex) + (engine::Random::Range(0.f, 1.f) > 0.5f ? -beside : beside);
  _state = State::StopRequested;
  _scrollSpeed = std::max(_scrollSpeed, 0.f);  // backwards it would seem to have passed the point
  // The old distance belongs to another stop point and could make UpdateState see a pass that
  // never happened.
  _lastDistanceToStop = DistanceToStop();
}

void RouletteInfiniteScrollBehaviour::SnapToCurrentTarget() {
  // At zero speed Brake returns 0, so the next Update ends the stop in the usual way and runs the
  // callback.
  _scrollSpeed = 0;
  SetPosition(PositionOf(_targetIndex));
  _state = State::Stopping;
}

float RouletteInfiniteScrollBehaviour::DistanceToStop() const {
  // With a block of 1750, being 20 before the point gives 20, and being 30 past it gives 1720.
  const float distance = std::fmod(Position() - _stopScrollAt, BlockWidth());
  return distance > 0 ? distance : distance + BlockWidth();
}

int RouletteInfiniteScrollBehaviour::NearestItem() const {
  return ClampToUnits(engine::RoundToInt((-Position() - Offset) / UnitWidth)) % ItemCount();
}

void RouletteInfiniteScrollBehaviour::Update() {
  if (_state == State::Dragging) return MeasureDrag();
  const float seconds = std::min(engine::Time::FrameTime(), LongestStep);
  if (seconds <= 0) return;
  if (_state == State::ScrollToIndex) return Glide(seconds);
  Spin(seconds);
  UpdateState();
  _lastDistanceToStop = DistanceToStop();
}

void RouletteInfiniteScrollBehaviour::Glide(float seconds) {
  const int inMiddle = ItemCount() + _scrollTargetIndex % ItemCount();
  // For 5 items, target unit 11 becomes 6 and the position rises by one block, so the distance
  // left stays the same.
  SetPosition(Position() + PositionOf(inMiddle) - PositionOf(_scrollTargetIndex));
  _scrollTargetIndex = inMiddle;
  EaseTo(PositionOf(inMiddle), Threshold, SnapEasingSpeed * seconds);
}

void RouletteInfiniteScrollBehaviour::Spin(float seconds) {
  if (_state == State::Stopping) {
    _scrollSpeed = Brake(seconds);
  } else if (_state == State::FreeSpin) {
    _scrollSpeed = engine::Lerp(_scrollSpeed, 0, FreeSpinDeceleration * seconds);
  } else {
    _scrollSpeed = engine::Lerp(_scrollSpeed, std::abs(InfiniteScrollSpeed), Acceleration * seconds);
  }

  float position = Position() + Offset - _scrollSpeed * seconds;
  // Keeps the strip in the middle copy: with a block of 1750, -1700 becomes -3450.
  if (position >= -BlockWidth()) position -= BlockWidth();
  if (position <= -2 * BlockWidth()) position += BlockWidth();
  SetPosition(position - Offset);
}

float RouletteInfiniteScrollBehaviour::Brake(float seconds) const {
  const float distance = DistanceToStop();
  // Speed squared over twice the distance is the even deceleration that just reaches the point:
  // 700 over 1750 needs 140 per second, and a softness of 0.5 makes it 210.
  const float speed = _scrollSpeed - _scrollSpeed * _scrollSpeed / (2 * distance) * (BreakingSoftness + 1) * seconds;
  // Never past the point: from there it would go round once more.
  return speed <= Threshold || speed * seconds >= distance ? 0 : speed;
}

void RouletteInfiniteScrollBehaviour::UpdateState() {
  // The distance shrinks as the strip runs and leaps by almost a block when the point is passed.
  // Braking waits for that leap, so it has nearly a whole block to slow down in.
  if (_state == State::StopRequested && DistanceToStop() > _lastDistanceToStop + BlockWidth() / 4)
    _state = State::Stopping;
  if (_state == State::Stopping && _scrollSpeed <= 0) {
    HeadFor(_targetIndex);
    // Called after HeadFor and taken out first, so the callback may start another scroll or stop
    // without it being overwritten.
    std::exchange(_onScrollStopped, {})();
  } else if (_state == State::FreeSpin && std::abs(_scrollSpeed) < FlingEndSpeed) {
    HeadFor(NearestItem());
  }
}
