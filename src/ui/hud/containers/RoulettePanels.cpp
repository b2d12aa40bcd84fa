/*
 * Runs two reward strips that share one base: the first spins without end and brakes on the prize,
 * the second scrolls along a plain row of cards. Update counts down and sends the strip to the
 * next card; the strip's snap report then reaches OnSnapIndexChanged, which shows that card on the
 * turntable and starts the countdown again. A drag or a click changes the state to ManualOverride
 * and so stops the countdown. SetState clears the countdown, so StepOnFrom has to come after it.
 * Cards look up _rewards by index, so the list is filled before AddCard runs.
 */
#include "ui/hud/containers/RoulettePanels.h"

#include "app/presentation/TurntablePresenter.h"
#include "engine/core/Random.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "ui/framework/lists/LayoutSizeFitter.h"
#include "ui/framework/lists/SnapScrolls.h"
#include "ui/hud/containers/RouletteCards.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "utils/scene/ObjectPool.h"
#include "world/turntable/TurntableWorldScreenBehaviour.h"

void RoulettePanelBehaviour::OnEnable() {
  Strip().OnSnapPositionChanged.Add(engine::Bind<&RoulettePanelBehaviour::OnSnapIndexChanged>(this));
  Strip().OnDragStarted.Add(engine::Bind<&RoulettePanelBehaviour::OnDragStarted>(this));
}

void RoulettePanelBehaviour::OnDisable() {
  // The bindings name the same methods and object as in OnEnable, so that each Remove finds the
  // handler added there.
  Strip().OnSnapPositionChanged.Remove(engine::Bind<&RoulettePanelBehaviour::OnSnapIndexChanged>(this));
  Strip().OnDragStarted.Remove(engine::Bind<&RoulettePanelBehaviour::OnDragStarted>(this));
}

void RoulettePanelBehaviour::Update() {
  // An empty timer means no stepping at all. With a delay of 2 and frames of 0.5 the step comes on
  // the fourth frame, when the rest reaches 0.
  if (!_timeSequence || (*_timeSequence -= engine::Time::FrameTime()) > 0) return;
  _timeSequence = AutoScrollDelay;
  // _nextIndex does not move here; it moves on when the strip reports its arrival, which also
  // restarts the delay.
  ScrollTo(_nextIndex);
}

void RoulettePanelBehaviour::SetState(State state) {
  _timeSequence.reset();
  // The player can move the strip in these two states alone; OnRouletteElementClick reads the same
  // switch to ignore clicks in the others.
  Strip().SetScrollRectActive(state == State::AutoScroll || state == State::ManualOverride);
  _animationState = state;
}

void RoulettePanelBehaviour::StepOnFrom(int index) {
  _timeSequence = AutoScrollDelay;
  // Wraps to the first card: with 7 rewards, index 6 gives 7 % 7 = 0. The list must not be empty,
  // or this divides by zero.
  _nextIndex = (index + 1) % static_cast<int>(_rewards.size());
}

void RoulettePanelBehaviour::OnSnapIndexChanged(int snapIndex) {
  if (snapIndex >= std::ssize(_rewards)) return;
  // While braking, just the region number follows the passing cards; the turntable is left alone.
  if (_animationState == State::StopAtSpecific) return SetRegionNumber(_rewards[snapIndex]);
  if (_animationState != State::AutoScroll && _animationState != State::ManualOverride) return;
  ShowRewardByIndex(snapIndex);
  // The timer was cleared on entering ManualOverride, so returning here keeps the strip still
  // until StartAutoScroll is called.
  if (_animationState == State::ManualOverride && TurnOffAutoScrollAfterInteraction) return;
  _animationState = State::AutoScroll;
  StepOnFrom(snapIndex);
}

void RoulettePanelBehaviour::OnDragStarted() {
  if (_animationState == State::AutoScroll) SetState(State::ManualOverride);
}

void RoulettePanelBehaviour::OnRouletteElementClick(int index) {
  // Clicks count in AutoScroll and ManualOverride only, so they cannot disturb a shuffle or the
  // braking.
  if (!Strip().IsScrollRectActive()) return;
  SetState(State::ManualOverride);
  ScrollTo(index);
}

void RoulettePanelBehaviour::ShowRewardByIndex(int index) {
  const ItemVO& reward = _rewards.at(index);
  // The badge comes before the check of the stage, so it is right even when the turntable is not
  // active.
  SetRegionNumber(reward);
  TurntablePrefabBehaviour& stage = TurntableWorldScreenBehaviour::Stage();
  if (!stage.IsActiveAndEnabled()) return;  // the popup is fading out
  if (reward.Id != ItemType::Train) return stage.SwitchToOpenedPartsContainer();
  stage.SwitchToTrain(*Context()->Definitions().Get<TrainDefinition>(reward.Value), true, true);
}

void RoulettePanelBehaviour::SetRegionNumber(const ItemVO& reward) {
  RegionBadge->SetActive(reward.Id == ItemType::Train);
  if (reward.Id != ItemType::Train) return;
  const auto train = Context()->Definitions().Get<TrainDefinition>(reward.Value);
  SelectedTrainRegionNumber->Value =
      std::to_string(TurntableInfoPanelBehaviour::GetDefaultRegion(*train, *Context())->Ordering);
}

int RoulettePanelBehaviour::IndexOf(const ItemVO& item) const {
  // Both sides are compared with amount 0, so an item of 50 finds a card of 20 of the same kind.
  // The first match wins when a reward is on the strip more than once.
  const auto found =
      std::ranges::find(_rewards, item.WithAmount(0), [](const ItemVO& card) { return card.WithAmount(0); });
  return found == _rewards.end() ? -1 : static_cast<int>(found - _rewards.begin());
}

void RoulettePanelBehaviour::RemoveCards() {
  // The lists are emptied as they are handed over, so no card that went back to the pool is still
  // held here.
  ObjectPool::ReturnInstancesToPool(std::exchange(_trainElements, {}), TrainElementPrefab);
  ObjectPool::ReturnInstancesToPool(std::exchange(_articleElements, {}), ArticlesElementPrefab);
  RegionBadge->SetActive(false);
}

void RoulettePanelBehaviour::AddCard(int index, bool isCollected, std::int32_t guaranteedTrainPower) {
  const ItemVO& reward = _rewards[index];
  // The card keeps its index in _rewards, not its place on the strip; in the endless roulette
  // three cards share one index.
  const auto onClick = engine::Delegate<>([this, index] { OnRouletteElementClick(index); }).OwnedBy(this);
  if (reward.Id == ItemType::Article) {
    _articleElements.emplace_back(&ObjectPool::RetrieveInstanceFromPool(*RouletteElementParent, ArticlesElementPrefab))
        ->Init(reward.ToArticle(), onClick);
  } else if (reward.Id == ItemType::Train) {
    _trainElements.emplace_back(&ObjectPool::RetrieveInstanceFromPool(*RouletteElementParent, TrainElementPrefab))
        ->Init(reward, isCollected, onClick, guaranteedTrainPower);
  }
}

SnapStripBehaviour& TrainRoulettePanelBehaviour::Strip() const { return *_strip; }

void TrainRoulettePanelBehaviour::ScrollTo(int index) { _strip->ScrollToTargetIndex(index); }

void TrainRoulettePanelBehaviour::SetState(State state) {
  // The base has to store the state first, because SnapThreshold reads it below.
  RoulettePanelBehaviour::SetState(state);
  _strip->InvalidateCallbackState();
  _strip->Threshold = SnapThreshold();
}

void TrainRoulettePanelBehaviour::OnSnapIndexChanged(int snapIndex) {
  if (_animationState == State::Shuffle) return _strip->StartInfiniteScrolling();
  RoulettePanelBehaviour::OnSnapIndexChanged(snapIndex);
}

void TrainRoulettePanelBehaviour::OnDisable() {
  RoulettePanelBehaviour::OnDisable();
  CancelDelayedState();
}

void TrainRoulettePanelBehaviour::Init(const std::vector<ItemVO>& rewards, const std::vector<ItemVO>&,
                                       std::int32_t guaranteedTrainPower) {
  RemoveCards();
  _rewards = GetMixedAndLoopedRewards(rewards);
  const int count = static_cast<int>(_rewards.size());
  // Three copies of the list make up the strip: 9 rewards give 27 cards, and unit 10 shows reward
  // 10 % 9 = 1.
  _strip->UnitCount = 3 * count;
  for (int unit = 0; unit < _strip->UnitCount; ++unit) AddCard(unit % count, false, guaranteedTrainPower);
  _sizeFitter->RecalculateSize();
  _sizeFitter->ForceRebuild();
  // The target is set before Stop, which has the strip snap to its current target. StartAutoScroll
  // comes last, since Stop clears the timer.
  ScrollTo(0);
  Stop();
  StartAutoScroll();
}

std::vector<ItemVO> TrainRoulettePanelBehaviour::GetMixedAndLoopedRewards(const std::vector<ItemVO>& rewards) const {
  std::vector<ItemVO> mixed;
  // Whole copies are added until there are at least 7 cards: 3 rewards grow to 6, then 9. The
  // check for an empty list keeps the loop from running for ever.
  while (!rewards.empty() && mixed.size() < _minCardsPerScreen)
    mixed.insert(mixed.end(), rewards.begin(), rewards.end());
  std::ranges::stable_sort(mixed, {}, [](const ItemVO& item) {
    return item.Id == ItemType::Train ? Context()->Definitions().Get<TrainDefinition>(item.Value)->Rarity
                                      : Rarity::None;
  });

  const int half = static_cast<int>(mixed.size()) / 2;
  for (const int start : {0, half}) {
    for (int i = start; i < start + half; ++i) std::swap(mixed[i], mixed[engine::Random::Range(start, start + half)]);
  }
  // After the sort the lower rarities fill the first half and the higher ones the second. With 8
  // cards, places 0 and 2 trade with 4 and 6, so both halves alternate between low and high.
  for (int i = 0; i < half; i += 2) std::swap(mixed[i], mixed[i + half]);
  return mixed;
}

void TrainRoulettePanelBehaviour::StartAutoScroll() {
  // A shuffle still waiting for the cards to turn would otherwise start in the middle of the
  // stepping.
  CancelDelayedState();
  if (_rewards.empty()) return;
  for (const auto& card : _trainElements) card->Clear();
  SetState(State::AutoScroll);
  StepOnFrom(_strip->TargetIndex());
}

void TrainRoulettePanelBehaviour::StartShuffleAnimation() {
  RegionBadge->SetActive(false);
  float longestDelay = 0;
  for (const auto& card : _trainElements) {
    const float delay = engine::Random::Range(_minTrainHideDelay, _maxTrainHideDelay);
    card->Clear();
    card->Hide(delay);
    longestDelay = std::max(longestDelay, delay);
  }
  // With no train cards, or no delay on any of them, there is nothing to wait for.
  if (longestDelay <= 0) return SetState(State::Shuffle);
  _stateToSet = State::Shuffle;
  SetState(State::Stopped);
  // Waits for the longest delay possible, not the longest drawn, so the last card has turned
  // whatever the dice gave.
  ScheduleOnce<&TrainRoulettePanelBehaviour::OnCardsHidden>(_maxTrainHideDelay +
                                                            TrainRouletteTrainElementBehaviour::HideAnimationLenght);
}

void TrainRoulettePanelBehaviour::OnCardsHidden() {
  const std::optional<State> state = std::exchange(_stateToSet, std::nullopt);
  if (state == State::StopAtSpecific) return Brake();
  if (state) SetState(*state);
}

void TrainRoulettePanelBehaviour::CancelDelayedState() {
  Unschedule<&TrainRoulettePanelBehaviour::OnCardsHidden>();
  _stateToSet.reset();
}

void TrainRoulettePanelBehaviour::StopAllAndSelectItem(const ItemVO& item, engine::Delegate<> onItemSelected) {
  _itemToScrollTo = item;
  _onItemSelected = std::move(onItemSelected);
  // Once the cards have turned it brakes at once; before that, the waiting state is changed and
  // OnCardsHidden does the braking.
  if (!_stateToSet) return Brake();
  _stateToSet = State::StopAtSpecific;
}

void TrainRoulettePanelBehaviour::Brake() {
  SetState(State::StopAtSpecific);
  // The callback is moved out as it is passed on, so a later braking cannot hand it over again.
  _strip->StopInfiniteScrollingAtTargetIndex(IndexOf(_itemToScrollTo), std::exchange(_onItemSelected, {}));
  TriggerEventAsync(TurntablePresentationEvents::OnRouletteStopping{});
}

void TrainRoulettePanelBehaviour::Stop() {
  SetState(State::Stopped);
  _strip->SnapToCurrentTarget();
}

SnapStripBehaviour& TrainLuckyRoulettePanelBehaviour::Strip() const { return *ScrollBehaviour; }

void TrainLuckyRoulettePanelBehaviour::ScrollTo(int index) { ScrollBehaviour->ScrollToTargetIndex(index); }

void TrainLuckyRoulettePanelBehaviour::SetState(State state) {
  RoulettePanelBehaviour::SetState(state);
  ScrollBehaviour->PositionThreshold = SnapThreshold();
  CanvasGroup->Alpha = state == State::Shuffle ? 0.f : 1.f;
}

void TrainLuckyRoulettePanelBehaviour::Init(const std::vector<ItemVO>& rewards,
                                            const std::vector<ItemVO>& remainingRewards,
                                            std::int32_t guaranteedTrainPower) {
  RemoveCards();
  _rewards = rewards;
  ScrollBehaviour->UnitCount = static_cast<int>(_rewards.size());
  for (int i = 0; i < ScrollBehaviour->UnitCount; ++i) {
    // A reward with no equal among the remaining ones is marked as collected.
    AddCard(i, std::ranges::count(remainingRewards, _rewards[i]) == 0, guaranteedTrainPower);
  }
  StartAutoScroll();
}

void TrainLuckyRoulettePanelBehaviour::StartAutoScroll() {
  if (_rewards.empty()) return SetState(State::Stopped);
  SetState(State::AutoScroll);
  const int middle = static_cast<int>(_rewards.size()) / 2;
  ScrollTo(middle);
  // Shown directly, without waiting for the strip to report its arrival at the middle card.
  ShowRewardByIndex(middle);
  StepOnFrom(middle);
}

void TrainLuckyRoulettePanelBehaviour::StartShuffleAnimation() {
  RegionBadge->SetActive(false);
  SetState(State::Shuffle);
}

void TrainLuckyRoulettePanelBehaviour::StopAllAndSelectItem(const ItemVO& item, engine::Delegate<> onItemSelected) {
  SetState(State::StopAtSpecific);
  ScrollBehaviour->ScrollToTargetIndex(IndexOf(item), std::move(onItemSelected));
}
