/*
 * Implements the pan, press and swipe recognisers as steps of the base class's state machine. Each
 * remembers the finger and where it came down, then compares later frames with that start. Pan and
 * swipe go on reporting while the finger stays and return to Ready at the end; a press finishes on
 * release. The new state is set before the listeners are called.
 */
#include "ui/framework/gestures/OneFingerGestures.h"

#include "engine/frame/Time.h"

using engine::Vector2;

void PanGesture::Begin(Touches touches) {
  if (touches.size() != 1 || !TryBegin()) return;
  _trackedId = touches[0].Id;
  _beginPosition = _previousPosition = touches[0].Position;
}

void PanGesture::Recognize(Touches touches) {
  const InputGesturesTouch* touch = FindOnlyTouch(touches, _trackedId);
  if (touch == nullptr || !IsInputEnabled()) {
    _state = State::Failed;
  } else if (glm::distance(_beginPosition, touch->Position) > _minPanDistancePixels) {
    // _previousPosition still holds the start here, so listeners see the whole way covered so far
    // as the first movement.
    _currentPosition = touch->Position;
    _state = State::RecognizedAndRecognizing;
    GestureRecognizedEvent.Call(*this);
  }
}

void PanGesture::Continue(Touches touches) {
  const InputGesturesTouch* touch = FindOnlyTouch(touches, _trackedId);
  if (touch == nullptr || !IsInputEnabled()) {
    // Ready, not Recognized: a finger that stays down after another has lifted can begin a new pan
    // at once.
    _state = State::Ready;
    GestureCompleteEvent.Call(*this);
    return;
  }
  // The old current position becomes the previous one, which gives listeners the movement of this
  // frame.
  _previousPosition = std::exchange(_currentPosition, touch->Position);
  GestureDraggingEvent.Call(*this);
}

void PressGesture::Begin(Touches touches) {
  if (touches.size() == 1 && TryBegin()) BeginSeries(touches[0]);
}

void PressGesture::BeginSeries(const InputGesturesTouch& touch) {
  _trackedId = touch.Id;
  _beginTime = engine::Time::Now();
  _beginPosition = touch.Position;
  _pressCount = 0;
}

void PressGesture::Recognize(Touches touches) {
  if (!IsInputEnabled()) {
    _state = State::Failed;
  } else if (_trackedId == InputGesturesTouch::InvalidId) {
    // No finger is tracked between two taps, and InvalidId marks that pause.
    AwaitNextPress(touches);
  } else if (const InputGesturesTouch* touch = FindTouchById(touches, _trackedId)) {
    // Other fingers are tolerated during a press; only the tracked one has to keep to its spot.
    if (!IsOnSpot(*touch)) _state = State::Failed;
  } else {
    EndPress();
  }
}

void PressGesture::AwaitNextPress(Touches touches) {
  // During the pause _beginTime is the moment of the last release.
  const bool isLate = engine::Time::Now() - _beginTime > MaxPauseTime;
  if (touches.size() != 1) {
    if (isLate) _state = State::Failed;
  } else if (isLate) {
    // A tap that comes too late is not lost but counts as the first of a new series.
    BeginSeries(touches[0]);
  } else if (IsOnSpot(touches[0])) {
    // _beginPosition stays that of the first tap, so a series cannot wander across the screen.
    _trackedId = touches[0].Id;
    _beginTime = engine::Time::Now();
  } else {
    _state = State::Failed;
  }
}

void PressGesture::EndPress() {
  const double duration = engine::Time::Now() - _beginTime;
  if (duration < MinPressTime || duration > MaxPressTime) {
    _state = State::Failed;
    return;
  }
  _trackedId = InputGesturesTouch::InvalidId;
  _beginTime = engine::Time::Now();
  // With two presses required, the first release makes the count 1 and waits; the second makes it
  // 2 and is recognised.
  if (++_pressCount < RequiredPressCount) return;
  _state = State::Recognized;
  GestureRecognizedEvent.Call(*this);
}

bool PressGesture::IsOnSpot(const InputGesturesTouch& touch) const {
  return glm::distance(_beginPosition, touch.Position) <= _maxPressDistancePixels;
}

void SwipeGesture::Begin(Touches touches) {
  if (touches.size() != 1 || !TryBegin()) return;
  _trackedId = touches[0].Id;
  _beginPosition = touches[0].Position;
  _beginTime = engine::Time::Now();
}

void SwipeGesture::Recognize(Touches touches) {
  const InputGesturesTouch* touch = FindOnlyTouch(touches, _trackedId);
  if (touch == nullptr) {
    _state = State::Failed;
    return;
  }
  const Vector2 way = touch->Position - _beginPosition;
  const float distance = glm::length(way);
  if (distance <= _minSwipeDistancePixels) return;
  // The dot product is the distance times the cosine of the angle. For a swipe to the right, a way
  // of (30, 40) has length 50 and needs 40 but reaches 30, so it fails.
  if (glm::dot(way, ExpectedDirection()) < MinSwipeAngleCos * distance) {
    _state = State::Failed;
  } else if (distance >= _minSwipeSpeedPixelsPerSecond * (engine::Time::Now() - _beginTime)) {
    // The speed is the average since the finger came down: at 200 pixels a second, 0.5 s calls for
    // 100 pixels. One that is too slow does not fail but is measured again in the next frame.
    _currentPosition = touch->Position;
    _state = State::RecognizedAndRecognizing;
    GestureRecognizedEvent.Call(*this);
  }
}

void SwipeGesture::Continue(Touches touches) {
  if (const InputGesturesTouch* touch = FindOnlyTouch(touches, _trackedId)) {
    _currentPosition = touch->Position;
    GestureDraggingEvent.Call(*this);
  } else {
    _state = State::Ready;
    GestureCompleteEvent.Call(*this);
  }
}

Vector2 SwipeGesture::ExpectedDirection() const {
  switch (SwipeDirection) {
    case Direction::FromRightToLeft: return {-1, 0};
    // Positions count from the bottom left, so down is negative.
    case Direction::FromUpToDown: return {0, -1};
    case Direction::FromDownToUp: return {0, 1};
    default: return {1, 0};
  }
}
