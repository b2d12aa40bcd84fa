/*
 * Drives a roulette with one card per reward, on a strip that does not loop its list. Init builds
 * the cards and starts the stepping from the middle; a shuffle hides the whole strip, and choosing
 * the prize shows it again and scrolls there. The base does the timing and the turntable.
 */
#include "ui/hud/containers/TrainLuckyRoulettePanelBehaviour.h"

#include "ui/framework/lists/snap/SnapScrollHorizontalBehaviour.h"
#include "ui/framework/lists/snap/SnapStripBehaviour.h"

SnapStripBehaviour& TrainLuckyRoulettePanelBehaviour::Strip() const { return *ScrollBehaviour; }

void TrainLuckyRoulettePanelBehaviour::ScrollTo(int index) { ScrollBehaviour->ScrollToTargetIndex(index); }

void TrainLuckyRoulettePanelBehaviour::SetState(State state) {
  RoulettePanelBehaviour::SetState(state);
  // Has to follow the call to the base, which stores the state that SnapThreshold looks at: 500 in
  // a shuffle, 1 otherwise.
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
    AddCard(i, std::ranges::count(remainingRewards, _rewards[i]) == 0, guaranteedTrainPower);
  }
  StartAutoScroll();
}

void TrainLuckyRoulettePanelBehaviour::StartAutoScroll() {
  // This also keeps StepOnFrom from dividing by a size of zero.
  if (_rewards.empty()) return SetState(State::Stopped);
  SetState(State::AutoScroll);
  // 5 rewards start at index 2 and 6 at index 3; with 5, the next step then goes to 3.
  const int middle = static_cast<int>(_rewards.size()) / 2;
  ScrollTo(middle);
  ShowRewardByIndex(middle);
  StepOnFrom(middle);
}

void TrainLuckyRoulettePanelBehaviour::StartShuffleAnimation() {
  RegionBadge->SetActive(false);
  SetState(State::Shuffle);
}

void TrainLuckyRoulettePanelBehaviour::StopAllAndSelectItem(const ItemVO& item, engine::Delegate<> onItemSelected) {
  // Leaving Shuffle makes the strip visible again and sets the threshold back to 1, so the
  // callback waits for a close arrival.
  SetState(State::StopAtSpecific);
  ScrollBehaviour->ScrollToTargetIndex(IndexOf(item), std::move(onItemSelected));
}
