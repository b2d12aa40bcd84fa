#include "app/screens/ScreenManagerBehaviour.h"

#include "app/managers/ScreenManager.h"

void ScreenManagerBehaviour::Start() { Context()->ScreenManager->RegisterBehaviour(*this); }

void ScreenManagerBehaviour::ShowScreen(ScreenEnum screen, const ScreenDetails& details) {
  if (!TryEvaluateScreenInitParameters(screen, details)) ShowScreen_Internal(screen, details);
}

bool ScreenManagerBehaviour::TryEvaluateScreenInitParameters(ScreenEnum, const ScreenDetails& details) {
  if (!details || details->Transition == ScreenInitParameters::UseTransition::No) return false;
  // AWAITS(ScreenTransitionPopupBehaviour): cover the change, load the region, welcome the player (lane map does it).
  return false;
}

void ScreenManagerBehaviour::ShowScreen_Internal(ScreenEnum screen, const ScreenDetails& details) {
  for (const engine::Ref<ScreensBaseBehaviour>& container : _screenBehaviours) container->ShowScreen(screen, details);
  const ScreenEnum previous = std::exchange(ActiveScreen, screen);
  TriggerEvent(OnScreenChangedEvent{{}, previous, screen});
  if (details) details->PostInitAction();
}
