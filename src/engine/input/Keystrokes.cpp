/*
 * Counts how often a key struck in this frame, with the repeats of a held key, and lets one reader
 * keep the keyboard's input from the others. The counts grow through Repeat and go back to zero at
 * the frame's end or with Take.
 */
#include "engine/input/Keystrokes.h"

#include <SDL.h>

#include "engine/frame/Engine.h"

namespace engine {

Keystrokes& Keystrokes::Get() { return Engine::Get().Service<Keystrokes>(); }

Keystrokes::Keystrokes() {
  Engine::Get().OnStage(FrameStage::End, [this] { _repeats.fill(0); });
}

void Keystrokes::Repeat(Key key) {
  if (Input::Get()[key].IsDown) ++_repeats[static_cast<std::size_t>(key)];
}

int Keystrokes::Count(Key key) const {
  // A key that went down in this frame and repeated twice counts 3.
  return _repeats[static_cast<std::size_t>(key)] + (Input::Get()[key].WentDown ? 1 : 0);
}

bool Keystrokes::IsCommandDown() {
  Input& input = Input::Get();
  return (input[Key::LeftControl].IsDown || input[Key::RightControl].IsDown) && !input[Key::RightAlt].IsDown;
}

void Keystrokes::DropWord() {
  // Text input is restarted only if a word was being composed.
  if (std::exchange(Composed, {}).empty()) return;
  SDL_StopTextInput();
  SDL_StartTextInput();
}

void Keystrokes::Take() {
  Input& input = Input::Get();
  // IsDown stays, so held keys still read as held.
  for (ButtonState& key : input.Keys) key.WentDown = key.WentUp = false;
  input.Typed.clear();
  _repeats.fill(0);
}

}  // namespace engine
