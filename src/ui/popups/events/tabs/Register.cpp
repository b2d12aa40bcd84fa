/*
 * Registers the fifteen component types of the event popup's tabs with the engine in one call. The
 * includes reach further than the list, because several of the tab headers only forward-declare
 * the types their references point to.
 */
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/buttons/DisabledButtonCallback.h"
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressBarBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressStatusBubbleBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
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
#include "ui/popups/events/track/EventPassLeftPanelBehaviour.h"
#include "ui/popups/events/track/EventPassOstrelAnimationsBehaviour.h"
#include "ui/popups/events/track/EventPassScrollablePanelBehaviour.h"
#include "ui/popups/events/track/GlobalRewardsScrollablePanelBehaviour.h"
#include "ui/rewards/RewardArticleElementBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"

// Nothing here runs at static initialisation; the types are registered when this function is
// called.
void RegisterUiPopupsEventsTabs() {
  // A new component of these tabs needs its header above and its name in this list. Types that are
  // included but not listed, such as BuyButtonPrefabBehaviour, are not registered by this call.
  // Their full definitions are still of use: ShipContractInstance describes references to that
  // type, and templates that walk the described members can then see a complete type instead of a
  // bare name.
  engine::RegisterComponents<
      CalendarDayElementBehaviour, CalendarDayStickerBehaviour, ContractListInstance, EventPopupCalendarTabBehaviour,
      EventPopupContractsTabBehaviour, EventPopupEventPassTabBehaviour, EventPopupGlobalRewardsTabBehaviour,
      EventPopupInfoTabBehaviour, EventPopupRewardsTabBehaviour, EventPopupShipContractsTabBehaviour,
      EventPopupShopTabBehaviour, EventPopupShopTabElementBehaviour, EventPopupTreasureTabBehaviour,
      ShipContractInstance, ShipContractsAvailableInBehaviour>();
}
