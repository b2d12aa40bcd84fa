/*
 * Hands the concrete components of the graph-driven interface to the engine in one call. The
 * progress bar and toggle base classes are not in the list, as they have pure virtual methods and
 * cannot be instantiated.
 */
#include "graph/runtime/OstrelController.h"
#include "ui/framework/graphs/AnimComponents.h"
#include "ui/framework/graphs/ButtonComponents.h"
#include "ui/framework/graphs/DisplayComponents.h"
#include "ui/framework/graphs/ProgressBars.h"
#include "ui/framework/graphs/ToggleGroupUIManager.h"
#include "ui/framework/graphs/UxGradients.h"

void RegisterUiFrameworkGraphs() {
  // The gradients need their namespace here: global classes of the same names exist, and the ones
  // meant are those that start from black.
  engine::RegisterComponents<AdjustableSourceTargetAnimComponent, BasicButtonComponent, BasicIconTextComponent,
                             DisplayAddResourceComponent, DisplayFromToProgressComponent, GroupOfItemsAnimComponent,
                             IconButtonComponent, IconTextButtonComponent, IconTextComponent,
                             ProgressBarFillAmountComponent, ProgressBarFormattedComponent,
                             ProgressBarSizeDeltaComponent, TextButtonComponent, TextDoubleIconTextButtonComponent,
                             ToggleUIController, UxLibrary::HorizontalGradient, UxLibrary::VerticalGradient>();
}
