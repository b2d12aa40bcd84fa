/*
 * Moves a gesture through its states, calling at most one of Begin, Recognize and Continue for
 * each frame's touches, and converts between pixels and fractions of the longer side.
 */
#include "ui/framework/gestures/AbstractGesture.h"

#include "engine/frame/Screen.h"

namespace {
float LongerSide() { return static_cast<float>(std::max(engine::Screen::Width(), engine::Screen::Height())); }
}  // namespace

void AbstractGesture::ProcessTouches(Touches touches) {
  if (_state == State::Ready) {
    Begin(touches);
  } else if (_state == State::Recognizing) {
    Recognize(touches);
  } else if (_state == State::RecognizedAndRecognizing) {
    Continue(touches);
  }
  // Checked after the step, so a tap recognised by lifting the last finger is ready again in the
  // same frame.
  if (touches.empty() && (_state == State::Recognized || _state == State::Failed)) _state = State::Ready;
}

bool AbstractGesture::TryBegin() {
  _state = IsInputEnabled() ? State::Recognizing : State::Failed;
  return _state == State::Recognizing;
}

const InputGesturesTouch* AbstractGesture::FindTouchById(Touches touches, int id) {
  // The result points into the caller's touches and must not be kept beyond them.
  const auto found = std::ranges::find(touches, id, &InputGesturesTouch::Id);
  return found == touches.end() ? nullptr : &*found;
}

const InputGesturesTouch* AbstractGesture::FindOnlyTouch(Touches touches, int id) {
  return touches.size() == 1 ? FindTouchById(touches, id) : nullptr;
}

// A fraction, not a percentage: 192 pixels on a 1920 by 1080 screen give 0.1.
float AbstractGesture::PixelsToScreenPercents(float pixels) { return pixels / LongerSide(); }
engine::Vector2 AbstractGesture::PixelsToScreenPercents(engine::Vector2 pixels) { return pixels / LongerSide(); }
float AbstractGesture::ScreenPercentsToPixels(float fraction) { return fraction * LongerSide(); }
