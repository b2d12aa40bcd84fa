/*
 * Gathers the fingers still down each frame and passes them to the gestures in the order they were
 * added.
 */
#include "ui/framework/gestures/InputGestures.h"

#include "engine/input/Input.h"

namespace {
constexpr int MouseId = -2;
}

void InputGestures::Update() {
  CollectTouches();
  if (!_touches.empty() || _processTouches) {
    // By index, so that a gesture added from within a handler does not invalidate the loop.
    for (std::size_t i = 0; i < _gestures.size(); ++i) _gestures[i]->ProcessTouches(_touches);
  }
  _processTouches = !_touches.empty();
}

void InputGestures::CollectTouches() {
  engine::Input& input = engine::Input::Get();
  _touches.clear();
  for (const engine::Touch& touch : input.Touches) {
    if (touch.Phase == engine::TouchPhase::Ended || touch.Phase == engine::TouchPhase::Canceled) continue;
    _touches.push_back({touch.Id, touch.Position});
  }
  // Ended touches also count here, so the mouse stays out of the frame in which a finger lifts.
  if (input.Touches.empty() && input[engine::MouseButton::Left].IsDown)
    _touches.push_back({MouseId, input.MousePosition});
}
