#pragma once
#include "engine/core/Listeners.h"

namespace engine {

/// What happens to the game as a program.
struct WindowNotices {
  static WindowNotices& Get();

  bool HasFocus = true;
  bool IsPaused = false;
  /// The player turns to another program, or back.
  Listeners<bool> FocusChanged;
  /// The window is put away, or shown again.
  Listeners<bool> PauseChanged;
  /// The player closes the game.
  Listeners<> Quitting;
};

}  // namespace engine
