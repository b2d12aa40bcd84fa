/*
 * Registers the three picture components of this folder with the engine in one call.
 */
#include "ui/framework/pictures/BackgroundImageBehaviour.h"
#include "ui/framework/pictures/ColorizerBehaviour.h"
#include "ui/framework/pictures/SimpleGraphic.h"

void RegisterUiFrameworkPictures() {
  engine::RegisterComponents<BackgroundImageBehaviour, ColorizerBehaviour, SimpleGraphic>();
}
