/*
 * Alternates between a press, while _trackedId names a finger, and a pause, while it is InvalidId,
 * until enough presses have been counted. Recognize picks the step for each frame from that id.
 */
#include "ui/framework/gestures/PressGesture.h"

#include "engine/frame/Time.h"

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
    AwaitNextPress(touches);
  } else if (const InputGesturesTouch* touch = FindTouchById(touches, _trackedId)) {
    if (!IsOnSpot(*touch)) _state = State::Failed;
  } else {
    EndPress();
  }
}

void PressGesture::AwaitNextPress(Touches touches) {
  const bool isLate = engine::Time::Now() - _beginTime > MaxPauseTime;
  // With no finger or with several, the pause simply goes on until it is too long.
  if (touches.size() != 1) {
    if (isLate) _state = State::Failed;
  } else if (isLate) {
    // A late finger opens a new series wherever it lands, instead of failing the old one.
    BeginSeries(touches[0]);
  } else if (IsOnSpot(touches[0])) {
    // _beginPosition stays that of the first press, so a series cannot creep across the screen tap
    // by tap.
    _trackedId = touches[0].Id;
    _beginTime = engine::Time::Now();
  } else {
    _state = State::Failed;
  }
}

void PressGesture::EndPress() {
  // Checked on release only, so a long hold fails when the finger leaves. The limits themselves
  // are still accepted.
  const double duration = engine::Time::Now() - _beginTime;
  if (duration < MinPressTime || duration > MaxPressTime) {
    _state = State::Failed;
    return;
  }
  _trackedId = InputGesturesTouch::InvalidId;
  _beginTime = engine::Time::Now();
  // With RequiredPressCount at 2, the first release counts 1 and leaves the pause running; the
  // second one recognises.
  if (++_pressCount < RequiredPressCount) return;
  _state = State::Recognized;
  GestureRecognizedEvent.Call(*this);
}

bool PressGesture::IsOnSpot(const InputGesturesTouch& touch) const {
  return glm::distance(_beginPosition, touch.Position) <= _maxPressDistancePixels;
}
