/*
 * Registers the behaviour for the chat rooms as an engine component.
 */
#include "app/cloud/CloudServicesManagerBehaviour.h"

void RegisterAppCloud() { engine::RegisterComponents<CloudServicesManagerBehaviour>(); }
