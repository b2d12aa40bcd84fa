/*
 * Makes the basic button components and their stylesheet known to the engine. The stylesheet is an
 * asset that buttons refer to and not a component, so it takes the other registration call.
 */
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/buttons/DisabledButtonCallback.h"
#include "ui/framework/buttons/InvertedToggleEvent.h"
#include "ui/framework/buttons/MixedTransitionButton.h"
#include "ui/framework/buttons/NumberInputBehaviour.h"
#include "ui/framework/buttons/OpenPopupButtonBehaviour.h"
#include "ui/framework/buttons/OpenURLButtonBehaviour.h"
#include "ui/framework/buttons/Stylesheet.h"

void RegisterUiFrameworkButtons() {
  engine::RegisterComponents<ButtonBehaviour, DisabledButtonCallback, InvertedToggleEvent, MixedTransitionButton,
                             NumberInputBehaviour, OpenPopupButtonBehaviour, OpenURLButtonBehaviour>();
  engine::RegisterAssets<Stylesheet>();
}
