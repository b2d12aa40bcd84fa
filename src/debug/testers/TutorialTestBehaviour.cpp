/*
 * Opens a popup by key and offers methods to call by name, which flip objects, log the call stack
 * and set or clear the interaction filter.
 */
#include "debug/testers/TutorialTestBehaviour.h"

#include <boost/stacktrace.hpp>

#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "engine/input/Input.h"

void TutorialTestBehaviour::Update() {
  engine::Input& input = engine::Input::Get();
  // Only the moment Q goes down counts, so holding both keys does not open the popup again and
  // again.
  if (input[engine::Key::Q].WentDown && input[engine::Key::LeftShift].IsDown) OpenPopup();
}

void TutorialTestBehaviour::OpenPopup() { Context()->PopupManager->Open(Popup.PopupType.ToText()); }

void TutorialTestBehaviour::TestMethod() {
  for (const ReferencableGameObject& reference : TestObjects) {
    // References that lead to no object are passed over.
    if (const auto object = reference.Value()) object->SetActive(!object->IsActiveSelf());
  }
}

void TutorialTestBehaviour::LogSomething() {
  Log::Debug(boost::stacktrace::to_string(boost::stacktrace::stacktrace()));
}

// A reference without an object passes null, which is the same call as ClearInteractionMask.
void TutorialTestBehaviour::SetInteractionMask() { Context()->InputManager->FilterInteraction(TestObject.Value()); }

void TutorialTestBehaviour::ClearInteractionMask() { Context()->InputManager->FilterInteraction(nullptr); }
