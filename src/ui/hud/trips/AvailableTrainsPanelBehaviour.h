#pragma once
#include <optional>

#include "engine/core/Shared.h"
#include "engine/ui/RectTransform.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/ITripTarget.h"
#include "model/trains/TrainModel.h"
#include "utils/layout/LayoutAnimatorPooled.h"

class BottomTrainsPanelInstance2019Behaviour;
class PresentationContext;

/// The strip of the trains that can serve a place, or are busy.
class AvailableTrainsPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// Once a train was unloaded, the cards keep their places until the player has had time to tap the next one.
  void Init(Shared<ITripTarget> tripTarget);
  bool ShowsTrains() const { return !_shown.empty(); }

  void OnEnable() override;
  void Update() override;
  void OnDisable() override;

 private:
  using List = LayoutAnimatorPooled<BottomTrainsPanelInstance2019Behaviour, TrainToTripVo>;

  template <class E>
  void OnAnyEvent(const E&) {
    if (_tripTarget) Init(_tripTarget);
  }
  void OnTrainUnload(const TrainModel::OnTrainUnloadEvent& event);
  List& LayoutAnimator();
  /// A train that has left shows its countdown, and what speeds it up, where the player has just sent it.
  void KeepPlacesOfThoseAway(TrainList& trains) const;

  engine::Ref<engine::RectTransform> TrainInstanceParent;
  engine::Ref<BottomTrainsPanelInstance2019Behaviour> TrainInstancePrefab;
  float CullTolerance = 100;
  std::unique_ptr<LayoutAnimatorBase> _layoutAnimator;
  Shared<ITripTarget> _tripTarget;
  TrainList _shown;
  std::optional<double> _heldUntil;
  BOOST_DESCRIBE_CLASS(AvailableTrainsPanelBehaviour, (), (), (),
                       (TrainInstanceParent, TrainInstancePrefab, CullTolerance))
};
