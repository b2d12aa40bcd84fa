/*
 * Subscribes to the toggle at Start and passes each switch on negated.
 */
#include "ui/framework/buttons/InvertedToggleEvent.h"

#include "engine/ui/Toggle.h"

void InvertedToggleEvent::Start() {
  GetComponent<engine::Toggle>()->OnValueChanged.Add(engine::Bind<&InvertedToggleEvent::OnSwitched>(this));
}
