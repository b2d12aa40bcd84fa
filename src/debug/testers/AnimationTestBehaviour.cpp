/*
 * Checks the key in each Update and looks up the animator only on a press.
 */
#include "debug/testers/AnimationTestBehaviour.h"

#include "engine/input/Input.h"

void AnimationTestBehaviour::Update() {
  if (engine::Input::Get()[engine::Key::Space].WentDown) GetComponent<engine::Animator>()->SetTrigger("Test_ON");
}
