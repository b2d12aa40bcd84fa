#include "utils/layout/LayoutElements.h"

void RegisterUtilsLayout() {
  engine::RegisterComponents<DefaultLayoutElementAnimator, LayoutAnimatorInteractionBehaviour,
                             LayoutAnimatorVisualElementBehaviour>();
}
