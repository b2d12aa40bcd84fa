#pragma once
#include "model/values/ItemVO.h"
#include "ui/hud/containers/RoulettePanelBehaviour.h"

class LayoutSizeFitter;
class RouletteInfiniteScrollBehaviour;
class SnapStripBehaviour;

/// The endless roulette: its cards turn their backs, then it spins and brakes on the prize.
class TrainRoulettePanelBehaviour : public RoulettePanelBehaviour {
 public:
  void Init(const std::vector<ItemVO>& rewards, const std::vector<ItemVO>& remainingRewards,
            std::int32_t guaranteedTrainPower) override;
  void StartAutoScroll() override;
  void StartShuffleAnimation() override;
  void StopAllAndSelectItem(const ItemVO& item, engine::Delegate<> onItemSelected) override;
  void Stop() override;
  void OnDisable() override;

 private:
  static constexpr std::size_t _minCardsPerScreen = 7;

  SnapStripBehaviour& Strip() const override;
  void ScrollTo(int index) override;
  void SetState(State state) override;
  void OnSnapIndexChanged(int snapIndex) override;

  /// Enough to fill the screen, with rare and common ones side by side.
  std::vector<ItemVO> GetMixedAndLoopedRewards(const std::vector<ItemVO>& rewards) const;
  static int EstimateRewardValue(const ItemVO& reward);
  /// Three copies of the rewards, so that the strip has no end.
  void RebuildUI(std::int32_t guaranteedTrainPower);
  void OnCardsHidden();
  void CancelDelayedState();
  void Brake();

  engine::Ref<RouletteInfiniteScrollBehaviour> _strip;
  engine::Ref<LayoutSizeFitter> _sizeFitter;
  float _minTrainHideDelay = 0;
  float _maxTrainHideDelay = 0;

  std::optional<State> _stateToSet;  ///< when the cards have turned
  ItemVO _itemToScrollTo;
  engine::Delegate<> _onItemSelected;

  BOOST_DESCRIBE_CLASS(TrainRoulettePanelBehaviour, (RoulettePanelBehaviour), (), (),
                       (_strip, _sizeFitter, _minTrainHideDelay, _maxTrainHideDelay))
};
