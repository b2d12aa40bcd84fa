/*
 * Gives the column's buttons their click binding, visibility switch and timer texts.
 */
#include "ui/hud/column/HudButtonBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/ui/Button.h"
#include "model/values/Availability.h"
#include "utils/text/FormatExtensions.h"

void HudButtonBehaviour::BindClick() {
  // OnClicked is virtual, so the click reaches the derived button's own version.
  Object().GetComponentInChildren<engine::Button>(true)->OnClick.Set(
      engine::Bind<&HudButtonBehaviour::OnClicked>(this));
}

void HudButtonBehaviour::SetShown(engine::SceneObject& object, bool isShown) {
  // Buttons call this on every refresh; without the check each call would send the event.
  if (object.IsActiveSelf() == isShown) return;
  object.SetActive(isShown);
  TriggerEventAsync(ScreenPanelEvents::OnHudButtonStateChanged{});
}

std::string HudButtonBehaviour::TwoLines(const std::string& key, TimeSpan time) {
  return LocalizationProvider::Translate(key) + "\n" + FormatExtensions::FormatTime(time);
}

// For an event from 10:00 to 12:00 that expires at 13:00, 11:30 counts 30 minutes to the end and
// 12:15 counts 45 minutes to the expiry.
std::string HudButtonBehaviour::TimerText(const Availability& availability) {
  const DateTime now = Context()->ServerTime();
  if (!availability.HasStarted(now)) return TwoLines("GUI207", availability.GetTimeUntilStarts(now));
  if (!availability.HasEnded(now)) return TwoLines("GUI208", availability.GetTimeUntilEnds(now));
  return TwoLines("GUI022", availability.GetTimeUntilExpires(now));
}
