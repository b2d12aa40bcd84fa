/*
 * Registers the fleet panel and its two row behaviours with the engine as components, all in one
 * call.
 */
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/fleet/TrainFleetPanelBehaviour.h"
#include "ui/hud/fleet/TrainFleetPanelInstance2019Behaviour.h"
#include "ui/hud/fleet/TrainFleetPanelUiInstanceBehaviour.h"

void RegisterUiHudFleet() {
  engine::RegisterComponents<TrainFleetPanelBehaviour, TrainFleetPanelInstance2019Behaviour,
                             TrainFleetPanelUiInstanceBehaviour>();
}
