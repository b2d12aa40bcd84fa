/*
 * Changes the screen either at once, under a dissolve, or as an action handed to a transition
 * popup. Both ways end in ShowScreen_Internal, which updates the containers, the active screen and
 * the listeners in that order. A map region that is not loaded yet is requested on either way, but
 * only the transition waits for it.
 */
#include "app/screens/ScreenManagerBehaviour.h"

#include "app/screens/ScreenManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/FramePainter.h"
#include "ui/framework/game/screens/ScreenTransitionPopupBehaviour.h"
#include "ui/framework/game/screens/WelcomePopupBehaviour.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

namespace {
constexpr float SecondsToDissolve = 0.3f;
}  // namespace

void ScreenManagerBehaviour::Start() { Context()->ScreenManager->RegisterBehaviour(*this); }

void ScreenManagerBehaviour::ShowScreen(ScreenEnum screen, const ScreenDetails& details) {
  if (TryEvaluateScreenInitParameters(screen, details)) return;
  // Without a transition to wait behind, a region appears as soon as it is there.
  if (const auto region = MissingRegion(details))
    GetSpecificScreen<LocalMapWorldScreenBehaviour>()->LoadRegion(*region);
  engine::Engine::Get().Service<engine::FramePainter>().Dissolve(SecondsToDissolve);
  ShowScreen_Internal(screen, details);
}

// Empty details and those of another screen fail the cast and give none, so the map is asked only
// for map parameters.
std::optional<std::int32_t> ScreenManagerBehaviour::MissingRegion(const ScreenDetails& details) const {
  const auto* map = dynamic_cast<const LocalMapInitParameters*>(details.get());
  if (map == nullptr || GetSpecificScreen<LocalMapWorldScreenBehaviour>()->IsRegionLoaded(map->Region)) return {};
  return map->Region;
}

bool ScreenManagerBehaviour::TryEvaluateScreenInitParameters(ScreenEnum screen, const ScreenDetails& details) {
  if (!details || details->Transition == ScreenInitParameters::UseTransition::No) return false;
  const auto transition = Context()->PopupManager->Open<ScreenTransitionPopupBehaviour>();
  transition->SetLabelText(LocalizationProvider::Translate(details->TransitionLocaKey));
  // Screen and details are captured by value, as the popup may run the action after this call has
  // returned.
  transition->AddTransitionAction(
      engine::Delegate<>([=, this] { ShowScreen_Internal(screen, details); }).OwnedBy(this));
  if (const auto region = MissingRegion(details)) {
    const auto map = GetSpecificScreen<LocalMapWorldScreenBehaviour>();
    transition->WaitForAsyncOperation(map->LoadRegion(*region), LocalizationProvider::Translate("GUI303"));
    // Added after the action that shows the new screen, so the unloading is queued behind the
    // change.
    transition->AddTransitionAction(engine::Bind<&LocalMapWorldScreenBehaviour::UnloadUnusedRegions>(map.get()));
    transition->SetProgressUpdateFunction(map->GetRegionDownloadProgressFunction(*region));
  }
  // The direct way does not read this flag, so a welcome needs a transition.
  if (details->WelcomeMessage) {
    transition->AddTransitionAction([key = details->TransitionLocaKey] {
      Context()->PopupManager->Open<WelcomePopupBehaviour>()->Init("GUI541", key, true);
    });
  }
  return true;
}

void ScreenManagerBehaviour::ShowScreen_Internal(ScreenEnum screen, const ScreenDetails& details) {
  for (const engine::Ref<ScreensBaseBehaviour>& container : _screenBehaviours) container->ShowScreen(screen, details);
  // Set before the event goes out, so a listener that reads ActiveScreen finds the new screen; the
  // old one travels in the event.
  const ScreenEnum previous = std::exchange(ActiveScreen, screen);
  TriggerEvent(OnScreenChangedEvent{{}, previous, screen});
  // Comes last, so that the action finds the containers and ActiveScreen already changed.
  if (details) details->PostInitAction();
}
