/*
 * Recognises a swipe in one chosen direction and then reports the finger's movement until it is
 * lifted or joined by another. Listeners get the gesture itself and read the positions from it.
 * The limits are held in pixels, so the setters convert once and the check in each frame does not.
 */
#pragma once
#include "engine/core/Listeners.h"
#include "ui/framework/gestures/AbstractGesture.h"

/// One finger that moves far, fast and straight enough in one direction.
class SwipeGesture : public AbstractGesture {
 public:
  enum class Direction { FromLeftToRight, FromRightToLeft, FromUpToDown, FromDownToUp };
  using AbstractGesture::AbstractGesture;

  engine::Listeners<SwipeGesture&> GestureRecognizedEvent;
  engine::Listeners<SwipeGesture&> GestureDraggingEvent;
  engine::Listeners<SwipeGesture&> GestureCompleteEvent;
  Direction SwipeDirection = Direction::FromLeftToRight;

  void MinSwipeSpeed(float fractionPerSecond) {
    _minSwipeSpeedPixelsPerSecond = ScreenPercentsToPixels(fractionPerSecond);
  }
  void MinSwipeDistance(float fraction) { _minSwipeDistancePixels = ScreenPercentsToPixels(fraction); }
  engine::Vector2 DragStartPosition() const { return PixelsToScreenPercents(_beginPosition); }
  engine::Vector2 DragCurrentPosition() const { return PixelsToScreenPercents(_currentPosition); }
  // Measured from the start of the swipe, not from the last frame.
  engine::Vector2 DragDelta() const { return PixelsToScreenPercents(_currentPosition - _beginPosition); }

 private:
  // Allows about 37 degrees to either side of the expected direction.
  static constexpr float MinSwipeAngleCos = 0.8f;
  static constexpr float MinSwipeDistancePixels = 10;
  // An average since the finger came down: at this speed 50 pixels may take up to 5 seconds.
  static constexpr float MinSwipeSpeedPixelsPerSecond = 10;

  void Begin(Touches touches) override;
  void Recognize(Touches touches) override;
  void Continue(Touches touches) override;
  engine::Vector2 ExpectedDirection() const;

  float _minSwipeSpeedPixelsPerSecond = MinSwipeSpeedPixelsPerSecond;
  float _minSwipeDistancePixels = MinSwipeDistancePixels;
  int _trackedId = InputGesturesTouch::InvalidId;
  double _beginTime = 0;
  engine::Vector2 _beginPosition{0, 0};
  // Set on recognition and in each frame after it; Begin leaves it alone.
  engine::Vector2 _currentPosition{0, 0};
};
