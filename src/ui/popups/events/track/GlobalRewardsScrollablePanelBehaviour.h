/*
 * Adapts the track panel to one row by replacing the steps that build it, claim from it and build
 * it again.
 */
#pragma once
#include "model/events/MilestoneModel.h"
#include "ui/popups/events/track/EventPassScrollablePanelBehaviour.h"

/// A track of one row, whose rewards may also ask for the player's own share.
class GlobalRewardsScrollablePanelBehaviour : public EventPassScrollablePanelBehaviour {
 public:
  using EventPassScrollablePanelBehaviour::Init;

  // Takes its arguments by value, so ReInit can pass the members themselves. It stands beside the
  // base's Init for two rows, which the prestige panel still calls.
  void Init(Shared<MilestoneData> globalProgress, engine::Delegate<> returnToPopupCallback);
  const char* GetAssignedEventPopupTab() const override;

 protected:
  void OnClaim(const Row<MilestoneRewardDefinition>& reward) override;
  void ReInit() override { Init(_globalProgress, _returnToPopupCallback); }
  std::string GetNotReachedText(const MilestoneRewardDefinition& reward) const override {
    return GetMissingMarkText(reward);
  }

 private:
  Shared<MilestoneData> _globalProgress;

  BOOST_DESCRIBE_CLASS(GlobalRewardsScrollablePanelBehaviour, (EventPassScrollablePanelBehaviour), (), (), ())
};
