/*
 * Declares a tab for a season with a premium and a free track. Init replaces both tracks and the
 * season together, and Show does nothing unless both tracks are there.
 */
#pragma once
#include "model/events/MilestoneModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/popups/profile/prestige/PrestigeRewardsScrollablePanelBehaviour.h"

// Only named in the references below; a source file that uses them includes their headers.
class EventPassAnimatorBehaviour;
class EventPassLeftPanelBehaviour;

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
  // One track alone is not enough here, though EvaluateNotification still counts it.
  bool HasContent() const override { return _premiumProgress && _freeProgress; }
  int EvaluateNotification() const override;

 private:
  void OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event);
  // Not narrowed to the two tracks, so any collected milestone renews the notification.
  void OnMilestoneCollected(const MilestoneModel::OnMilestoneCollectedEvent&) { DispatchNotification(); }

  Shared<PrestigeData> _data;
  Shared<MilestoneData> _premiumProgress;
  Shared<MilestoneData> _freeProgress;

  BOOST_DESCRIBE_CLASS(PrestigePremiumPassTabBehaviour, (PopupTab), (ScrollPanel, LeftPanel, Animator), (), ())
};
