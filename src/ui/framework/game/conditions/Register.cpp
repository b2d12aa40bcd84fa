/*
 * Registers the four condition components of this folder with the engine, CityLoopOnlyBehaviour
 * among them.
 */
#include "ui/framework/game/conditions/ActivateGameFeatureBehaviour.h"
#include "ui/framework/game/conditions/ConditionalBehaviours.h"

void RegisterUiFrameworkGameConditions() {
  engine::RegisterComponents<ActivateGameFeatureBehaviour, CityLoopOnlyBehaviour, ConditionalInteractableBehaviour,
                             ConditionalObjectActiveBehaviour>();
}
