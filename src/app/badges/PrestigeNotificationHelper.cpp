#include "app/badges/PrestigeNotificationHelper.h"

#include "model/competitions/CompetitionModel.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "ui/framework/badges/NotificationConstants.h"

PrestigeNotificationHelper::PrestigeNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<MilestoneModel::OnMilestoneCollectedEvent, MilestoneModel::OnMilestoneProgressChangedEvent,
            CompetitionEvents::OnCompetitionRewardClaimedEvent, UnlockedContentModel::OnContentUnlocked>();
  RefreshEverySecond();
  UpdateModel();
}

void PrestigeNotificationHelper::UpdateModel() {
  const engine::Ref<IPrestigeModel> prestige = Model<IPrestigeModel>();
  Set(NotificationConstants::LastLevelAllRewards, prestige->CountAllRewards("last_level"));
  Set(NotificationConstants::LastLevelMilestoneRewards, prestige->CountPrestigeMilestoneRewards("last_level"));
  Set(NotificationConstants::AdhocAllRewards, prestige->CountAllRewards("ad_hoc"));
  Set(NotificationConstants::AdhocPassRewards, prestige->CountClaimablePrestigeLeaderBoardRewards());
  Set(NotificationConstants::AdhocMilestoneRewards, prestige->CountPrestigeMilestoneRewards("ad_hoc"));
  Set(NotificationConstants::PrestigeLeaderboardRewards, prestige->CountClaimablePrestigeLeaderBoardRewards());
}
