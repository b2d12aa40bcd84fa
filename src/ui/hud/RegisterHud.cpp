/*
 * Registers what the heads-up display is built from: first its own component types in groups, then
 * the trip, job and container panels through their own functions, and last two screen panel
 * events. It only passes types on and keeps no state.
 */
#include "ui/hud/RegisterHud.h"

#include "ui/framework/badges/NotificationBehaviour.h"
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/hud/buttons/CityShopButtonBehaviour.h"
#include "ui/hud/buttons/DemographicSurveyButtonBehaviour.h"
#include "ui/hud/buttons/FixedButtonBehaviour.h"
#include "ui/hud/buttons/MessageBoardButtonBehaviour.h"
#include "ui/hud/buttons/QuestLogButtonPanelBehavior.h"
#include "ui/hud/buttons/SpecialOfferButtonBehaviour.h"
#include "ui/hud/column/AchievementButtonBehaviour.h"
#include "ui/hud/column/CompetitionButtonBehaviour.h"
#include "ui/hud/column/EventButtonBehaviour.h"
#include "ui/hud/column/HudButtonsBehaviour.h"
#include "ui/hud/column/HudScrollPanelBehaviour.h"
#include "ui/hud/column/PrestigeButtonBehaviour.h"
#include "ui/hud/containers/RegisterContainerPanels.h"
#include "ui/hud/fleet/TrainFleetPanelBehaviour.h"
#include "ui/hud/fleet/TrainFleetPanelInstance2019Behaviour.h"
#include "ui/hud/fleet/TrainFleetPanelUiInstanceBehaviour.h"
#include "ui/hud/jobs/RegisterJobPanels.h"
#include "ui/hud/player/CurrencyPanelBehaviour.h"
#include "ui/hud/player/LevelPanelBehaviour.h"
#include "ui/hud/player/LocationNameBehaviour.h"
#include "ui/hud/player/PopulationPanels.h"
#include "ui/hud/player/SpecialArticleIndicatorBehaviour.h"
#include "ui/hud/trips/RegisterTripPanels.h"

void RegisterHud() {
  // PanelBehaviourBase is also registered by RegisterUiHud, so a rename has to reach both. The
  // rest of this group shows the player's standing: currencies, level, location and population.
  engine::RegisterComponents<PanelBehaviourBase, GoldPanelBehaviour, GemsPanelBehaviour,
                             SpecialArticleIndicatorBehaviour, LevelPanelBehaviour, LocationNameBehaviour,
                             PopulationPanelBehaviour, PopulationPanelCityLoopBehaviour, PopulationPanelSwitcher>();
  // The train fleet panel comes as three separate types, each needing its own entry.
  engine::RegisterComponents<TrainFleetPanelBehaviour, TrainFleetPanelInstance2019Behaviour,
                             TrainFleetPanelUiInstanceBehaviour>();
  // The scroll panel and the button column, together with the buttons for prestige, events,
  // competitions and achievements.
  engine::RegisterComponents<HudScrollPanelBehaviour, HudButtonsBehaviour, PrestigeButtonBehaviour,
                             EventButtonBehaviour, CompetitionButtonBehaviour, AchievementButtonBehaviour>();
  // The first seven types have no header of their own name among the includes above.
  engine::RegisterComponents<SettingsButtonBehaviour, DepotButtonBehaviour, JobListButtonBehaviour,
                             WarehouseButtonBehaviour, LocalMapButtonPanelBehaviour, ShopButtonPanelBehaviour,
                             BackToStationButtonBehaviour, CityShopButtonBehaviour>();
  engine::RegisterComponents<MessageBoardButtonBehaviour, QuestLogButtonPanelBehavior, SpecialOfferButtonBehaviour,
                             DemographicSurveyButtonBehaviour>();
  // These three keep their lists elsewhere; a new trip, job or container panel belongs there and
  // not in the groups above.
  RegisterTripPanels();
  RegisterJobPanels();
  RegisterContainerPanels();
  // These are event types and go to EventCatalogue, not to the component registry: one for a
  // changed button state, one for a changed panel state.
  EventCatalogue::Register<ScreenPanelEvents::OnHudButtonStateChanged, ScreenPanelEvents::OnHudPanelStateChanged>();
}
