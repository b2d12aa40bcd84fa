/*
 * Fills the badges for prestige rewards with counts from the prestige model. The constructor
 * subscribes to milestone, competition and unlock events, asks for a refresh every second and then
 * runs UpdateModel once. UpdateModel sets its six identifiers anew and keeps nothing between
 * calls.
 */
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
  // Counts are set even when they are 0, as that is what empties a badge after its rewards are
  // claimed.
  Set(NotificationConstants::LastLevelAllRewards, prestige->CountAllRewards(PrestigeTypes::LAST_LEVEL));
  Set(NotificationConstants::LastLevelMilestoneRewards,
      prestige->CountPrestigeMilestoneRewards(PrestigeTypes::LAST_LEVEL));
  Set(NotificationConstants::AdhocAllRewards, prestige->CountAllRewards(PrestigeTypes::AD_HOC));
  Set(NotificationConstants::AdhocPassRewards, prestige->CountClaimablePrestigeLeaderBoardRewards());
  Set(NotificationConstants::AdhocMilestoneRewards, prestige->CountPrestigeMilestoneRewards(PrestigeTypes::AD_HOC));
  Set(NotificationConstants::PrestigeLeaderboardRewards, prestige->CountClaimablePrestigeLeaderBoardRewards());
}
