/*
 * Registers the two conditional components and the game feature one with the engine in a single
 * call.
 */
#include "ui/framework/conditions/RegisterConditions.h"

#include "ui/framework/conditions/ActivateGameFeatureBehaviour.h"
#include "ui/framework/conditions/ConditionalBehaviours.h"

void RegisterConditions() {
  engine::RegisterComponents<ConditionalInteractableBehaviour, ConditionalObjectActiveBehaviour,
                             ActivateGameFeatureBehaviour>();
}
