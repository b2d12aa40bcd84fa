/*
 * Registers the component classes of the community event popups with the engine in one call. The
 * classes are template arguments, so their headers have to be included here. A new component of
 * this folder needs both its include and an entry in the list to be covered by this call.
 */
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/popups/events/community/ChoseYourTeamPopupBehaviour.h"
#include "ui/popups/events/community/CommunityRoundButtonBehaviour.h"
#include "ui/popups/events/community/CommunityTeamRoundRankBehaviour.h"
#include "ui/popups/events/community/CommunityWinnerButtonBehaviour.h"
#include "ui/popups/events/community/EventCommunityRoundsTabBehaviour.h"
#include "ui/popups/events/community/EventPopupCommunitiesTabBehaviour.h"
#include "ui/popups/events/community/EventPopupCommunityContributionElementBehaviour.h"
#include "ui/popups/events/community/EventPopupCommunityTeamElementBehaviour.h"
#include "ui/popups/events/community/EventPopupContributionsTabBehaviour.h"

void RegisterUiPopupsEventsCommunity() {
  // The list holds concrete components, not shared bases such as CommunityBoardTab. The
  // contribution item holder has no include of its own, as it is declared in the header of the
  // contribution element.
  engine::RegisterComponents<ChoseYourTeamChoiceBehaviour, ChoseYourTeamPopupBehaviour, CommunityRoundButtonBehaviour,
                             CommunityTeamRoundRankBehaviour, CommunityWinnerButtonBehaviour,
                             EventCommunityRoundsTabBehaviour, EventPopupCommunitiesTabBehaviour,
                             EventPopupCommunityContributionElementBehaviour, EventPopupCommunityContributionItemHolder,
                             EventPopupCommunityTeamElementBehaviour, EventPopupContributionsTabBehaviour>();
}
