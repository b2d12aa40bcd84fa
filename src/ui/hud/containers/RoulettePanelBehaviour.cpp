/*
 * Drives a strip of reward cards that steps on by itself, gives way to drags and clicks, and shows
 * the current reward on the turntable stage. SetState chooses the mode and cancels any pending
 * step. Update counts down and scrolls to _nextIndex; the strip's snap event then shows that
 * reward and plans the following step, so one step leads to the next. Cards are known by their
 * index in _rewards, which must therefore keep its order while they are in use.
 */
#include "ui/hud/containers/RoulettePanelBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "ui/framework/lists/snap/SnapStripBehaviour.h"
#include "ui/hud/containers/TrainRouletteArticlesElementBehaviour.h"
#include "ui/hud/containers/TrainRouletteTrainElementBehaviour.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "utils/scene/ObjectPool.h"
#include "world/turntable/TurntableWorldScreenBehaviour.h"

void RoulettePanelBehaviour::OnEnable() {
  Strip().OnSnapPositionChanged.Add(engine::Bind<&RoulettePanelBehaviour::OnSnapIndexChanged>(this));
  Strip().OnDragStarted.Add(engine::Bind<&RoulettePanelBehaviour::OnDragStarted>(this));
}

void RoulettePanelBehaviour::OnDisable() {
  Strip().OnSnapPositionChanged.Remove(engine::Bind<&RoulettePanelBehaviour::OnSnapIndexChanged>(this));
  Strip().OnDragStarted.Remove(engine::Bind<&RoulettePanelBehaviour::OnDragStarted>(this));
}

void RoulettePanelBehaviour::Update() {
  // No countdown, no step. With 0.03 left, a frame of 0.05 brings it to -0.02 and the scroll
  // starts.
  if (!_timeSequence || (*_timeSequence -= engine::Time::FrameTime()) > 0) return;
  // Armed again at once, so that a scroll that ends without a snap event is repeated after the
  // delay.
  _timeSequence = AutoScrollDelay;
  ScrollTo(_nextIndex);
}

void RoulettePanelBehaviour::SetState(State state) {
  // Entering AutoScroll this way does not yet move the strip: a countdown has to be started
  // afterwards, as StepOnFrom does.
  _timeSequence.reset();
  Strip().SetScrollRectActive(state == State::AutoScroll || state == State::ManualOverride);
  _animationState = state;
}

void RoulettePanelBehaviour::StepOnFrom(int index) {
  _timeSequence = AutoScrollDelay;
  // Wraps round: with 5 rewards, index 4 leads to 0. The list must not be empty, or this divides
  // by zero.
  _nextIndex = (index + 1) % static_cast<int>(_rewards.size());
}

void RoulettePanelBehaviour::OnSnapIndexChanged(int snapIndex) {
  if (snapIndex >= std::ssize(_rewards)) return;
  // While heading for a chosen card only the region number follows the strip; the stage is left
  // alone and no further step is planned.
  if (_animationState == State::StopAtSpecific) return SetRegionNumber(_rewards[snapIndex]);
  if (_animationState != State::AutoScroll && _animationState != State::ManualOverride) return;
  ShowRewardByIndex(snapIndex);
  // After a drag or click the strip goes on by itself from the card it snapped to, unless this
  // setting keeps it in manual mode.
  if (_animationState == State::ManualOverride && TurnOffAutoScrollAfterInteraction) return;
  _animationState = State::AutoScroll;
  StepOnFrom(snapIndex);
}

void RoulettePanelBehaviour::OnDragStarted() {
  if (_animationState == State::AutoScroll) SetState(State::ManualOverride);
}

void RoulettePanelBehaviour::OnRouletteElementClick(int index) {
  // Clicks count only while the strip can be scrolled, that is in the two modes for which SetState
  // activates it.
  if (!Strip().IsScrollRectActive()) return;
  SetState(State::ManualOverride);
  ScrollTo(index);
}

void RoulettePanelBehaviour::ShowRewardByIndex(int index) {
  const ItemVO& reward = _rewards.at(index);
  SetRegionNumber(reward);
  TurntablePrefabBehaviour& stage = TurntableWorldScreenBehaviour::Stage();
  if (!stage.IsActiveAndEnabled()) return;  // the popup is fading out
  if (reward.Id != ItemType::Train) return stage.SwitchToOpenedPartsContainer();
  stage.SwitchToTrain(*Context()->Definitions().Get<TrainDefinition>(reward.Value));
}

void RoulettePanelBehaviour::SetRegionNumber(const ItemVO& reward) {
  RegionBadge->SetActive(reward.Id == ItemType::Train);
  if (reward.Id != ItemType::Train) return;
  const auto train = Context()->Definitions().Get<TrainDefinition>(reward.Value);
  SelectedTrainRegionNumber->Value =
      std::to_string(TurntableInfoPanelBehaviour::GetDefaultRegion(*train, *Context())->Ordering);
}

int RoulettePanelBehaviour::IndexOf(const ItemVO& item) const {
  const auto kind = [](const ItemVO& card) { return card.WithAmount(0); };
  // Looks for the exact item first, then for one that differs only in amount: 30 of an article
  // finds the card with 50 of it if there is no card with 30. The result is -1 if neither exists.
  auto found = std::ranges::find(_rewards, item);
  if (found == _rewards.end()) found = std::ranges::find(_rewards, kind(item), kind);
  return found == _rewards.end() ? -1 : static_cast<int>(found - _rewards.begin());
}

void RoulettePanelBehaviour::RemoveCards() {
  // The lists are emptied as the cards go back, so none of them still refers to a card the pool
  // may hand out again.
  ObjectPool::ReturnInstancesToPool(std::exchange(_trainElements, {}), TrainElementPrefab);
  ObjectPool::ReturnInstancesToPool(std::exchange(_articleElements, {}), ArticlesElementPrefab);
  RegionBadge->SetActive(false);
}

void RoulettePanelBehaviour::AddCard(int index, bool isCollected, std::int32_t guaranteedTrainPower) {
  const ItemVO& reward = _rewards[index];
  // Captures the index and not the reward, so a click scrolls to whatever position the card was
  // given here.
  const auto onClick = engine::Delegate<>([this, index] { OnRouletteElementClick(index); }).OwnedBy(this);
  if (reward.Id == ItemType::Article) {
    _articleElements.emplace_back(&ObjectPool::RetrieveInstanceFromPool(*RouletteElementParent, ArticlesElementPrefab))
        ->Init(reward.ToArticle(), onClick);
  } else if (reward.Id == ItemType::Train) {
    _trainElements.emplace_back(&ObjectPool::RetrieveInstanceFromPool(*RouletteElementParent, TrainElementPrefab))
        ->Init(reward, isCollected, onClick, guaranteedTrainPower);
  }
}
