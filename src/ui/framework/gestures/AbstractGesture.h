#pragma once
#include <functional>
#include <span>

#include "engine/core/Maths.h"

/// A finger that is down, in pixels from the bottom left.
struct InputGesturesTouch {
  static constexpr int InvalidId = -1;

  int Id = InvalidId;
  engine::Vector2 Position{0, 0};
};

/// Recognises one kind of gesture in the touches of each frame. Positions without "Pixels" in their name are fractions
/// of the screen's longer side.
class AbstractGesture {
 public:
  enum class State { Ready, Recognizing, RecognizedAndRecognizing, Recognized, Failed };
  using InputEnabledCheck = std::function<bool()>;
  using Touches = std::span<const InputGesturesTouch>;

  explicit AbstractGesture(InputEnabledCheck check = {}) : _inputEnabledCheckDelegate(std::move(check)) {}
  virtual ~AbstractGesture() = default;

  /// One that has failed or finished rests until every finger is lifted.
  void ProcessTouches(Touches touches);
  bool IsInputEnabled() const { return !_inputEnabledCheckDelegate || _inputEnabledCheckDelegate(); }
  bool IsRecognizedAndRecognizing() const { return _state == State::RecognizedAndRecognizing; }

  static const InputGesturesTouch* FindTouchById(Touches touches, int id);
  static float PixelsToScreenPercents(float pixels);
  static engine::Vector2 PixelsToScreenPercents(engine::Vector2 pixels);
  static float ScreenPercentsToPixels(float fraction);

 protected:
  // One for each state in which there is something to do.
  virtual void Begin(Touches touches) = 0;
  virtual void Recognize(Touches touches) = 0;
  virtual void Continue(Touches) {}

  /// Goes on to Recognizing, or fails when input is not enabled.
  bool TryBegin();
  /// That touch, while it is the only one.
  static const InputGesturesTouch* FindOnlyTouch(Touches touches, int id);

  State _state = State::Ready;

 private:
  InputEnabledCheck _inputEnabledCheckDelegate;
};
