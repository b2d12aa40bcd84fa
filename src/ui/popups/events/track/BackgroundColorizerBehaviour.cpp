/*
 * Gives each graphic in Colorables the presentation's background colour; an empty list changes
 * nothing.
 */
#include "ui/popups/events/track/BackgroundColorizerBehaviour.h"

#include "model/definitions/PresentationDefinition.h"

void BackgroundColorizerBehaviour::Init(const PresentationDefinition& presentation) const {
  for (const engine::Ref<engine::Graphic>& graphic : Colorables) graphic->Color = presentation.BackgroundColor();
}
