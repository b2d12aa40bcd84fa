#include "ui/framework/tabs/NavigationElementBehaviour.h"

#include "app/managers/InputManager.h"
#include "app/presentation/PresentationContext.h"

bool IsArrowStruckFor(engine::SceneObject& navigation, engine::Key arrow) {
  return VornethBehavior<PresentationContext>::Context()->InputManager->IsStruckFor(navigation, arrow);
}
