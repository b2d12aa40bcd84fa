#include "ui/framework/lists/RegisterLists.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/lists/LayoutSizeFitter.h"
#include "ui/framework/lists/ListAnimatorBehaviour.h"
#include "ui/framework/lists/SnapScrolls.h"
#include "utils/layout/LayoutElements.h"

void RegisterLists() {
  engine::RegisterComponents<SimpleLayoutSizeFitter, FlowLayoutSizeFitter, GridLayoutSizeFitter,
                             LayoutGroupOptimizer>();
  engine::RegisterComponents<LayoutAnimatorInteractionBehaviour, LayoutAnimatorVisualElementBehaviour,
                             DefaultLayoutElementAnimator, ListAnimatorBehaviour>();
  engine::RegisterComponents<RouletteInfiniteScrollBehaviour, SnapScrollHorizontalBehaviour, SnapToScroll>();
}
