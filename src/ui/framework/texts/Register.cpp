/*
 * Registers the component types of the text widgets with the engine in one call;
 * FloatingNotificationTextProvider has only static members and is not among them.
 */
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/framework/texts/TooltipBehaviour.h"

void RegisterUiFrameworkTexts() {
  engine::RegisterComponents<CountdownBehaviour, FloatingNotificationTextBehaviour, ScheduledActivityBehaviour,
                             ScheduledActivityPanelBehaviour, TooltipBehaviour>();
}
