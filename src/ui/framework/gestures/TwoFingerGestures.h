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

  /// Whether the fingers have moved enough since they came down.
  virtual bool IsRecognizedIn(const Pair& fingers) const = 0;
  /// Asked in each frame until the gesture is recognised.
  virtual bool MayGoOn() const { return true; }
  /// From the previous and the current positions.
  virtual void UpdateCenter() = 0;

  void Begin(Touches touches) override;
  /// Each says whether the gesture is under way afterwards.
  bool TryRecognize(Touches touches);
  bool TryFollow(Touches touches);
  void SetCenter(engine::Vector2 pixels);

  Pair _beginPositionPixels;
  Pair _previousPositionPixels;
  Pair _currentPositionPixels;
  engine::Vector2 _centerPositionPixels{0, 0};

 private:
  std::optional<Pair> FindPair(Touches touches) const;
  void MoveTo(const Pair& fingers);

  std::array<int, 2> _trackedId{InputGesturesTouch::InvalidId, InputGesturesTouch::InvalidId};
};

/// Tells its listeners, who get the gesture as what it is.
template <class Gesture>
class AnnouncedTwoFingerGesture : public TwoFingerGesture {
 public:
  using TwoFingerGesture::TwoFingerGesture;

  engine::Listeners<Gesture&> GestureRecognizedEvent;
  /// Also in the frame of the recognition.
  engine::Listeners<Gesture&> GestureDraggingEvent;
  engine::Listeners<Gesture&> GestureCompleteEvent;

 private:
  void Recognize(Touches touches) final {
    if (!TryRecognize(touches)) return;
    GestureRecognizedEvent.Call(Self());
    GestureDraggingEvent.Call(Self());
  }
  void Continue(Touches touches) final {
    (TryFollow(touches) ? GestureDraggingEvent : GestureCompleteEvent).Call(Self());
  }
  Gesture& Self() { return static_cast<Gesture&>(*this); }
};

/// A pinch.
class ZoomGesture : public AnnouncedTwoFingerGesture<ZoomGesture> {
 public:
  using AnnouncedTwoFingerGesture::AnnouncedTwoFingerGesture;

  void MinDistanceChange(float fraction) { _minDistanceChangePixels = ScreenPercentsToPixels(fraction); }
  engine::Vector2 ZoomCenterPositionPixels() const { return _centerPositionPixels; }
  engine::Vector2 ZoomCenterPosition() const { return PixelsToScreenPercents(_centerPositionPixels); }
  /// Above 1 when the fingers have spread: since they came down, and since the last frame.
  float ZoomFactor() const { return _currentPositionPixels.Length() / _beginPositionPixels.Length(); }
  /// 1 when the fingers are or were on the very same pixel, and have no distance to compare.
  float ZoomDeltaFactor() const;

 private:
  bool IsRecognizedIn(const Pair& fingers) const override;
  void UpdateCenter() override;

  static constexpr float MinDistanceChangePixels = 10;

  float _minDistanceChangePixels = MinDistanceChangePixels;
};

/// Two fingers that turn about each other. Clockwise is positive.
class RotateGesture : public AnnouncedTwoFingerGesture<RotateGesture> {
 public:
  using AnnouncedTwoFingerGesture::AnnouncedTwoFingerGesture;

  float MinAngleChange = 5;

  engine::Vector2 RotateCenterPositionPixels() const { return _centerPositionPixels; }
  engine::Vector2 RotateCenterPosition() const { return PixelsToScreenPercents(_centerPositionPixels); }
  float RotateAngleDegrees() const { return Angle(_currentPositionPixels, _beginPositionPixels); }
  float RotateDeltaAngleDegrees() const { return Angle(_currentPositionPixels, _previousPositionPixels); }

 private:
  static float Angle(const Pair& later, const Pair& earlier);
  bool IsRecognizedIn(const Pair& fingers) const override;
  bool MayGoOn() const override { return IsInputEnabled(); }
  void UpdateCenter() override;
};
