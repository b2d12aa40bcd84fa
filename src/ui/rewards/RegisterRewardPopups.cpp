#include "ui/rewards/RegisterRewardPopups.h"

#include "ui/hud/player/LevelPanelBehaviour.h"
#include "ui/rewards/ClaimGiftPopupBehaviour.h"
#include "ui/rewards/PackReceivedPopupBehaviour.h"
#include "ui/rewards/PlayerLevelUpPopupBehaviour.h"
#include "ui/rewards/RateBoxPopups.h"
#include "ui/rewards/RewardArticleElementBehaviour.h"
#include "ui/rewards/RewardReceivedPopup.h"

void RegisterRewardPopups() {
  engine::RegisterComponents<RewardReceivedPopup, PackReceivedPopupBehaviour, PackReceivedItemElementBehaviour,
                             ClaimGiftPopupBehaviour, PlayerLevelUpPopupBehaviour, PlayerLevelUpRewardItemBehavior,
                             RewardArticleElementBehaviour, RateBoxPopupBehaviour, RateBoxRewardPopupBehaviour>();
}
