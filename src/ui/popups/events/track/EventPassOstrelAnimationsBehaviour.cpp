/*
 * Hands the pictures of the first column to an animation graph, which moves copies of them to
 * their targets and back. Each move first hides the real picture and writes its sprite, rectangle
 * and panel into a shared data bag, then sends the bag along with an event. The graph reports back
 * through two listeners: the end of a move out lowers the playing flag, and the end of a move back
 * also shows the real pictures again. Init has to run before the moves, since it fills in the
 * targets and adds the listeners.
 */
#include "ui/popups/events/track/EventPassOstrelAnimationsBehaviour.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"

void EventPassOstrelAnimationsBehaviour::Init() {
  using Self = EventPassOstrelAnimationsBehaviour;
  // Clears what an earlier Init added, so that a second call does not leave each listener
  // registered twice.
  RemoveListeners();
  // Replaces the whole bag, which drops the sprites and sources of the previous track.
  _ostrelData = {{"upperTargetObject", _upperTargetObject}, {"lowerTargetObject", _lowerTargetObject}};
  _ostrelController->AddListener(MoveBackCompleteRewardGroupEventName, engine::Bind<&Self::OnMoveBackComplete>(this));
  _ostrelController->AddListener(MoveRewardCompleteGroupEventName, engine::Bind<&Self::OnMoveComplete>(this));
  _ostrelController->SendEvent(InitEventPassTabEventName, _ostrelData);
  _vfxUpperRewardItem->OnClick.Set(engine::Bind<&Self::OnClickUpperRewardItem>(this));
  _vfxLowerRewardItem->OnClick.Set(engine::Bind<&Self::OnClickLowerRewardItem>(this));
}

// The bindings are made afresh here, so removal relies on two bindings of the same method and
// object comparing equal.
void EventPassOstrelAnimationsBehaviour::RemoveListeners() {
  using Self = EventPassOstrelAnimationsBehaviour;
  StopGraph();
  _isMainAnimPlaying = false;
  _ostrelController->RemoveListener(MoveBackCompleteRewardGroupEventName,
                                    engine::Bind<&Self::OnMoveBackComplete>(this));
  _ostrelController->RemoveListener(MoveRewardCompleteGroupEventName, engine::Bind<&Self::OnMoveComplete>(this));
}

void EventPassOstrelAnimationsBehaviour::StopGraph() const {
  if (Ostrel::OstrelGraph* graph = _ostrelController->Graph()) graph->Stop();
}

void EventPassOstrelAnimationsBehaviour::MoveRewardGroup() {
  SetupUpperOstrelData();
  SetupLowerOstrelData();
  Move(MoveRewardGroupEventName, true);
}

void EventPassOstrelAnimationsBehaviour::MoveLowerSection() {
  SetupLowerOstrelData();
  Move(MoveRewardGroupEventName, false);
}

// With onlyMoveLowerReward set, the upper entries of the bag stay as they were, and
// isUpperMoveAnimation goes out as false.
void EventPassOstrelAnimationsBehaviour::MoveBackRewardGroup(bool onlyMoveLowerReward) {
  if (!onlyMoveLowerReward) SetupUpperOstrelData();
  SetupLowerOstrelData();
  Move(MoveBackRewardGroupEventName, !onlyMoveLowerReward);
}

void EventPassOstrelAnimationsBehaviour::SetupUpperOstrelData() {
  _upperArticle = Lend("upper", *_rewardGroupHandlerBehaviour->FirstRewardGroup()->UpperItem);
}

void EventPassOstrelAnimationsBehaviour::SetupLowerOstrelData() {
  const EventPassRewardItemBehaviour& item = *_rewardGroupHandlerBehaviour->FirstRewardGroup()->LowerItem;
  // The copy has a text of its own for the amount, so the value is carried over by hand; the upper
  // row has no such text.
  _lowerArticleAmountText->Value = *item.Item->ArticleAmount->Value;
  _lowerArticle = Lend("lower", item);
}

// The row is a prefix for the attribute names: "upper" gives upperSourceObject, upperArticleSprite
// and upperMainPanel. The item needs at least one child, as the first one serves as the panel.
engine::Ref<engine::SceneObject> EventPassOstrelAnimationsBehaviour::Lend(const std::string& row,
                                                                          const EventPassRewardItemBehaviour& item) {
  engine::Image& picture = *item.Item->ArticleImage;
  picture.Object().SetActive(false);
  _ostrelData.SetAttribute(row + "SourceObject", engine::Ref<engine::RectTransform>(&picture.GetRect()));
  _ostrelData.SetAttribute(row + "ArticleSprite", *picture.Sprite);
  _ostrelData.SetAttribute(row + "MainPanel",
                           engine::Ref<engine::Transform>(&item.Object().Children().at(0)->GetTransform()));
  return &picture.Object();
}

void EventPassOstrelAnimationsBehaviour::Move(const char* eventName, bool withUpper) {
  _ostrelData.SetAttribute("isUpperMoveAnimation", withUpper);
  _ostrelData.SetAttribute("isLowerMoveAnimation", true);
  // Raised before the event goes out, so that a completion reported during SendEvent is not
  // overwritten.
  _isMainAnimPlaying = true;
  _ostrelController->SendEvent(eventName, _ostrelData);
}

void EventPassOstrelAnimationsBehaviour::OnMoveComplete(const Ostrel::NodeFlowData&) { _isMainAnimPlaying = false; }

void EventPassOstrelAnimationsBehaviour::OnMoveBackComplete(const Ostrel::NodeFlowData&) {
  StopGraph();
  // The graph may have been stopped just before it put the copies away.
  _vfxUpperRewardItem->Object().SetActive(false);
  _vfxLowerRewardItem->Object().SetActive(false);
  // Either may be empty, for instance the upper one when only the lower section has moved so far.
  if (_upperArticle) _upperArticle->SetActive(true);
  if (_lowerArticle) _lowerArticle->SetActive(true);
  _isMainAnimPlaying = false;
}
