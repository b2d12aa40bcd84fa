/*
 * Makes the reward components known to the engine, in four calls that group them by feature. Each
 * popup is in the same call as the elements listed for it, so a feature can be changed in one
 * place. Nothing is passed or returned, and the calls hand no data to each other.
 */
#include "ui/rewards/RegisterRewardPopups.h"

#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/hud/player/LevelPanelBehaviour.h"
#include "ui/rewards/ClaimGiftPopupBehaviour.h"
#include "ui/rewards/DailyRewardPopupBehaviour.h"
#include "ui/rewards/MessageBoardPopupBehaviour.h"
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

// The first group covers what is given, claimed or shown as a reward, including the level-up and
// the rating.
void RegisterRewardPopups() {
  engine::RegisterComponents<RewardReceivedPopup, PackReceivedPopupBehaviour, PackReceivedItemElementBehaviour,
                             ClaimGiftPopupBehaviour, PlayerLevelUpPopupBehaviour, PlayerLevelUpRewardItemBehavior,
                             RewardArticleElementBehaviour, RateBoxPopupBehaviour, RateBoxRewardPopupBehaviour,
                             RewardVisualisationPopupBehaviour>();
  // Daily and monthly rewards, with their day and cell elements.
  engine::RegisterComponents<DailyRewardPopupBehaviour, DailyRewardDayBehaviour, MonthlyRewardPopupBehaviour,
                             MonthlyRewardCellBehaviour, MonthlyRewardResetPopupBehaviour>();
  // The message board with its messages, contents and rewards.
  engine::RegisterComponents<MessageBoardPopupBehaviour, MessageBoardMessageItemBehaviour, MessageBoardContentBehaviour,
                             MessageBoardRewardElementBehaviour>();
  // Gift codes and the offer wall, whose button and icon are components of their own.
  engine::RegisterComponents<RedeemGiftCodePopupBehaviour, OfferWallPopupBehaviour, OfferWallButtonBehaviour,
                             OfferWallIconBehaviour>();
}
