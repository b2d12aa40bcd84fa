#pragma once
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ItemVO.h"
#include "ui/hud/containers/IRoulette.h"

class PresentationContext;
class SnapStripBehaviour;
class TrainRouletteArticlesElementBehaviour;
class TrainRouletteTrainElementBehaviour;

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
  /// The card with its amount, else one of its kind; -1 when it is not on the strip.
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
