/*
 * Gives the listed objects the activity it is told, the opposite of its own object's.
 */
#include "ui/framework/states/InvertObjectActivityBehaviour.h"

using engine::Ref;

void InvertObjectActivityBehaviour::SetOthersActive(bool active) const {
  for (const Ref<engine::SceneObject>& other : InvertObjects) {
    // An entry may be empty, or destroyed before its turn comes.
    if (other && !other->IsDestroyed()) other->SetActive(active);
  }
}
