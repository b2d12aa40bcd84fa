/*
 * Makes the layout components known to the engine through a single call with all their types. It
 * only passes types and creates no component, and a new one for this list needs both its header
 * above and its name below.
 */
#include "ui/framework/layout/FullScreenSizeFitterBehaviour.h"
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/framework/layout/ShrinkToFitBehaviour.h"
#include "ui/framework/layout/StretchToScreenBehaviour.h"
#include "ui/framework/layout/TextFitterBehaviour.h"
#include "ui/framework/layout/TextPlateBehaviour.h"
#include "ui/framework/layout/WidthByTextBehaviour.h"
#include "ui/framework/layout/WindowByListBehaviour.h"

void RegisterUiFrameworkLayout() {
  engine::RegisterComponents<FlowLayoutSizeFitter, FullScreenSizeFitterBehaviour, GridLayoutSizeFitter,
                             LayoutGroupOptimizer, ShrinkToFitBehaviour, SimpleLayoutSizeFitter,
                             StretchToScreenBehaviour, TextFitterBehaviour, TextPlateBehaviour, WidthByTextBehaviour,
                             WindowByListBehaviour>();
}
