/*
 * Registers three condition components with the engine; CityLoopOnlyBehaviour is not in this list.
 */
#include "ui/framework/game/conditions/RegisterConditions.h"

#include "ui/framework/game/conditions/ActivateGameFeatureBehaviour.h"
#include "ui/framework/game/conditions/ConditionalBehaviours.h"

void RegisterConditions() {
  engine::RegisterComponents<ConditionalInteractableBehaviour, ConditionalObjectActiveBehaviour,
                             ActivateGameFeatureBehaviour>();
}
