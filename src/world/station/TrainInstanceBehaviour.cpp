#include "world/station/TrainInstanceBehaviour.h"

#include "app/screens/InputManager.h"

// The ground that is dragged takes the train along under the finger: that is no tap.
void TrainInstanceBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  if (Context()->InputManager->IsWorldObjectSelectable(pointer)) _callOnClick();
}
