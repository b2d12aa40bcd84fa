/*
 * Offers the moves of the first column's rewards as three calls, to be made after Init: both rows
 * out, the lower row out, or back again. The work is split between this component, which prepares
 * data and tracks whether a move is running, and a graph that it addresses by event name. Taps on
 * the moved copies are passed to the real items, so a reward reacts alike in both places.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "graph/runtime/NodeFlowData.h"
#include "ui/popups/events/track/EventPassRewardGroupHandlerBehaviour.h"
#include "ui/popups/events/track/EventPassRewardItemBehaviour.h"

namespace Ostrel {
// Declaring the controller is enough for the reference below; code that calls it includes the full
// header.
class OstrelController;
}

/// Carries the first column's rewards into the left panel while that column is scrolled away, and back.
class EventPassOstrelAnimationsBehaviour : public VornethBehavior<PresentationContext> {
 public:
  // The graph knows these events by their text, so a change here needs the same change there.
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

  // True from the start of a move until either completion arrives or RemoveListeners is called.
  bool IsAnimationPlaying() const { return _isMainAnimPlaying; }
  // Ask this before a move: the setup methods and the click handlers use the first column without
  // checking that there is one.
  bool HasColumns() const { return static_cast<bool>(_rewardGroupHandlerBehaviour->FirstRewardGroup()); }
  // This is the place of the copy, not that of the item in the column.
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

  // Kept between moves, so an attribute that a move does not write still holds its last value.
  Ostrel::NodeFlowData _ostrelData;
  // The pictures that Lend has hidden, kept so that the end of a move back can show them.
  engine::Ref<engine::SceneObject> _upperArticle, _lowerArticle;
  bool _isMainAnimPlaying = false;

  BOOST_DESCRIBE_CLASS(EventPassOstrelAnimationsBehaviour, (), (), (),
                       (_rewardGroupHandlerBehaviour, _upperTargetObject, _lowerTargetObject, _vfxUpperRewardItem,
                        _vfxLowerRewardItem, _lowerArticleAmountText, _ostrelController))
};
