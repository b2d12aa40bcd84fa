#include "app/startup/RegisterApp.h"

#include "app/managers/RegisterServices.h"
#include "app/screens/RegisterScreens.h"
#include "app/startup/AppConfig.h"
#include "app/startup/AppInitializer.h"
#include "app/startup/AutomaticGameReloader.h"
#include "app/startup/GameApplication.h"
#include "app/startup/Preloader.h"
#include "app/startup/RestartGameBehaviour.h"
#include "engine/ui/Slider.h"
#include "graph/nodes/NodeLibrary.h"
#include "model/core/ModelEvents.h"
#include "ui/competition/RegisterCompetitionPopup.h"
#include "ui/framework/animation/RegisterAnimationHelpers.h"
#include "ui/framework/buttons/RegisterButtons.h"
#include "ui/framework/game/badges/RegisterBadges.h"
#include "ui/framework/game/conditions/RegisterConditions.h"
#include "ui/framework/game/dialogs/RegisterDialogs.h"
#include "ui/framework/game/info/RegisterInfoWindows.h"
#include "ui/framework/game/markers/RegisterMarkers.h"
#include "ui/framework/game/milestones/RegisterRewardProgress.h"
#include "ui/framework/game/rewards/RegisterRewardDisplays.h"
#include "ui/framework/game/screens/RegisterUiScreens.h"
#include "ui/framework/game/settings/RegisterSettings.h"
#include "ui/framework/game/story/RegisterStories.h"
#include "ui/framework/graphs/RegisterUxLibrary.h"
#include "ui/framework/lists/RegisterLists.h"
#include "ui/framework/popups/RegisterPopups.h"
#include "ui/framework/tabs/RegisterRegionTabs.h"
#include "ui/framework/widgets/RegisterWidgets.h"
#include "ui/hud/RegisterHud.h"
#include "ui/hud/articles/RegisterArticleFlights.h"
#include "ui/hud/city/RegisterCityPanels.h"
#include "ui/popups/city/RegisterCityPopups.h"
#include "ui/popups/containers/RegisterContainers.h"
#include "ui/popups/depot/RegisterDepot.h"
#include "ui/popups/dispatch/RegisterDispatch.h"
#include "ui/popups/events/RegisterEventPopups.h"
#include "ui/popups/harbour/RegisterShipPopup.h"
#include "ui/popups/production/RegisterProduction.h"
#include "ui/popups/profile/RegisterProfile.h"
#include "ui/popups/quests/RegisterQuests.h"
#include "ui/questionnaires/RegisterQuestionnaires.h"
#include "ui/rewards/RegisterRewardPopups.h"
#include "ui/shop/RegisterScrollingShop.h"
#include "ui/shop/offers/RegisterOfferPopups.h"
#include "ui/shop2019/RegisterShop2019.h"
#include "ui/social/RegisterSocial.h"
#include "ui/tutorial/RegisterTutorial.h"
#include "utils/scene/RegisterSceneUtils.h"
#include "world/animation/RegisterWorldAnimations.h"
#include "world/camera/RegisterCameras.h"
#include "world/effects/RegisterWorldEffects.h"
#include "world/localmap/RegisterLocalMap.h"
#include "world/painter/RegisterInstancePainter.h"
#include "world/rails/RegisterRails.h"
#include "world/ships/RegisterShips.h"
#include "world/spawners/RegisterSpawners.h"
#include "world/station/RegisterStation.h"
#include "world/trains/RegisterTrains.h"
#include "world/trees/RegisterTrees.h"
#include "world/turntable/RegisterTurntable.h"
#include "world/whistles/RegisterWhistles.h"

void RegisterApp() {
  RegisterModelEvents();
  RegisterServices();
  RegisterStation();
  RegisterCityPanels();
  RegisterCityPopups();
  RegisterProduction();
  RegisterShipPopup();
  Ostrel::RegisterGraphEngine();
  RegisterWorldAnimations();
  RegisterLocalMap();
  RegisterPopups();
  RegisterButtons();
  RegisterDialogs();
  RegisterOfferPopups();
  RegisterShop2019();
  RegisterInfoWindows();
  RegisterSettings();
  RegisterStories();
  RegisterQuests();
  RegisterCompetitionPopup();
  RegisterProfile();
  RegisterSocial();
  RegisterUiScreens();
  RegisterSceneUtils();
  RegisterAnimationHelpers();
  RegisterLists();
  RegisterWidgets();
  RegisterBadges();
  RegisterConditions();
  RegisterRewardDisplays();
  RegisterRewardPopups();
  RegisterQuestionnaires();
  RegisterTutorial();
  RegisterRegionTabs();
  RegisterArticleFlights();
  RegisterTurntable();
  RegisterContainers();
  RegisterDepot();
  RegisterRails();
  RegisterTrains();
  RegisterShips();
  RegisterSpawners();
  RegisterWhistles();
  RegisterWorldEffects();
  RegisterTrees();
  RegisterInstancePainter();
  RegisterCameras();
  RegisterScreens();
  RegisterMarkers();
  RegisterDispatch();
  RegisterEventPopups();
  RegisterScrollingShop();
  RegisterUxLibrary();
  RegisterHud();
  RegisterRewardProgress();
  engine::RegisterComponents<AppInitializer, ApplicationContextComponent, Preloader, RestartGameBehaviour,
                             AutomaticGameReloader>();
  engine::RegisterAssets<RuntimeDataAsset, GameRuntimeData, EnvironmentDefinition, EnvironmentManagerDefinition>();
}
