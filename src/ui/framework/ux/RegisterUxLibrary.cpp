/*
 * Registers the component types of the UX library with the engine. The four calls group them by
 * use: progress bars and the toggle, buttons, displays of icons and texts, and finally animations
 * with the gradients.
 */
#include "ui/framework/ux/RegisterUxLibrary.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/ux/AnimComponents.h"
#include "ui/framework/ux/ButtonComponents.h"
#include "ui/framework/ux/DisplayComponents.h"
#include "ui/framework/ux/ProgressBars.h"
#include "ui/framework/ux/ToggleGroupUIManager.h"
#include "ui/framework/ux/UxGradients.h"

void RegisterUxLibrary() {
  engine::RegisterComponents<ProgressBarFillAmountComponent, ProgressBarSizeDeltaComponent,
                             ProgressBarFormattedComponent, ToggleUIController>();
  // BaseExtendedButtonComponent is not listed, though it shares its header with
  // BasicButtonComponent; a new button type has to be added here by name.
  engine::RegisterComponents<BasicButtonComponent, IconButtonComponent, TextButtonComponent, IconTextButtonComponent,
                             TextDoubleIconTextButtonComponent>();
  engine::RegisterComponents<BasicIconTextComponent, IconTextComponent, DisplayAddResourceComponent,
                             DisplayFromToProgressComponent>();
  engine::RegisterComponents<AdjustableSourceTargetAnimComponent, GroupOfItemsAnimComponent,
                             UxLibrary::HorizontalGradient, UxLibrary::VerticalGradient>();
}
