/*
 * Switches between the screens found below this object. Start registers with the screen manager,
 * collects the screens and shows the initial one; ShowScreen then looks up its target in that
 * list.
 */
#include "app/screens/ScreensBaseBehaviour.h"

#include "app/screens/ScreenManager.h"

void ScreensBaseBehaviour::Start() {
  Context()->ScreenManager->RegisterBehaviourAdditive(*this);
  screens = Object().GetComponentsInChildren<ScreenBaseBehaviour>(true);
  ShowScreen(Context()->ScreenManager->InitialScreen(), {});
}

void ScreensBaseBehaviour::ShowScreen(ScreenEnum screen, const ScreenDetails& details) {
  // The lookup comes first: if it throws, no screen has been switched off yet.
  ScreenBaseBehaviour& shown = GetFirstScreenByEnum(screen);
  DisableAllExcept(shown);
  shown.Show(details);
}

ScreenBaseBehaviour& ScreensBaseBehaviour::GetFirstScreenByEnum(ScreenEnum screen) const {
  for (const engine::Ref<ScreenBaseBehaviour>& candidate : screens) {
    if (candidate->ScreenType == screen) return *candidate;
  }
  throw std::runtime_error(Describe() + " has no screen " + boost::describe::enum_to_string(screen, "?"));
}

void ScreensBaseBehaviour::DisableAllExcept(const ScreenBaseBehaviour& value) {
  for (const engine::Ref<ScreenBaseBehaviour>& screen : screens) screen->SetActive(screen == &value);
}
