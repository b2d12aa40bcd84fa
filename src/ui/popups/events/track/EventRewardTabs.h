/*
 * Declares three tabs of the event popup, one for each kind of reward track. They share one
 * course: PostInit looks up the tracks, HasContent tells whether there is something to show, and
 * Show fills the widgets. The tracks are held as shared pointers, and an empty one means that the
 * event has no such track.
 */
#pragma once

#include "model/events/MilestoneModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "ui/popups/events/EventPopupTab.h"

// The tabs hold these only through Ref, so their names are enough here.
class BackgroundColorizerBehaviour;
class EventPassAnimatorBehaviour;
class EventPassLeftPanelBehaviour;
class EventPassOstrelAnimationsBehaviour;
class EventPassScrollablePanelBehaviour;
class GlobalRewardsScrollablePanelBehaviour;
class RewardProgressBarBehaviour;

/// The track of an event without a pass.
class EventPopupRewardsTabBehaviour : public EventPopupTab {
 public:
  engine::Ref<engine::Text> MainLabel;
  engine::Ref<RewardProgressBarBehaviour> RewardProgressBar;

  const char* Identifier() const override { return EventPopupTabs::Rewards; }
  void Show() override;
  bool HasContent() const override { return static_cast<bool>(_milestoneData); }
  // Drops the track, so that HasContent is false until PostInit finds another.
  void ForgetEvent() override;

 protected:
  void PostInit() override;

 private:
  void OnClaim(int milestone, bool isVideoRewardClaim);
  // Shows the next level before it deals with the collected reward.
  void OnClaimed(const MilestoneModel::OnMilestoneCollectedEvent& event);
  void ReopenRewards() const;

  Shared<MilestoneData> _milestoneData;

  BOOST_DESCRIBE_CLASS(EventPopupRewardsTabBehaviour, (EventPopupTab), (MainLabel, RewardProgressBar), (), ())
};

/// The track of an event with a pass.
class EventPopupEventPassTabBehaviour : public EventPopupTab {
 public:
  engine::Ref<EventPassLeftPanelBehaviour> LeftPanel;
  engine::Ref<EventPassScrollablePanelBehaviour> ScrollPanel;
  engine::Ref<EventPassAnimatorBehaviour> Animator;
  engine::Ref<BackgroundColorizerBehaviour> BackgroundColorizer;
  engine::Ref<EventPassOstrelAnimationsBehaviour> OstrelAnimationsBehaviour;

  const char* Identifier() const override { return EventPopupTabs::RewardsWithPass; }
  void Show() override;
  void Hide() override;
  bool HasContent() const override;
  std::string GetHeaderText() const override;
  // Has to be set before Show, which hands it to the scroll panel. A later change counts only from
  // the next Show on.
  void SetReturnCallback(engine::Delegate<> callback) { _returnToPopupCallback = std::move(callback); }

 protected:
  void PostInit() override;

 private:
  // Logs each missing row and answers whether both are there.
  bool CheckRows() const;
  void InitEPOffer() const;
  void OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event);
  void OnMilestoneProgressChanged(const MilestoneModel::OnMilestoneProgressChangedEvent& event);
  engine::Routine AnimateProgress();

  // Set by PostInit. Show builds nothing unless both rows are present.
  Shared<MilestoneData> _premiumProgress;
  Shared<MilestoneData> _freeProgress;
  engine::Delegate<> _returnToPopupCallback;

  BOOST_DESCRIBE_CLASS(EventPopupEventPassTabBehaviour, (EventPopupTab),
                       (LeftPanel, ScrollPanel, Animator, BackgroundColorizer, OstrelAnimationsBehaviour), (), ())
};

/// The track that a whole community walks together.
class EventPopupGlobalRewardsTabBehaviour : public EventPopupTab {
 public:
  engine::Ref<GlobalRewardsScrollablePanelBehaviour> ScrollPanel;
  engine::Ref<engine::Text> DescriptionLabel;
  // Shown while a reward is left to claim; the key below takes over once the track says that all
  // are claimed.
  std::string DefaultDescriptionKey;
  std::string AllClaimedDescriptionKey;

  const char* Identifier() const override { return EventPopupTabs::GlobalRewards; }
  void Show() override;
  bool HasContent() const override { return static_cast<bool>(_globalProgress); }
  void SetReturnCallback(engine::Delegate<> callback) { _returnToPopupCallback = std::move(callback); }

 protected:
  void PostInit() override;

 private:
  Shared<MilestoneData> _globalProgress;
  // Passed on by Show, as in the tab with the pass.
  engine::Delegate<> _returnToPopupCallback;

  BOOST_DESCRIBE_CLASS(EventPopupGlobalRewardsTabBehaviour, (EventPopupTab),
                       (ScrollPanel, DescriptionLabel, DefaultDescriptionKey, AllClaimedDescriptionKey), (), ())
};
