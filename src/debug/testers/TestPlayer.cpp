/*
 * Plays the first two animators on Q and W, and freezes them on E.
 */
#include "debug/testers/TestPlayer.h"

#include "engine/input/Input.h"

void TestPlayer::Update() {
  constexpr std::array Keys{engine::Key::Q, engine::Key::W};
  engine::Input& input = engine::Input::Get();
  for (std::size_t i = 0; i < std::min(Keys.size(), Animators.size()); ++i) {
    engine::Animator& animator = *Animators[i].AnimController;
    if (input[Keys[i]].WentDown) {
      // E leaves the speed at 0, so it is restored before playing. E is checked afterwards and
      // wins if both keys go down together.
      animator.Speed = 1;
      animator.PlayFrom(Animators[i].AnimStateName, 0);
    }
    if (input[engine::Key::E].WentDown) animator.Speed = 0;
  }
}
