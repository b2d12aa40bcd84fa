/*
 * Hands a screen change to the registered behaviour, throwing when there is none, and casts the
 * number in the app config to the initial screen.
 */
#include "app/screens/ScreenManager.h"

#include "app/startup/AppConfig.h"

void ScreenManager::ShowScreen(ScreenEnum screen, const ScreenDetails& details) {
  AssertActiveBehaviourExists();
  ActiveBehaviour->ShowScreen(screen, details);
}

ScreenEnum ScreenManager::InitialScreen() const { return static_cast<ScreenEnum>(AppConfig().GetInitialScreen()); }

void ScreenManager::AssertActiveBehaviourExists() const {
  if (!ActiveBehaviour) throw std::runtime_error("Screen Manager Behaviour does not exist");
}
