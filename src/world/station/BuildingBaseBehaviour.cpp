/*
 * Turns a pointer click into a building's action, after checking that the world can be selected
 * and the building allows it.
 */
#include "world/station/BuildingBaseBehaviour.h"

#include "app/screens/InputManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/player/PlayerModel.h"

void BuildingBaseBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  if (Context()->InputManager->IsWorldObjectSelectable(pointer)) OnBuildingClick();
}

void BuildingBaseBehaviour::OnBuildingClick() {
  // The building's own action runs only if the call to _onClickAction yields false.
  if (IsInteractionPossible() && !_onClickAction()) BuildingClickAction();
}

bool BuildingBaseBehaviour::HasReachedFeature(std::int32_t featureId) {
  const auto feature = Context()->Definitions().Find<GameFeatureDefinition>(featureId);
  // The required level itself counts: level 10 reaches a feature of PlayerLevel 10. An unknown
  // feature is never reached.
  return feature && Context()->GetModel<IPlayerModel>()->Level() >= feature->PlayerLevel;
}
