#pragma once
#include <utility>

#include "engine/core/Listeners.h"

namespace engine {

/// What happens to the game as a program.
struct WindowNotices {
  static WindowNotices& Get();

  bool HasFocus = true;
  bool IsPaused = false;
  bool HasQuit = false;
  /// The player turns to another program, or back.
  Listeners<bool> FocusChanged;
  /// The window is put away, or shown again.
  Listeners<bool> PauseChanged;
  /// The player closes the game.
  Listeners<> Quitting;

  /// The program ends after this frame.
  void Quit() {
    if (!std::exchange(HasQuit, true)) Quitting.Call();
  }
};

}  // namespace engine
