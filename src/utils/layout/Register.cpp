/*
 * Makes the layout components known to the engine in a single call.
 */
#include "utils/layout/FlowLayoutGroup.h"
#include "utils/layout/LayoutElements.h"

void RegisterUtilsLayout() {
  engine::RegisterComponents<DefaultLayoutElementAnimator, FlowLayoutGroup, LayoutAnimatorInteractionBehaviour,
                             LayoutAnimatorVisualElementBehaviour>();
}
