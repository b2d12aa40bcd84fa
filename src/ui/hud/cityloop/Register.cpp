/*
 * Makes the city loop's panels and elements known to the engine as components, in a single call.
 */
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/cityloop/BuildingInfoPanelBehaviour.h"
#include "ui/hud/cityloop/BuildingNavigationElementBehaviour.h"
#include "ui/hud/cityloop/BuildingPlacementPanelBehaviour.h"
#include "ui/hud/cityloop/BuildingUpgradePanelBehaviour.h"
#include "ui/hud/cityloop/CityBuildingUpgradeRequirementElementBehaviour.h"
#include "ui/hud/cityloop/CityLoopBuildingPanelBehaviour.h"

// BuildingSubPanel is not in the list: it is a shared base, and the panels built on it are
// registered themselves.
void RegisterUiHudCityloop() {
  engine::RegisterComponents<BuildingInfoPanelBehaviour, BuildingNavigationElementBehaviour,
                             BuildingPlacementPanelBehaviour, BuildingUpgradePanelBehaviour,
                             CityBuildingUpgradeRequirementElementBehaviour, CityLoopBuildingPanelBehaviour>();
}
