/*
 * Registers the components of the event popup with the engine, grouped by the part of the popup
 * they serve: frame, content pages, pass track, reward pages and teams. The groups are separate
 * calls that hand nothing to one another. The headers of classes that components refer to, such as
 * the contractor skeleton and the animator target, are included too, because the component headers
 * only declare them in advance.
 */
#include "ui/popups/events/RegisterEventPopups.h"

#include "engine/graphics/Material.h"
#include "graph/runtime/OstrelController.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/buttons/DisabledButtonCallback.h"
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressBarBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressStatusBubbleBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/pictures/BackgroundImageBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/events/EventEndPopupBehaviour.h"
#include "ui/popups/events/EventManagerBehaviour.h"
#include "ui/popups/events/EventPopupArticleCounterPanelBehaviour.h"
#include "ui/popups/events/EventPopupBehaviour.h"
#include "ui/popups/events/EventPopupGlobalInfoButtonBehaviour.h"
#include "ui/popups/events/EventPopupRemainingTimePanelBehaviour.h"
#include "ui/popups/events/community/ChoseYourTeamPopupBehaviour.h"
#include "ui/popups/events/community/CommunityRoundButtonBehaviour.h"
#include "ui/popups/events/community/CommunityTeamRoundRankBehaviour.h"
#include "ui/popups/events/community/CommunityWinnerButtonBehaviour.h"
#include "ui/popups/events/community/EventCommunityRoundsTabBehaviour.h"
#include "ui/popups/events/community/EventPopupCommunitiesTabBehaviour.h"
#include "ui/popups/events/community/EventPopupCommunityContributionElementBehaviour.h"
#include "ui/popups/events/community/EventPopupCommunityTeamElementBehaviour.h"
#include "ui/popups/events/community/EventPopupContributionsTabBehaviour.h"
#include "ui/popups/events/tabs/CalendarDayElementBehaviour.h"
#include "ui/popups/events/tabs/CalendarDayStickerBehaviour.h"
#include "ui/popups/events/tabs/ContractListInstance.h"
#include "ui/popups/events/tabs/EventPopupCalendarTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupContractsTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupEventPassTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupGlobalRewardsTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupInfoTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupRewardsTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupShipContractsTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupShopTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupShopTabElementBehaviour.h"
#include "ui/popups/events/tabs/EventPopupTreasureTabBehaviour.h"
#include "ui/popups/events/tabs/ShipContractInstance.h"
#include "ui/popups/events/tabs/ShipContractsAvailableInBehaviour.h"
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
#include "ui/rewards/RewardArticleElementBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"

// A new component must be added to one of these lists, with its header above. The lists take
// types, not objects, so nothing is created by naming a class here.
void RegisterEventPopups() {
  using engine::RegisterComponents;
  // The popup and the small parts it holds. The counter belongs here although it is no fixed part
  // of the popup: FillCounters takes one from the pool for each currency.
  RegisterComponents<EventManagerBehaviour, EventPopupBehaviour, EventEndPopupBehaviour,
                     EventPopupRemainingTimePanelBehaviour, EventPopupGlobalInfoButtonBehaviour,
                     EventPopupArticleCounterPanelBehaviour>();
  // Content pages stand together with the elements that fill them, such as the calendar with its
  // days and stickers. A page and its elements are separate classes, and registering the page does
  // not name the others.
  RegisterComponents<EventPopupInfoTabBehaviour, EventPopupContractsTabBehaviour, ContractListInstance,
                     EventPopupCalendarTabBehaviour, CalendarDayElementBehaviour, CalendarDayStickerBehaviour,
                     EventPopupShopTabBehaviour, EventPopupShopTabElementBehaviour, EventPopupTreasureTabBehaviour,
                     EventPopupShipContractsTabBehaviour, ShipContractsAvailableInBehaviour, ShipContractInstance>();
  // The parts of the pass track. The milestone sign and the measure bubble have no header of their
  // own name in the list above; their declarations come in with other headers, so removing an
  // include that seems unused can break this call.
  RegisterComponents<EventPassRewardItemBehaviour, EventPassMilestoneSignBehaviour, EventPassVerticalRewardGroup,
                     EventPassRewardGroupHandlerBehaviour, EventPassScrollAnimationBehaviour,
                     EventPassMeasureBubbleBehaviour, EventPassProgressBarBehaviour, EventPassClaimBubbleBehaviour,
                     BackgroundColorizerBehaviour, EventPassAnimatorBehaviour, EventPassOstrelAnimationsBehaviour,
                     EventPassLeftPanelBehaviour>();
  // The pages that show rewards and the scrolling panels. EventPopupBehaviour recognises the pass
  // page and the global page by their exact types here when it sets their return callbacks.
  RegisterComponents<EventPassScrollablePanelBehaviour, GlobalRewardsScrollablePanelBehaviour,
                     EventPopupRewardsTabBehaviour, EventPopupEventPassTabBehaviour,
                     EventPopupGlobalRewardsTabBehaviour>();
  // The team pages, the popup for choosing a team and their elements. The team choice and the
  // contribution item holder are also declared in headers named after other classes.
  RegisterComponents<ChoseYourTeamPopupBehaviour, ChoseYourTeamChoiceBehaviour, EventPopupContributionsTabBehaviour,
                     EventPopupCommunitiesTabBehaviour, EventCommunityRoundsTabBehaviour, CommunityRoundButtonBehaviour,
                     CommunityWinnerButtonBehaviour, EventPopupCommunityContributionElementBehaviour,
                     EventPopupCommunityContributionItemHolder, EventPopupCommunityTeamElementBehaviour,
                     CommunityTeamRoundRankBehaviour>();
}
