/*
 * Turns the movement of one finger into events that carry the gesture itself, from which listeners
 * read the positions. These are kept in pixels and converted on each call of the getters without
 * Pixels in their name.
 */
#pragma once
#include "engine/core/Listeners.h"
#include "ui/framework/gestures/AbstractGesture.h"

/// One finger that moves. It ends when a second one comes, or when input is switched off.
class PanGesture : public AbstractGesture {
 public:
  using AbstractGesture::AbstractGesture;

  // Needs a distance above the minimum: by default 10 pixels from the start are too few, 11 are
  // enough.
  engine::Listeners<PanGesture&> GestureRecognizedEvent;
  /// In every later frame, moved or not.
  engine::Listeners<PanGesture&> GestureDraggingEvent;
  // Sent from Continue alone; a finger lifted before recognition fails the gesture without an
  // event.
  engine::Listeners<PanGesture&> GestureCompleteEvent;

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

  static constexpr float MinPanDistancePixels = 10;

  float _minPanDistancePixels = MinPanDistancePixels;
  int _trackedId = InputGesturesTouch::InvalidId;
  engine::Vector2 _beginPosition{0, 0};
  engine::Vector2 _previousPosition{0, 0};
  // Written from recognition on, not in Begin, so it belongs to this drag only once the
  // recognition is reported.
  engine::Vector2 _currentPosition{0, 0};
};
