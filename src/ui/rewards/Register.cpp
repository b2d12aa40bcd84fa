/*
 * Makes the reward components known to the engine in a single call. The popups are listed together
 * with the smaller components they use, such as the level-up popup and its row. The header of
 * LevelPanelBehaviour is included as well, because the level-up popup's own header declares that
 * type only by name.
 */
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/hud/player/LevelPanelBehaviour.h"
#include "ui/rewards/ClaimGiftPopupBehaviour.h"
#include "ui/rewards/DailyRewardPopupBehaviour.h"
#include "ui/rewards/MessageBoardPopupBehaviour.h"
#include "ui/rewards/MonthlyRewardCellBehaviour.h"
#include "ui/rewards/MonthlyRewardPopupBehaviour.h"
#include "ui/rewards/OfferWallPopupBehaviour.h"
#include "ui/rewards/PackReceivedPopupBehaviour.h"
#include "ui/rewards/PlayerLevelUpPopupBehaviour.h"
#include "ui/rewards/RateBoxPopupBehaviour.h"
#include "ui/rewards/RateBoxRewardPopupBehaviour.h"
#include "ui/rewards/RedeemGiftCodePopupBehaviour.h"
#include "ui/rewards/RewardArticleElementBehaviour.h"
#include "ui/rewards/RewardReceivedPopup.h"
#include "ui/rewards/RewardVisualisationPopupBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"

// The list is in alphabetical order. A new component of these popups needs its own entry along
// with its header above, since the types are template arguments and are named one by one.
void RegisterUiRewards() {
  engine::RegisterComponents<ClaimGiftPopupBehaviour, DailyRewardDayBehaviour, DailyRewardPopupBehaviour,
                             MessageBoardContentBehaviour, MessageBoardMessageItemBehaviour, MessageBoardPopupBehaviour,
                             MessageBoardRewardElementBehaviour, MonthlyRewardCellBehaviour,
                             MonthlyRewardPopupBehaviour, MonthlyRewardResetPopupBehaviour, OfferWallButtonBehaviour,
                             OfferWallIconBehaviour, OfferWallPopupBehaviour, PackReceivedItemElementBehaviour,
                             PackReceivedPopupBehaviour, PlayerLevelUpPopupBehaviour, PlayerLevelUpRewardItemBehavior,
                             RateBoxPopupBehaviour, RateBoxRewardPopupBehaviour, RedeemGiftCodePopupBehaviour,
                             RewardArticleElementBehaviour, RewardReceivedPopup, RewardVisualisationPopupBehaviour>();
}
