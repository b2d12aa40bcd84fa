#include "ui/hud/RegisterHud.h"

#include "ui/framework/badges/NotificationBehaviour.h"
#include "ui/framework/lists/LayoutSizeFitter.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/hud/buttons/FixedButtons.h"
#include "ui/hud/buttons/HudColumn.h"
#include "ui/hud/buttons/OccasionalButtons.h"
#include "ui/hud/fleet/TrainFleetPanelBehaviour.h"
#include "ui/hud/fleet/TrainFleetPanelInstance2019Behaviour.h"
#include "ui/hud/player/ArticleCounters.h"
#include "ui/hud/player/LevelPanelBehaviour.h"
#include "ui/hud/player/LocationNameBehaviour.h"
#include "ui/hud/player/PopulationPanels.h"

void RegisterHud() {
  engine::RegisterComponents<PanelBehaviourBase, GoldPanelBehaviour, GemsPanelBehaviour,
                             SpecialArticleIndicatorBehaviour, LevelPanelBehaviour, LocationNameBehaviour,
                             PopulationPanelBehaviour, PopulationPanelCityLoopBehaviour, PopulationPanelSwitcher>();
  engine::RegisterComponents<TrainFleetPanelBehaviour, TrainFleetPanelInstance2019Behaviour>();
  engine::RegisterComponents<HudScrollPanelBehaviour, HudButtonsBehaviour, PrestigeButtonBehaviour,
                             EventButtonBehaviour, CompetitionButtonBehaviour, AchievementButtonBehaviour>();
  engine::RegisterComponents<SettingsButtonBehaviour, DepotButtonBehaviour, JobListButtonBehaviour,
                             WarehouseButtonBehaviour, LocalMapButtonPanelBehaviour, ShopButtonPanelBehaviour,
                             BackToStationButtonBehaviour, CityShopButtonBehaviour>();
  engine::RegisterComponents<MessageBoardButtonBehaviour, QuestLogButtonPanelBehavior, SpecialOfferButtonBehaviour,
                             DemographicSurveyButtonBehaviour>();
  EventCatalogue::Register<ScreenPanelEvents::OnHudButtonStateChanged>();
}
