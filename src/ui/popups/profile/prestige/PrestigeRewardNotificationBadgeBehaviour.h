/*
 * Declares a badge with two prestige sources, milestone rewards and leaderboard rewards, and
 * evaluates it again whenever a milestone is collected.
 */
#pragma once
#include "model/events/MilestoneModel.h"
#include "model/goals/PrestigeModel.h"
#include "ui/framework/game/badges/NotificationCountBehaviourBase.h"

/// Counts what waits in a prestige season.
class PrestigeRewardNotificationBadgeBehaviour : public NotificationCountBehaviourBase {
 public:
  // The values are single bits, so they add up: 1 | 2 gives 3, which selects both.
  enum CountType { MilestoneRewards = 1, CompetitionRewards = 2 };

  int Type = MilestoneRewards | CompetitionRewards;
  std::string PrestigeType = PrestigeTypes::LAST_LEVEL;

  void EvaluateBehaviour() override;
  int CountPrestigeMilestoneRewards() const;
  int CountClaimablePrestigeLeaderBoardRewards() const;

 protected:
  void OnRegisterEvents() override;
  void OnUnregisterEvents() override;

 private:
  // The content of the event is ignored: the full evaluation runs again instead of a count being
  // adjusted.
  void OnMilestoneCollected(const MilestoneModel::OnMilestoneCollectedEvent&) { EvaluateBehaviour(); }

  BOOST_DESCRIBE_CLASS(PrestigeRewardNotificationBadgeBehaviour, (NotificationCountBehaviourBase), (Type, PrestigeType),
                       (), ())
};
