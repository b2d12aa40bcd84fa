/*
 * Runs the roulette that spins without end: it mixes the rewards, lays them out three times, turns
 * the train cards and then brakes on the prize. _stateToSet holds what comes after the turning,
 * and OnCardsHidden carries it out. A prize that arrives during the turning waits there too.
 */
#include "ui/hud/containers/TrainRoulettePanelBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/presentation/TurntablePresenter.h"
#include "engine/core/Random.h"
#include "model/definitions/TrainDefinition.h"
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/framework/lists/snap/RouletteInfiniteScrollBehaviour.h"
#include "ui/framework/lists/snap/SnapStripBehaviour.h"
#include "ui/hud/containers/TrainRouletteTrainElementBehaviour.h"

SnapStripBehaviour& TrainRoulettePanelBehaviour::Strip() const { return *_strip; }

void TrainRoulettePanelBehaviour::ScrollTo(int index) { _strip->ScrollToTargetIndex(index); }

void TrainRoulettePanelBehaviour::SetState(State state) {
  RoulettePanelBehaviour::SetState(state);
  _strip->InvalidateCallbackState();
  _strip->Threshold = SnapThreshold();
}

void TrainRoulettePanelBehaviour::OnSnapIndexChanged(int snapIndex) {
  // In a shuffle a snap report is the signal to go over to endless scrolling; no card is shown for
  // it.
  if (_animationState == State::Shuffle) return _strip->StartInfiniteScrolling();
  RoulettePanelBehaviour::OnSnapIndexChanged(snapIndex);
}

void TrainRoulettePanelBehaviour::OnDisable() {
  RoulettePanelBehaviour::OnDisable();
  // Without this, a delayed shuffle could still start on a disabled panel.
  CancelDelayedState();
}

void TrainRoulettePanelBehaviour::Init(const std::vector<ItemVO>& rewards, const std::vector<ItemVO>&,
                                       std::int32_t guaranteedTrainPower) {
  _rewards = GetMixedAndLoopedRewards(rewards);
  RebuildUI(guaranteedTrainPower);
  StartAutoScroll();
}

void TrainRoulettePanelBehaviour::RebuildUI(std::int32_t guaranteedTrainPower) {
  RemoveCards();
  const int count = static_cast<int>(_rewards.size());
  _strip->UnitCount = 3 * count;
  for (int unit = 0; unit < _strip->UnitCount; ++unit) AddCard(unit % count, false, guaranteedTrainPower);
  // The size is worked out after the cards are in place and before the strip is sent to the first
  // one.
  _sizeFitter->RecalculateSize();
  _sizeFitter->ForceRebuild();
  ScrollTo(0);
  Stop();
}

std::vector<ItemVO> TrainRoulettePanelBehaviour::GetMixedAndLoopedRewards(const std::vector<ItemVO>& rewards) const {
  std::vector<ItemVO> mixed;
  // 5 rewards become 10 cards, while a list of 7 or more is taken once.
  while (!rewards.empty() && mixed.size() < _minCardsPerScreen)
    mixed.insert(mixed.end(), rewards.begin(), rewards.end());
  std::ranges::stable_sort(mixed, {}, EstimateRewardValue);

  const int half = static_cast<int>(mixed.size()) / 2;
  for (const int start : {0, half}) {
    // Mixes each half within itself, so the split into low and high made by the sort is still
    // there for the next loop.
    for (int i = start; i < start + half; ++i) std::swap(mixed[i], mixed[engine::Random::Range(start, start + half)]);
  }
  // With 10 cards, places 0, 2 and 4 trade with 5, 7 and 9.
  for (int i = 0; i < half; i += 2) std::swap(mixed[i], mixed[i + half]);
  return mixed;
}

int TrainRoulettePanelBehaviour::EstimateRewardValue(const ItemVO& reward) {
  if (reward.Id != ItemType::Train) return 0;
  return static_cast<int>(Context()->Definitions().Get<TrainDefinition>(reward.Value)->Rarity);
}

void TrainRoulettePanelBehaviour::StartAutoScroll() {
  CancelDelayedState();
  // Returns before StepOnFrom, which cannot work on an empty list; the state stays as it was.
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
  if (longestDelay <= 0) return SetState(State::Shuffle);
  _stateToSet = State::Shuffle;
  // Stopped locks drags and clicks while the cards turn. It does not clear _stateToSet, so the
  // planned shuffle remains.
  SetState(State::Stopped);
  ScheduleOnce<&TrainRoulettePanelBehaviour::OnCardsHidden>(_maxTrainHideDelay +
                                                            TrainRouletteTrainElementBehaviour::HideAnimationLenght);
}

void TrainRoulettePanelBehaviour::OnCardsHidden() {
  // Emptied before acting on it, so that a prize arriving from now on brakes at once.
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
  if (!_stateToSet) return Brake();
  _stateToSet = State::StopAtSpecific;
}

void TrainRoulettePanelBehaviour::Brake() {
  // Comes before the strip gets its target, because the change of state also invalidates the
  // strip's callback state.
  SetState(State::StopAtSpecific);
  // An item missing from the strip is passed on as -1.
  _strip->StopInfiniteScrollingAtTargetIndex(IndexOf(_itemToScrollTo), std::exchange(_onItemSelected, {}));
  TriggerEventAsync(TurntablePresentationEvents::OnRouletteStopping{});
}

void TrainRoulettePanelBehaviour::Stop() {
  SetState(State::Stopped);
  _strip->SnapToCurrentTarget();
}
