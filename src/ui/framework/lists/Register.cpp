/*
 * Registers the list animator as a component with the engine.
 */
#include "graph/runtime/OstrelController.h"
#include "ui/framework/lists/ListAnimatorBehaviour.h"

void RegisterUiFrameworkLists() { engine::RegisterComponents<ListAnimatorBehaviour>(); }
