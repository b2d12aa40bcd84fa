/*
 * Registers CityBuildingPanelBehaviour, and no other component, with the engine when
 * RegisterUiHudCity is called.
 */
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/city/CityBuildingPanelBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"

void RegisterUiHudCity() { engine::RegisterComponents<CityBuildingPanelBehaviour>(); }
