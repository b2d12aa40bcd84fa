/*
 * Asks the context's input manager about an arrow key for the navigation template, whose header
 * thus needs only a forward declaration of PresentationContext.
 */
#include "ui/framework/tabs/NavigationElementBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/InputManager.h"

bool IsArrowStruckFor(engine::SceneObject& navigation, engine::Key arrow) {
  return VornethBehavior<PresentationContext>::Context()->InputManager->IsStruckFor(navigation, arrow);
}
