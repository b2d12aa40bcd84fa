#include "world/station/BuildingBaseBehaviour.h"

#include "app/managers/InputManager.h"

void BuildingBaseBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  if (Context()->InputManager->IsWorldObjectSelectable(pointer)) OnBuildingClick();
}

void BuildingBaseBehaviour::OnBuildingClick() {
  if (IsInteractionPossible() && !_onClickAction()) BuildingClickAction();
}
