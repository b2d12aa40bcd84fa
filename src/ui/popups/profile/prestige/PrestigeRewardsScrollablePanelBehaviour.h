#pragma once
#include "model/events/MilestoneModel.h"
#include "model/goals/PrestigeModel.h"
#include "ui/popups/events/track/GlobalRewardsScrollablePanelBehaviour.h"

/// The track of a prestige season, of one row or with a pass. Nothing is doubled here.
class PrestigeRewardsScrollablePanelBehaviour : public GlobalRewardsScrollablePanelBehaviour {
 public:
  /// Answers with the row of the pass, if the season has one.
  Shared<MilestoneData> InitFromPrestige(Shared<PrestigeData> data);
  void ReopenRewards() const;

 protected:
  const char* ClaimFailedLocaKey() const override { return "GUI924"; }
  void ReInit() override;

 private:
  Shared<PrestigeData> _data;
  Shared<MilestoneData> _premiumProgress;
  Shared<MilestoneData> _freeProgress;

  BOOST_DESCRIBE_CLASS(PrestigeRewardsScrollablePanelBehaviour, (GlobalRewardsScrollablePanelBehaviour), (), (), ())
};
