#pragma once

#include <optional>

#include "graph/runtime/NodeFlowData.h"
#include "ui/popups/events/track/EventPassColumns.h"

namespace Ostrel {
class OstrelController;
}

/// Celebrates a pass that has become the player's.
class EventPassAnimatorBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Animator> MainAnimator;
  std::string UnlockAnim = "Unlock";
  engine::Ref<EventPassRewardGroupHandlerBehaviour> RewardGroupHandler;
  engine::Ref<engine::SceneObject> EpUnlockedPanel;
  float DelayBeforeAnimatingRewards = 0.1f;
  float DelayBetweenAnimatingRewards = 0.1f;

  void PlayUnlockAnimation();
  /// Plays when the pass was still locked at the last look; never at the first one.
  void TryPlayUnlockAnimationOnInit(bool isUnlocked);
  /// The next look is at another pass.
  void Forget() { _unlockAnimPlayed.reset(); }
  /// Whether the content of this id is a row of a track.
  static bool IsPass(std::int32_t unlockId);

 private:
  std::optional<bool> _unlockAnimPlayed;

  BOOST_DESCRIBE_CLASS(EventPassAnimatorBehaviour, (),
                       (MainAnimator, UnlockAnim, RewardGroupHandler, EpUnlockedPanel, DelayBeforeAnimatingRewards,
                        DelayBetweenAnimatingRewards, PlayUnlockAnimation),
                       (), ())
};

/// Carries the first column's rewards into the left panel while that column is scrolled away, and back.
class EventPassOstrelAnimationsBehaviour : public VornethBehavior<PresentationContext> {
 public:
  static constexpr const char* InitEventPassTabEventName = "OnInitEventPassTab";
  static constexpr const char* MoveRewardGroupEventName = "OnMoveRewardGroup";
  static constexpr const char* MoveRewardCompleteGroupEventName = "OnMoveCompleteRewardGroup";
  static constexpr const char* MoveBackRewardGroupEventName = "OnMoveBackRewardGroup";
  static constexpr const char* MoveBackCompleteRewardGroupEventName = "OnMoveBackCompleteRewardGroup";

  void Init();
  void RemoveListeners();

  void MoveRewardGroup();
  void MoveLowerSection();
  void MoveBackRewardGroup(bool onlyMoveLowerReward);

  bool IsAnimationPlaying() const { return _isMainAnimPlaying; }
  bool HasColumns() const { return static_cast<bool>(_rewardGroupHandlerBehaviour->FirstRewardGroup()); }
  engine::Vector3 GetBottomRewardPosition() const { return _vfxLowerRewardItem->GetTransform().Position(); }

 private:
  void SetupUpperOstrelData();
  void SetupLowerOstrelData();
  /// Hides the item's picture, and answers with it.
  engine::Ref<engine::SceneObject> Lend(const std::string& row, const EventPassRewardItemBehaviour& item);
  void Move(const char* eventName, bool withUpper);
  void StopGraph() const;
  void OnMoveComplete(const Ostrel::NodeFlowData& data);
  void OnMoveBackComplete(const Ostrel::NodeFlowData& data);
  void OnClickUpperRewardItem() const {
    _rewardGroupHandlerBehaviour->FirstRewardGroup()->UpperItem->MainButton->Click();
  }
  void OnClickLowerRewardItem() const {
    _rewardGroupHandlerBehaviour->FirstRewardGroup()->LowerItem->MainButton->Click();
  }

  engine::Ref<EventPassRewardGroupHandlerBehaviour> _rewardGroupHandlerBehaviour;
  engine::Ref<engine::RectTransform> _upperTargetObject, _lowerTargetObject;
  engine::Ref<engine::Button> _vfxUpperRewardItem, _vfxLowerRewardItem;
  engine::Ref<engine::Text> _lowerArticleAmountText;
  engine::Ref<Ostrel::OstrelController> _ostrelController;

  Ostrel::NodeFlowData _ostrelData;
  engine::Ref<engine::SceneObject> _upperArticle, _lowerArticle;
  bool _isMainAnimPlaying = false;

  BOOST_DESCRIBE_CLASS(EventPassOstrelAnimationsBehaviour, (), (), (),
                       (_rewardGroupHandlerBehaviour, _upperTargetObject, _lowerTargetObject, _vfxUpperRewardItem,
                        _vfxLowerRewardItem, _lowerArticleAmountText, _ostrelController))
};
