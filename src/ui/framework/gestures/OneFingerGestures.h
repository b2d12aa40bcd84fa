/*
 * Declares three recognisers for a single finger: pan, press and swipe. The owner sets the limits,
 * subscribes to the events and feeds in touches through ProcessTouches; listeners receive the
 * gesture itself and read its positions from it. Limits are given as fractions of the longer
 * screen side but kept in pixels, as are the tracked positions.
 */
#pragma once
#include "engine/core/Listeners.h"
#include "ui/framework/gestures/AbstractGesture.h"

/// One finger that moves. It ends when a second one comes, or when input is switched off.
class PanGesture : public AbstractGesture {
 public:
  using AbstractGesture::AbstractGesture;

  // Called once, when the finger has moved farther than the minimum distance.
  engine::Listeners<PanGesture&> GestureRecognizedEvent;
  /// In every later frame, moved or not.
  engine::Listeners<PanGesture&> GestureDraggingEvent;
  // Follows only a pan that was recognised; one that fails earlier ends without an event. The
  // positions are still those of the last drag.
  engine::Listeners<PanGesture&> GestureCompleteEvent;

  // Converted with the screen size at the time of the call, so it has to be set again if that size
  // changes.
  void MinPanDistance(float fraction) { _minPanDistancePixels = ScreenPercentsToPixels(fraction); }
  engine::Vector2 DragStartPositionPixels() const { return _beginPosition; }
  engine::Vector2 DragPreviousPositionPixels() const { return _previousPosition; }
  engine::Vector2 DragCurrentPositionPixels() const { return _currentPosition; }
  engine::Vector2 DragStartPosition() const { return PixelsToScreenPercents(_beginPosition); }
  engine::Vector2 DragPreviousPosition() const { return PixelsToScreenPercents(_previousPosition); }
  engine::Vector2 DragCurrentPosition() const { return PixelsToScreenPercents(_currentPosition); }

 private:
  void Begin(Touches touches) override;
  void Recognize(Touches touches) override;
  void Continue(Touches touches) override;

  float _minPanDistancePixels = 10;
  int _trackedId = InputGesturesTouch::InvalidId;
  engine::Vector2 _beginPosition{0, 0};
  // Equal to the start until the first dragging event.
  engine::Vector2 _previousPosition{0, 0};
  engine::Vector2 _currentPosition{0, 0};
};

/// A tap, or a series of taps on one spot. Times are seconds of game time.
class PressGesture : public AbstractGesture {
 public:
  using AbstractGesture::AbstractGesture;

  // Called once for the whole series, when the finger lifts from the last press required.
  engine::Listeners<PressGesture&> GestureRecognizedEvent;
  // A press shorter than this or longer than MaxPressTime fails the whole series, not just that
  // press.
  float MinPressTime = 0;
  float MaxPressTime = 0.5f;
  // The longest time from one release to the next touch. After it the count starts again.
  float MaxPauseTime = 1;
  int RequiredPressCount = 1;

  void MaxPressDistance(float fraction) { _maxPressDistancePixels = ScreenPercentsToPixels(fraction); }
  // Where the first press of the series came down, not where the last one lifted.
  engine::Vector2 Position() const { return PixelsToScreenPercents(_beginPosition); }

 private:
  void Begin(Touches touches) override;
  void Recognize(Touches touches) override;
  void BeginSeries(const InputGesturesTouch& touch);
  void AwaitNextPress(Touches touches);
  void EndPress();
  bool IsOnSpot(const InputGesturesTouch& touch) const;

  float _maxPressDistancePixels = 10;
  // InvalidId during the pause between two presses.
  int _trackedId = InputGesturesTouch::InvalidId;
  double _beginTime = 0;  ///< of the press or the pause that is going on
  engine::Vector2 _beginPosition{0, 0};
  int _pressCount = 0;
};

/// One finger that moves far, fast and straight enough in one direction.
class SwipeGesture : public AbstractGesture {
 public:
  enum class Direction { FromLeftToRight, FromRightToLeft, FromUpToDown, FromDownToUp };
  using AbstractGesture::AbstractGesture;

  // Called as soon as distance, angle and speed suffice, while the finger is still down.
  engine::Listeners<SwipeGesture&> GestureRecognizedEvent;
  // Comes in each later frame with the finger down. Direction and speed are no longer checked
  // then.
  engine::Listeners<SwipeGesture&> GestureDraggingEvent;
  // Comes when the finger lifts or a second one joins it.
  engine::Listeners<SwipeGesture&> GestureCompleteEvent;
  Direction SwipeDirection = Direction::FromLeftToRight;

  // Compared with the average speed since the finger came down, not with that of a single frame.
  void MinSwipeSpeed(float fractionPerSecond) {
    _minSwipeSpeedPixelsPerSecond = ScreenPercentsToPixels(fractionPerSecond);
  }
  void MinSwipeDistance(float fraction) { _minSwipeDistancePixels = ScreenPercentsToPixels(fraction); }
  engine::Vector2 DragStartPosition() const { return PixelsToScreenPercents(_beginPosition); }
  engine::Vector2 DragCurrentPosition() const { return PixelsToScreenPercents(_currentPosition); }
  engine::Vector2 DragDelta() const { return PixelsToScreenPercents(_currentPosition - _beginPosition); }

 private:
  // Allows about 37 degrees to either side of the expected direction, as the cosine of that angle
  // is 0.8.
  static constexpr float MinSwipeAngleCos = 0.8f;

  void Begin(Touches touches) override;
  void Recognize(Touches touches) override;
  void Continue(Touches touches) override;
  engine::Vector2 ExpectedDirection() const;

  float _minSwipeSpeedPixelsPerSecond = 10;
  float _minSwipeDistancePixels = 10;
  int _trackedId = InputGesturesTouch::InvalidId;
  double _beginTime = 0;
  engine::Vector2 _beginPosition{0, 0};
  // Set only from recognition on, so DragCurrentPosition and DragDelta have no meaning for the
  // present swipe before that.
  engine::Vector2 _currentPosition{0, 0};
};
