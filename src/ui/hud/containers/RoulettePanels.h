#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ItemVO.h"

class LayoutSizeFitter;
class PresentationContext;
class RouletteInfiniteScrollBehaviour;
class SnapScrollHorizontalBehaviour;
class SnapStripBehaviour;
class TrainRouletteArticlesElementBehaviour;
class TrainRouletteTrainElementBehaviour;

/// A strip of all that a container can give.
class IRoulette {
 public:
  virtual ~IRoulette() = default;

  /// Builds the strip and lets it step. A guaranteed power other than 0 is shown on every train.
  virtual void Init(const std::vector<ItemVO>& rewards, const std::vector<ItemVO>& remainingRewards,
                    std::int32_t guaranteedTrainPower) = 0;
  virtual void StartAutoScroll() = 0;
  virtual void StartShuffleAnimation() = 0;
  /// An item that is not on the strip stops it at the first card.
  virtual void StopAllAndSelectItem(const ItemVO& item, engine::Delegate<> onItemSelected) = 0;
  /// Cuts the braking short.
  virtual void Stop() = 0;
};

/// What both roulettes do: they step from card to card until the player takes over, and the turntable shows the card
/// under the pointer.
class RoulettePanelBehaviour : public VornethBehavior<PresentationContext>, public IRoulette {
 public:
  enum class State { AutoScroll, ManualOverride, Shuffle, StopAtSpecific, Stopped };

  engine::Ref<engine::SceneObject> RegionBadge;
  engine::Ref<engine::Text> SelectedTrainRegionNumber;
  engine::Ref<engine::Transform> RouletteElementParent;
  engine::Ref<TrainRouletteTrainElementBehaviour> TrainElementPrefab;
  engine::Ref<TrainRouletteArticlesElementBehaviour> ArticlesElementPrefab;
  float AutoScrollDelay = 2;
  bool TurnOffAutoScrollAfterInteraction = true;

  void OnEnable() override;
  void OnDisable() override;
  void Update() override;

 protected:
  virtual SnapStripBehaviour& Strip() const = 0;
  virtual void ScrollTo(int index) = 0;
  virtual void SetState(State state);
  virtual void OnSnapIndexChanged(int snapIndex);

  /// How near counts as arrived in this state: a shuffle does not wait for the strip.
  float SnapThreshold() const { return _animationState == State::Shuffle ? 500 : 1; }
  void RemoveCards();
  void AddCard(int index, bool isCollected, std::int32_t guaranteedTrainPower);
  void ShowRewardByIndex(int index);
  void StepOnFrom(int index);
  /// Whatever its amount; -1 when it is not on the strip.
  int IndexOf(const ItemVO& item) const;

  std::vector<ItemVO> _rewards;
  std::vector<engine::Ref<TrainRouletteTrainElementBehaviour>> _trainElements;
  State _animationState = State::Stopped;

 private:
  void SetRegionNumber(const ItemVO& reward);
  void OnDragStarted();
  void OnRouletteElementClick(int index);

  std::vector<engine::Ref<TrainRouletteArticlesElementBehaviour>> _articleElements;
  std::optional<float> _timeSequence;  ///< seconds until the next step
  int _nextIndex = 0;

  BOOST_DESCRIBE_CLASS(RoulettePanelBehaviour, (),
                       (RegionBadge, SelectedTrainRegionNumber, RouletteElementParent, TrainElementPrefab,
                        ArticlesElementPrefab, AutoScrollDelay, TurnOffAutoScrollAfterInteraction),
                       (), ())
};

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

/// For containers whose trains come once each: every one has its card, and those won already are marked.
class TrainLuckyRoulettePanelBehaviour : public RoulettePanelBehaviour {
 public:
  engine::Ref<SnapScrollHorizontalBehaviour> ScrollBehaviour;
  engine::Ref<engine::CanvasGroup> CanvasGroup;

  void Init(const std::vector<ItemVO>& rewards, const std::vector<ItemVO>& remainingRewards,
            std::int32_t guaranteedTrainPower) override;
  void StartAutoScroll() override;
  void StartShuffleAnimation() override;
  void StopAllAndSelectItem(const ItemVO& item, engine::Delegate<> onItemSelected) override;
  void Stop() override {}

 private:
  SnapStripBehaviour& Strip() const override;
  void ScrollTo(int index) override;
  void SetState(State state) override;

  BOOST_DESCRIBE_CLASS(TrainLuckyRoulettePanelBehaviour, (RoulettePanelBehaviour), (ScrollBehaviour, CanvasGroup), (),
                       ())
};
