/*
 * Gives each graphic in the list the presentation's background colour; an empty list changes
 * nothing.
 */
#include "ui/framework/pictures/ColorizerBehaviour.h"

#include "model/definitions/PresentationDefinition.h"

void ColorizerBehaviour::Init(const PresentationDefinition& presentation) const {
  for (const engine::Ref<engine::Graphic>& graphic : Colorables) graphic->Color = presentation.BackgroundColor();
}
