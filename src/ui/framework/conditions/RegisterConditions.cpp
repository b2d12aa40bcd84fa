#include "ui/framework/conditions/RegisterConditions.h"

#include "ui/framework/conditions/Conditions.h"

void RegisterConditions() {
  engine::RegisterComponents<ConditionalInteractableBehaviour, ConditionalObjectActiveBehaviour,
                             ActivateGameFeatureBehaviour>();
}
