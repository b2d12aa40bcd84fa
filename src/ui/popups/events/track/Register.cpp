/*
 * Registers the fourteen UI behaviours of the event track with the engine in one
 * RegisterComponents call. The headers for the Ostrel controller, the claim button and the article
 * item are included as well, but their names are not in the list.
 */
#include "graph/runtime/OstrelController.h"
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/popups/events/track/BackgroundColorizerBehaviour.h"
#include "ui/popups/events/track/EventPassAnimatorBehaviour.h"
#include "ui/popups/events/track/EventPassClaimBubbleBehaviour.h"
#include "ui/popups/events/track/EventPassLeftPanelBehaviour.h"
#include "ui/popups/events/track/EventPassOstrelAnimationsBehaviour.h"
#include "ui/popups/events/track/EventPassProgressBarBehaviour.h"
#include "ui/popups/events/track/EventPassRewardGroupHandlerBehaviour.h"
#include "ui/popups/events/track/EventPassRewardItemBehaviour.h"
#include "ui/popups/events/track/EventPassScrollAnimationBehaviour.h"
#include "ui/popups/events/track/EventPassScrollablePanelBehaviour.h"
#include "ui/popups/events/track/EventPassVerticalRewardGroup.h"
#include "ui/popups/events/track/GlobalRewardsScrollablePanelBehaviour.h"

void RegisterUiPopupsEventsTrack() {
  // The list is in alphabetical order. EventPassMeasureBubbleBehaviour and
  // EventPassMilestoneSignBehaviour have no include under their own name, so they get here through
  // one of the other headers; dropping an include that looks idle can break this call.
  engine::RegisterComponents<
      BackgroundColorizerBehaviour, EventPassAnimatorBehaviour, EventPassClaimBubbleBehaviour,
      EventPassLeftPanelBehaviour, EventPassMeasureBubbleBehaviour, EventPassMilestoneSignBehaviour,
      EventPassOstrelAnimationsBehaviour, EventPassProgressBarBehaviour, EventPassRewardGroupHandlerBehaviour,
      EventPassRewardItemBehaviour, EventPassScrollAnimationBehaviour, EventPassScrollablePanelBehaviour,
      EventPassVerticalRewardGroup, GlobalRewardsScrollablePanelBehaviour>();
}
