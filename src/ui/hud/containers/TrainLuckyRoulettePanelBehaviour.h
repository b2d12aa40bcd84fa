/*
 * Declares the roulette that gives every reward a single card and tells the collected ones from
 * the remaining ones. It supplies its strip, scrolling and state change to the shared base, which
 * calls them while stepping.
 */
#pragma once
#include "engine/ui/Canvas.h"
#include "model/values/ItemVO.h"
#include "ui/hud/containers/RoulettePanelBehaviour.h"

class SnapScrollHorizontalBehaviour;
class SnapStripBehaviour;

/// For containers whose trains come once each: every one has its card, and those won already are marked.
class TrainLuckyRoulettePanelBehaviour : public RoulettePanelBehaviour {
 public:
  engine::Ref<SnapScrollHorizontalBehaviour> ScrollBehaviour;
  // Its alpha is 0 during a shuffle and 1 in the other states.
  engine::Ref<engine::CanvasGroup> CanvasGroup;

  void Init(const std::vector<ItemVO>& rewards, const std::vector<ItemVO>& remainingRewards,
            std::int32_t guaranteedTrainPower) override;
  void StartAutoScroll() override;
  void StartShuffleAnimation() override;
  void StopAllAndSelectItem(const ItemVO& item, engine::Delegate<> onItemSelected) override;
  // Does nothing, so a scroll towards the prize runs on to its end.
  void Stop() override {}

 private:
  SnapStripBehaviour& Strip() const override;
  void ScrollTo(int index) override;
  void SetState(State state) override;

  BOOST_DESCRIBE_CLASS(TrainLuckyRoulettePanelBehaviour, (RoulettePanelBehaviour), (ScrollBehaviour, CanvasGroup), (),
                       ())
};
