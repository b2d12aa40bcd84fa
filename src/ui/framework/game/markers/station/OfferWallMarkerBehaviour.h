#pragma once
#include "ui/framework/game/markers/MarkerBehaviour.h"

class StateMachineComponent;

/// The sign of the offer wall. Without a promotion it goes after the first tap.
class OfferWallMarkerBehaviour : public MarkerBehaviour {
 public:
  using MarkerBehaviour::Init;
  void Init(engine::Transform& location);
  void ChangeMarkerState(bool hasPromotion);
  /// The marker there goes, unless a promotion runs.
  static void OpenOfferWall(const engine::Transform& markerLocation);
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  engine::Ref<StateMachineComponent> SignOfferStateMachine;
  engine::Ref<engine::Transform> _markerLocation;
  BOOST_DESCRIBE_CLASS(OfferWallMarkerBehaviour, (MarkerBehaviour), (), (), (SignOfferStateMachine))
};
