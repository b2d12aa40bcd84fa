#pragma once
#include "engine/core/Listeners.h"
#include "ui/framework/gestures/AbstractGesture.h"

/// A tap, or a series of taps on one spot. Times are seconds of game time.
class PressGesture : public AbstractGesture {
 public:
  using AbstractGesture::AbstractGesture;

  engine::Listeners<PressGesture&> GestureRecognizedEvent;
  float MinPressTime = 0;
  float MaxPressTime = 0.5f;
  float MaxPauseTime = 1;
  int RequiredPressCount = 1;

  void MaxPressDistance(float fraction) { _maxPressDistancePixels = ScreenPercentsToPixels(fraction); }
  engine::Vector2 Position() const { return PixelsToScreenPercents(_beginPosition); }

 private:
  void Begin(Touches touches) override;
  void Recognize(Touches touches) override;
  void BeginSeries(const InputGesturesTouch& touch);
  void AwaitNextPress(Touches touches);
  void EndPress();
  bool IsOnSpot(const InputGesturesTouch& touch) const;

  static constexpr float MinPressDistancePixels = 10;

  float _maxPressDistancePixels = MinPressDistancePixels;
  int _trackedId = InputGesturesTouch::InvalidId;
  double _beginTime = 0;  ///< of the press or the pause that is going on
  engine::Vector2 _beginPosition{0, 0};
  int _pressCount = 0;
};
