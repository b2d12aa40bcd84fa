/*
 * Declares the panel, the two tabs and the badge for the rewards of a prestige season. Both tabs
 * use the same panel, which finds the season's rows by itself and takes over the way of claiming
 * from the panel for community tracks. A tab gets its data in Init, fills the widgets in Show and
 * has to be closed, since Close ends the listening that Init began. Badges count through
 * EvaluateNotification or EvaluateBehaviour.
 */
#pragma once

#include "model/goals/PrestigeModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "ui/framework/badges/NotificationCountBehaviourBase.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/popups/events/track/EventPassScrollablePanelBehaviour.h"

class EventPassAnimatorBehaviour;
class EventPassLeftPanelBehaviour;

/// The track of a prestige season, of one row or with a pass. Nothing is doubled here.
class PrestigeRewardsScrollablePanelBehaviour : public GlobalRewardsScrollablePanelBehaviour {
 public:
  /// Answers with the row of the pass, if the season has one.
  Shared<MilestoneData> InitFromPrestige(Shared<PrestigeData> data);
  // Bound by ReInit as the way back from the turntable, so it depends on _data still holding the
  // season.
  void ReopenRewards() const;

 protected:
  const char* ClaimFailedLocaKey() const override { return "GUI924"; }
  // Needed because the parent's version knows only one row and would lose the pass when the track
  // is built again.
  void ReInit() override;

 private:
  Shared<PrestigeData> _data;
  // Empty in a season without a pass, which makes ReInit build a single row.
  Shared<MilestoneData> _premiumProgress;
  Shared<MilestoneData> _freeProgress;

  BOOST_DESCRIBE_CLASS(PrestigeRewardsScrollablePanelBehaviour, (GlobalRewardsScrollablePanelBehaviour), (), (), ())
};

/// For a season with a single track.
class PrestigePopupRewardsTabBehaviour : public PopupTab {
 public:
  using PopupTab::Init;

  engine::Ref<PrestigeRewardsScrollablePanelBehaviour> ScrollPanel;
  engine::Ref<engine::Text> DescriptionText;
  std::string AllClaimedDescriptionKey;

  /// Without a track it has no content.
  void Init(Shared<MilestoneData> globalProgress, Shared<PrestigeData> prestigeData);
  void Show() override;
  void Close() override;
  bool HasContent() const override { return static_cast<bool>(_milestone); }
  int EvaluateNotification() const override;

 private:
  void SetDescription() const;
  // False without a track, so it can be asked at any time.
  bool IsMatchingMilestone(std::int32_t id) const { return _milestone && _milestone->Id() == id; }
  void OnMilestoneCollected(const MilestoneModel::OnMilestoneCollectedEvent& event);

  // Decides whether the tab has content and what its badge counts. The panel does not get it but
  // finds the rows through _prestigeData.
  Shared<MilestoneData> _milestone;
  Shared<PrestigeData> _prestigeData;

  BOOST_DESCRIBE_CLASS(PrestigePopupRewardsTabBehaviour, (PopupTab),
                       (ScrollPanel, DescriptionText, AllClaimedDescriptionKey), (), ())
};

/// For a season with a pass.
class PrestigePremiumPassTabBehaviour : public PopupTab {
 public:
  using PopupTab::Init;

  engine::Ref<PrestigeRewardsScrollablePanelBehaviour> ScrollPanel;
  engine::Ref<EventPassLeftPanelBehaviour> LeftPanel;
  engine::Ref<EventPassAnimatorBehaviour> Animator;

  /// Without both rows it has no content.
  void Init(Shared<MilestoneData> premiumProgress, Shared<MilestoneData> freeProgress, Shared<PrestigeData> data);
  void Show() override;
  void Hide() override;
  void Close() override;
  // One row is not enough: without the other, Show returns before it registers or builds anything.
  bool HasContent() const override { return _premiumProgress && _freeProgress; }
  int EvaluateNotification() const override;

 private:
  void OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event);
  // Recounts on every collected milestone without comparing ids, as both rows go into the count.
  void OnMilestoneCollected(const MilestoneModel::OnMilestoneCollectedEvent&) { DispatchNotification(); }

  Shared<PrestigeData> _data;
  Shared<MilestoneData> _premiumProgress;
  Shared<MilestoneData> _freeProgress;

  BOOST_DESCRIBE_CLASS(PrestigePremiumPassTabBehaviour, (PopupTab), (ScrollPanel, LeftPanel, Animator), (), ())
};

/// Counts what waits in a prestige season.
class PrestigeRewardNotificationBadgeBehaviour : public NotificationCountBehaviourBase {
 public:
  // Each value is a bit of its own, so that they can be combined in Type.
  enum CountType { MilestoneRewards = 1, CompetitionRewards = 2 };

  int Type = MilestoneRewards | CompetitionRewards;
  // Narrows only the count of milestones; the leader board is counted without it.
  std::string PrestigeType = PrestigeTypes::LAST_LEVEL;

  void EvaluateBehaviour() override;
  int CountPrestigeMilestoneRewards() const;
  int CountClaimablePrestigeLeaderBoardRewards() const;

 protected:
  void OnRegisterEvents() override;
  void OnUnregisterEvents() override;

 private:
  // The event's content does not matter, as the whole number is worked out again.
  void OnMilestoneCollected(const MilestoneModel::OnMilestoneCollectedEvent&) { EvaluateBehaviour(); }

  BOOST_DESCRIBE_CLASS(PrestigeRewardNotificationBadgeBehaviour, (NotificationCountBehaviourBase), (Type, PrestigeType),
                       (), ())
};
