/*
 * Registers the interface components with the engine in four groups: progress bars with the
 * toggle, buttons, icon and resource displays, and finally animations with gradients. The types
 * are the same ones that RegisterUiFrameworkGraphs lists in a single call, so a change to one list
 * does not reach the other.
 */
#include "ui/framework/graphs/RegisterUxLibrary.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/graphs/AnimComponents.h"
#include "ui/framework/graphs/ButtonComponents.h"
#include "ui/framework/graphs/DisplayComponents.h"
#include "ui/framework/graphs/ProgressBars.h"
#include "ui/framework/graphs/ToggleGroupUIManager.h"
#include "ui/framework/graphs/UxGradients.h"

void RegisterUxLibrary() {
  engine::RegisterComponents<ProgressBarFillAmountComponent, ProgressBarSizeDeltaComponent,
                             ProgressBarFormattedComponent, ToggleUIController>();
  engine::RegisterComponents<BasicButtonComponent, IconButtonComponent, TextButtonComponent, IconTextButtonComponent,
                             TextDoubleIconTextButtonComponent>();
  engine::RegisterComponents<BasicIconTextComponent, IconTextComponent, DisplayAddResourceComponent,
                             DisplayFromToProgressComponent>();
  engine::RegisterComponents<AdjustableSourceTargetAnimComponent, GroupOfItemsAnimComponent,
                             UxLibrary::HorizontalGradient, UxLibrary::VerticalGradient>();
}
