/*
 * Keeps one text widget in step with a trip target by rebuilding its line on events and on timed
 * updates.
 */
#pragma once
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainModel.h"

class PresentationContext;

/// One line on what a train would do at a place, or why none can go.
class TripInfoTextBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(Shared<ITripTarget> tripTarget);

  void OnEnable() override;
  void OnDisable() override;
  void Update() override;

 private:
  template <class E>
  void OnAnyEventReceived(const E&) {
    // The event's content is ignored, since Init works everything out afresh; before the first
    // Init there is nothing to refresh.
    if (_initialTripTarget) Init(_initialTripTarget);
  }
  std::string NormalText() const;
  std::string ErrorText() const;

  engine::Ref<engine::Text> InfoText;
  engine::Color NormalTextColor, ErrorTextColor;
  Shared<ITripTarget> _initialTripTarget;
  // Written by Init, then read by ErrorText.
  ITrainModel::DispatchErrorState _lastErrorState = ITrainModel::DispatchErrorState::None;
  BOOST_DESCRIBE_CLASS(TripInfoTextBehaviour, (), (), (), (InfoText, NormalTextColor, ErrorTextColor))
};
