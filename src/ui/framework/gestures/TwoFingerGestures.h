#pragma once
#include <array>
#include <optional>

#include "engine/core/Listeners.h"
#include "ui/framework/gestures/AbstractGesture.h"

/// Follows two fingers for as long as they are the only ones.
class TwoFingerGesture : public AbstractGesture {
 public:
  using AbstractGesture::AbstractGesture;

 protected:
  struct Pair {
    engine::Vector2 First{0, 0};
    engine::Vector2 Second{0, 0};

    engine::Vector2 Span() const { return Second - First; }
    float Length() const { return glm::length(Span()); }
  };
  static constexpr float MinDistanceBetweenTouchesPixels = 10;

  void Begin(Touches touches) override;
  std::optional<Pair> FindPair(Touches touches) const;
  void SetCenter(engine::Vector2 pixels);

  Pair _beginPositionPixels;
  Pair _previousPositionPixels;
  Pair _currentPositionPixels;
  engine::Vector2 _centerPositionPixels{0, 0};

 private:
  std::array<int, 2> _trackedId{InputGesturesTouch::InvalidId, InputGesturesTouch::InvalidId};
};

/// A pinch.
class ZoomGesture : public TwoFingerGesture {
 public:
  using TwoFingerGesture::TwoFingerGesture;

  engine::Listeners<ZoomGesture&> GestureRecognizedEvent;
  engine::Listeners<ZoomGesture&> GestureDraggingEvent;
  engine::Listeners<ZoomGesture&> GestureCompleteEvent;

  void MinDistanceChange(float fraction) { _minDistanceChangePixels = ScreenPercentsToPixels(fraction); }
  engine::Vector2 ZoomCenterPositionPixels() const { return _centerPositionPixels; }
  engine::Vector2 ZoomCenterPosition() const { return PixelsToScreenPercents(_centerPositionPixels); }
  /// Above 1 when the fingers have spread: since they came down, and since the last frame.
  float ZoomFactor() const { return _currentPositionPixels.Length() / _beginPositionPixels.Length(); }
  float ZoomDeltaFactor() const { return _currentPositionPixels.Length() / _previousPositionPixels.Length(); }

 private:
  void Recognize(Touches touches) override;
  void Continue(Touches touches) override;
  void MoveTo(const Pair& fingers);

  float _minDistanceChangePixels = 10;
};

/// Two fingers that turn about each other. Clockwise is positive.
class RotateGesture : public TwoFingerGesture {
 public:
  using TwoFingerGesture::TwoFingerGesture;

  engine::Listeners<RotateGesture&> GestureRecognizedEvent;
  engine::Listeners<RotateGesture&> GestureDraggingEvent;
  engine::Listeners<RotateGesture&> GestureCompleteEvent;
  float MinAngleChange = 5;

  engine::Vector2 RotateCenterPositionPixels() const { return _centerPositionPixels; }
  engine::Vector2 RotateCenterPosition() const { return PixelsToScreenPercents(_centerPositionPixels); }
  float RotateAngleDegrees() const { return Angle(_currentPositionPixels, _beginPositionPixels); }
  float RotateDeltaAngleDegrees() const { return Angle(_currentPositionPixels, _previousPositionPixels); }

 private:
  static float Angle(const Pair& later, const Pair& earlier);
  void Recognize(Touches touches) override;
  void Continue(Touches touches) override;
  void MoveTo(const Pair& fingers);
};
