/*
 * Registers the building panel components of both cities with the engine in a single call.
 */
#include "ui/hud/city/RegisterCityPanels.h"

#include "engine/ui/Slider.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/city/CityBuildingPanelBehaviour.h"
#include "ui/hud/cityloop/BuildingInfoPanelBehaviour.h"
#include "ui/hud/cityloop/BuildingNavigationElementBehaviour.h"
#include "ui/hud/cityloop/BuildingPlacementPanelBehaviour.h"
#include "ui/hud/cityloop/BuildingUpgradePanelBehaviour.h"
#include "ui/hud/cityloop/CityBuildingUpgradeRequirementElementBehaviour.h"
#include "ui/hud/cityloop/CityLoopBuildingPanelBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"

void RegisterCityPanels() {
  // The city loop's sub-panels, navigation element and requirement rows are components of their
  // own, so each is named here beside the panel. Their shared base BuildingSubPanel is not listed.
  engine::RegisterComponents<CityBuildingPanelBehaviour, CityLoopBuildingPanelBehaviour, BuildingInfoPanelBehaviour,
                             BuildingUpgradePanelBehaviour, BuildingPlacementPanelBehaviour,
                             BuildingNavigationElementBehaviour, CityBuildingUpgradeRequirementElementBehaviour>();
}
