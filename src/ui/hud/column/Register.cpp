/*
 * Makes the components of the HUD column known to the engine and two screen panel events known to
 * the event catalogue, all in one call. Types are passed as template arguments, so a new component
 * needs its header here and its name in the list.
 */
#include "framework/events/IEvent.h"
#include "ui/framework/badges/NotificationBehaviour.h"
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/hud/column/AchievementButtonBehaviour.h"
#include "ui/hud/column/CompetitionButtonBehaviour.h"
#include "ui/hud/column/EventButtonBehaviour.h"
#include "ui/hud/column/HudButtonBehaviour.h"
#include "ui/hud/column/HudButtonsBehaviour.h"
#include "ui/hud/column/HudScrollPanelBehaviour.h"
#include "ui/hud/column/PrestigeButtonBehaviour.h"

void RegisterUiHudColumn() {
  engine::RegisterComponents<AchievementButtonBehaviour, CompetitionButtonBehaviour, EventButtonBehaviour,
                             HudButtonsBehaviour, HudScrollPanelBehaviour, PrestigeButtonBehaviour>();
  EventCatalogue::Register<ScreenPanelEvents::OnHudButtonStateChanged, ScreenPanelEvents::OnHudPanelStateChanged>();
}
