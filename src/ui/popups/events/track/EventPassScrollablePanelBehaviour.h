#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Canvas.h"
#include "framework/application/VornethBehavior.h"
#include "model/events/MilestoneModel.h"
#include "ui/popups/events/track/EventPassClaimBubbleBehaviour.h"
#include "ui/popups/events/track/EventPassDataConverter.h"
#include "ui/popups/events/track/EventPassProgressBarBehaviour.h"
#include "ui/popups/events/track/EventPassRewardGroupHandlerBehaviour.h"
#include "ui/popups/events/track/EventPassScrollAnimationBehaviour.h"

/// A track of two rows, the pass above the free one, and the claiming of its rewards.
class EventPassScrollablePanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<EventPassProgressBarBehaviour> CommonProgressBar;
  engine::Ref<EventPassScrollAnimationBehaviour> ScrollAnimationBehaviour;
  engine::Ref<EventPassClaimBubbleBehaviour> ClaimBubble;
  engine::Ref<EventPassRewardGroupHandlerBehaviour> RewardGroupHandler;
  engine::Ref<engine::CanvasGroup> InteractionHandler;
  float ClaimAnimationDelay = 1;
  std::string ProgressPostfix;
  /// From 1 on a track of one row shows this in place of its progress.
  std::int32_t DebugProgress = 0;

  /// The callback opens the popup again after a container has led to the turntable.
  void Init(Shared<MilestoneData> eventPass, Shared<MilestoneData> freePass, engine::Delegate<> returnToPopupCallback);
  /// The larger one; they should be the same.
  static std::int32_t GetTotalProgress(const MilestoneData& eventPass, const MilestoneData& freePass);
  /// Up to the present progress, without taking taps until the next Init. Answers with the seconds to wait.
  float AnimateProgress();

  virtual void OnRewardClick(Row<MilestoneRewardDefinition> reward, EventPassRewardItemState state);
  virtual const char* GetAssignedEventPopupTab() const;

 protected:
  virtual const char* ClaimFailedLocaKey() const { return "GUI774"; }
  virtual void OnClaim(const Row<MilestoneRewardDefinition>& reward);
  /// Builds the same track again.
  virtual void ReInit();
  /// Why a reward of an open row cannot be claimed yet.
  virtual std::string GetNotReachedText(const MilestoneRewardDefinition& reward) const;

  EventPassAction RewardClick() { return engine::Bind<&EventPassScrollablePanelBehaviour::OnRewardClick>(this); }
  std::string GetMissingMarkText(const MilestoneRewardDefinition& reward) const;
  void ShowTrack(const std::vector<EventPassVerticalGroupVO>& columns, std::int32_t totalProgress,
                 std::int32_t milestoneId, ArticleVO article);
  void ExecuteClaim(const MilestoneRewardDefinition& reward, DateTime videoClaimTime, bool isDouble);

  engine::Delegate<> _returnToPopupCallback;

 private:
  void ShowPreviewOrText(const MilestoneRewardDefinition& reward, const std::string& text) const;
  void ShowTurntablePreview(const MilestoneRewardDefinition& reward);
  void OnClaimed(const MilestoneModel::OnMilestoneCollectedEvent& event);
  engine::Routine DelayedReInit();

  Shared<MilestoneData> _eventPassData;
  Shared<MilestoneData> _freePassData;
  std::int32_t _lastProgress = 0;

  BOOST_DESCRIBE_CLASS(EventPassScrollablePanelBehaviour, (),
                       (CommonProgressBar, ScrollAnimationBehaviour, ClaimBubble, RewardGroupHandler,
                        InteractionHandler, ClaimAnimationDelay, ProgressPostfix, DebugProgress),
                       (), ())
};
