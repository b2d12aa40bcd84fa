/*
 * Follows one finger by its id from touch to release, and sets the new state before it reports a
 * recognition or an end, so listeners already see it.
 */
#include "ui/framework/gestures/PanGesture.h"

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
    // _previousPosition still holds the start here, so a drag recognised 12 pixels away shows all
    // 12 as its first step.
    _currentPosition = touch->Position;
    _state = State::RecognizedAndRecognizing;
    GestureRecognizedEvent.Call(*this);
  }
}

void PanGesture::Continue(Touches touches) {
  const InputGesturesTouch* touch = FindOnlyTouch(touches, _trackedId);
  if (touch == nullptr || !IsInputEnabled()) {
    _state = State::Ready;
    GestureCompleteEvent.Call(*this);
    return;
  }
  _previousPosition = std::exchange(_currentPosition, touch->Position);
  GestureDraggingEvent.Call(*this);
}
