#pragma once
#include <array>

#include "engine/input/Input.h"

namespace engine {

/// What the window and those who write with the keyboard need to know of it beyond Input.
class Keystrokes {
 public:
  static Keystrokes& Get();
  Keystrokes();

  /// Of a key that is held.
  void Repeat(Key key);
  /// In this frame, with those of a held key.
  int Count(Key key) const;
  /// The right Alt key writes letters, on some systems together with Control.
  static bool IsCommandDown();
  /// By an input method, for a word that it has not typed yet.
  std::string Composed;
  /// Nobody waits for that word any more: the next one begins anew.
  void DropWord();

  /// Whoever has the keyboard calls this after reading it: nobody else hears of what was struck in this frame.
  void Take();

 private:
  std::array<int, static_cast<std::size_t>(Key::Count)> _repeats{};
};

}  // namespace engine
