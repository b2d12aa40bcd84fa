/*
 * Declares the tab for a single milestone track, where the track found by PostInit decides about
 * content and ForgetEvent lets it go again.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/events/MilestoneModel.h"
#include "ui/popups/events/EventPopupTab.h"

class RewardProgressBarBehaviour;

/// The track of an event without a pass.
class EventPopupRewardsTabBehaviour : public EventPopupTab {
 public:
  engine::Ref<engine::Text> MainLabel;
  engine::Ref<RewardProgressBarBehaviour> RewardProgressBar;

  const char* Identifier() const override { return EventPopupTabs::Rewards; }
  void Show() override;
  bool HasContent() const override { return static_cast<bool>(_milestoneData); }
  void ForgetEvent() override;

 protected:
  void PostInit() override;

 private:
  void OnClaim(int milestone, bool isVideoRewardClaim);
  void OnClaimed(const MilestoneModel::OnMilestoneCollectedEvent& event);
  void ReopenRewards() const;

  // Set by PostInit and cleared by ForgetEvent; null means no content, and Show then logs an error
  // instead of drawing.
  Shared<MilestoneData> _milestoneData;

  BOOST_DESCRIBE_CLASS(EventPopupRewardsTabBehaviour, (EventPopupTab), (MainLabel, RewardProgressBar), (), ())
};
