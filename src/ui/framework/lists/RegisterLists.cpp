/*
 * Registers the component types of the lists with the engine in three groups: the size fitters
 * with the layout group optimizer, the parts of the layout animator with the list animator, and
 * the scrolls that snap or spin.
 */
#include "ui/framework/lists/RegisterLists.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/framework/lists/ListAnimatorBehaviour.h"
#include "ui/framework/lists/snap/RouletteInfiniteScrollBehaviour.h"
#include "ui/framework/lists/snap/SnapScrollHorizontalBehaviour.h"
#include "ui/framework/lists/snap/SnapToScroll.h"
#include "utils/layout/LayoutElements.h"

void RegisterLists() {
  engine::RegisterComponents<SimpleLayoutSizeFitter, FlowLayoutSizeFitter, GridLayoutSizeFitter,
                             LayoutGroupOptimizer>();
  engine::RegisterComponents<LayoutAnimatorInteractionBehaviour, LayoutAnimatorVisualElementBehaviour,
                             DefaultLayoutElementAnimator, ListAnimatorBehaviour>();
  engine::RegisterComponents<RouletteInfiniteScrollBehaviour, SnapScrollHorizontalBehaviour, SnapToScroll>();
}
