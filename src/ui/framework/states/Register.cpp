/*
 * Registers the two components of this folder with the engine together.
 */
#include "ui/framework/states/InvertObjectActivityBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"

void RegisterUiFrameworkStates() { engine::RegisterComponents<InvertObjectActivityBehaviour, StateMachineComponent>(); }
