/*
 * Hands the input components to the engine in one type list, among them the filter exemption,
 * which shares a header with the input module.
 */
#include "ui/framework/input/DragHandlerDelegatorBehaviour.h"
#include "ui/framework/input/DraggableUIElementBehaviour.h"
#include "ui/framework/input/DropAreaBehaviour.h"
#include "ui/framework/input/GameStandaloneInputModule.h"
#include "ui/framework/input/IgnoreInteraction.h"

void RegisterUiFrameworkInput() {
  engine::RegisterComponents<DragHandlerDelegatorBehaviour, DraggableUIElementBehaviour, DropAreaBehaviour,
                             GameStandaloneInputModule, IgnoreInteraction, InteractionFilterExemption>();
}
