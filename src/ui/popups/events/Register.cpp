/*
 * Makes six event popup components known to the engine in one call; a component added to this
 * group needs both its header and a place in the list.
 */
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/popups/events/EventEndPopupBehaviour.h"
#include "ui/popups/events/EventManagerBehaviour.h"
#include "ui/popups/events/EventPopupArticleCounterPanelBehaviour.h"
#include "ui/popups/events/EventPopupBehaviour.h"
#include "ui/popups/events/EventPopupGlobalInfoButtonBehaviour.h"
#include "ui/popups/events/EventPopupRemainingTimePanelBehaviour.h"

void RegisterUiPopupsEvents() {
  engine::RegisterComponents<EventEndPopupBehaviour, EventManagerBehaviour, EventPopupArticleCounterPanelBehaviour,
                             EventPopupBehaviour, EventPopupGlobalInfoButtonBehaviour,
                             EventPopupRemainingTimePanelBehaviour>();
}
