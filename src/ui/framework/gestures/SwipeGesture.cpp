/*
 * Measures the way of one finger from where it came down, and recognises it once length, direction
 * and average speed all suffice. After that the finger is only followed, whichever way it turns.
 */
#include "ui/framework/gestures/SwipeGesture.h"

#include "engine/frame/Time.h"

using engine::Vector2;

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
  // Too short to judge, so a crooked start does not fail the gesture.
  if (distance <= _minSwipeDistancePixels) return;
  // The dot product is the length times the cosine of the angle. For a swipe to the right, (48,
  // 14) has length 50 and gives 48 against 40, which passes; (30, 40) gives 30 and fails.
  if (glm::dot(way, ExpectedDirection()) < MinSwipeAngleCos * distance) {
    _state = State::Failed;
  } else if (distance >= _minSwipeSpeedPixelsPerSecond * (engine::Time::Now() - _beginTime)) {
    // A finger that is too slow does not fail: it stays undecided and may still make up for it.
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

// These must be unit vectors, or the comparison in Recognize would no longer be one of cosines. Y
// grows upwards.
Vector2 SwipeGesture::ExpectedDirection() const {
  switch (SwipeDirection) {
    case Direction::FromRightToLeft: return {-1, 0};
    case Direction::FromUpToDown: return {0, -1};
    case Direction::FromDownToUp: return {0, 1};
    default: return {1, 0};
  }
}
