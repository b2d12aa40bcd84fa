#pragma once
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
  void Init(Shared<ITripTarget> tripTarget);
  bool ShowsTrains() const { return !_shown.empty(); }

  void OnEnable() override;
  void OnDisable() override;

 private:
  using List = LayoutAnimatorPooled<BottomTrainsPanelInstance2019Behaviour, TrainToTripVo>;

  template <class E>
  void OnAnyEvent(const E&) {
    if (_tripTarget) Init(_tripTarget);
  }
  List& LayoutAnimator();
  /// A train that has left shows its countdown, and what speeds it up, where the player has just sent it.
  void KeepPlacesOfThoseAway(TrainList& trains) const;

  engine::Ref<engine::RectTransform> TrainInstanceParent;
  engine::Ref<BottomTrainsPanelInstance2019Behaviour> TrainInstancePrefab;
  float CullTolerance = 100;
  std::unique_ptr<LayoutAnimatorBase> _layoutAnimator;
  Shared<ITripTarget> _tripTarget;
  TrainList _shown;
  BOOST_DESCRIBE_CLASS(AvailableTrainsPanelBehaviour, (), (), (),
                       (TrainInstanceParent, TrainInstancePrefab, CullTolerance))
};
