/*
 * Declares the tab for an event with a free and a premium track. The return callback comes from
 * outside, and PostInit looks up the tracks. Show registers the two private event handlers, and
 * Hide takes them off again.
 */
#pragma once
#include "model/events/MilestoneModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "ui/popups/events/EventPopupTab.h"

class BackgroundColorizerBehaviour;
class EventPassAnimatorBehaviour;
class EventPassLeftPanelBehaviour;
class EventPassOstrelAnimationsBehaviour;
class EventPassScrollablePanelBehaviour;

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
  // Show passes the callback on to the scroll panel, so one set later takes effect at the next
  // Show.
  void SetReturnCallback(engine::Delegate<> callback) { _returnToPopupCallback = std::move(callback); }

 protected:
  void PostInit() override;

 private:
  bool CheckRows() const;
  void InitEPOffer() const;
  void OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event);
  void OnMilestoneProgressChanged(const MilestoneModel::OnMilestoneProgressChangedEvent& event);
  engine::Routine AnimateProgress();

  // Either track may be null after PostInit; HasContent is false then, and Show stops before it
  // uses them.
  Shared<MilestoneData> _premiumProgress;
  Shared<MilestoneData> _freeProgress;
  engine::Delegate<> _returnToPopupCallback;

  BOOST_DESCRIBE_CLASS(EventPopupEventPassTabBehaviour, (EventPopupTab),
                       (LeftPanel, ScrollPanel, Animator, BackgroundColorizer, OstrelAnimationsBehaviour), (), ())
};
