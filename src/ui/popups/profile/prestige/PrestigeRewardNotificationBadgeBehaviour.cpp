/*
 * Sums claimable prestige rewards into a badge number, from the sources that Type selects, and
 * listens for collected milestones while its events are registered.
 */
#include "ui/popups/profile/prestige/PrestigeRewardNotificationBadgeBehaviour.h"

void PrestigeRewardNotificationBadgeBehaviour::EvaluateBehaviour() {
  // Type is a set of bits: with both set, 2 and 3 rewards show 5; with neither, 0.
  SetNumber(((Type & CompetitionRewards) != 0 ? CountClaimablePrestigeLeaderBoardRewards() : 0) +
            ((Type & MilestoneRewards) != 0 ? CountPrestigeMilestoneRewards() : 0));
}

int PrestigeRewardNotificationBadgeBehaviour::CountPrestigeMilestoneRewards() const {
  // PrestigeType narrows the milestone count; the leaderboard count is taken without it.
  return Context()->GetModel<IPrestigeModel>()->CountPrestigeMilestoneRewards(PrestigeType);
}

int PrestigeRewardNotificationBadgeBehaviour::CountClaimablePrestigeLeaderBoardRewards() const {
  return Context()->GetModel<IPrestigeModel>()->CountClaimablePrestigeLeaderBoardRewards();
}

void PrestigeRewardNotificationBadgeBehaviour::OnRegisterEvents() {
  RegisterEvent<&PrestigeRewardNotificationBadgeBehaviour::OnMilestoneCollected>();
}

void PrestigeRewardNotificationBadgeBehaviour::OnUnregisterEvents() {
  UnregisterEvent<&PrestigeRewardNotificationBadgeBehaviour::OnMilestoneCollected>();
}
