#pragma once
#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

struct Touch {
  int Id = 0;
  TouchPhase Phase = TouchPhase::Began;
  Vector2 Position{0, 0};
};

enum class MouseButton { Left, Right, Middle };

// clang-format off
enum class Key {
  None, Escape, Enter, Space, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
  LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt,
  A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
  Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
  F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
  Count
};
// clang-format on

/// A mouse button or a key. It can go down and up within one frame.
struct ButtonState {
  bool IsDown = false;
  bool WentDown = false;  ///< in this frame
  bool WentUp = false;

  void Press();
  void Release();
};

/// What the player's hands do, in pixels from the bottom left of the screen. The window fills it before the Input
/// stage, tests fill it between frames; what belongs to one frame is cleared at its end.
struct Input {
  static Input& Get();

  std::vector<Touch> Touches;
  int MouseTouch = -1;  ///< the finger that also moves the mouse: the one that came down alone
  Vector2 MousePosition{0, 0};
  Vector2 MouseDelta{0, 0};
  Vector2 Scroll{0, 0};  ///< of the wheel, in steps; forward is up
  bool HasMouse = true;
  std::array<ButtonState, 3> MouseButtons;
  std::array<ButtonState, static_cast<std::size_t>(Key::Count)> Keys;
  std::string Typed;  ///< UTF-8
  /// Which way is down for the device, of length 1.
  Vector3 Gravity{0, 0, -1};

  ButtonState& operator[](MouseButton button) { return MouseButtons[static_cast<std::size_t>(button)]; }
  ButtonState& operator[](Key key) { return Keys[static_cast<std::size_t>(key)]; }

  void MoveMouse(Vector2 position);
  /// Begins a touch, or moves one that is down.
  void MoveTouch(int id, Vector2 position);
  void EndTouch(int id, bool isCanceled = false);
  void EndFrame();

  /// "Horizontal" and "Vertical" of the arrow keys, from -1 to 1; "Mouse X", "Mouse Y", "Mouse ScrollWheel".
  float GetAxis(std::string_view name) const;
  /// "Submit" and "Cancel", and the keys of an axis.
  bool WentDown(std::string_view button) const;
};

}  // namespace engine
