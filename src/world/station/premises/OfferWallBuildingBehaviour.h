/*
 * Declares a building that registers for no events: its model and marker follow the offer wall by
 * regular checks in Update.
 */
#pragma once
#include "world/station/BuildingBaseBehaviour.h"

class OfferWallMarkerBehaviour;

/// Stands while the offer wall is available.
class OfferWallBuildingBehaviour : public BuildingBaseBehaviour {
 public:
  engine::Ref<engine::Transform> MarkerLocation;
  // Start passes it to the manager and each availability check uses it, so it must be set before
  // Start.
  std::string Placement = "city";
  engine::Ref<engine::SceneObject> BuildingModel;

  void Start() override;
  void Update() override;
  bool IsInteractionPossible() const override { return true; }
  void BuildingClickAction() override;

 private:
  bool IsAvailable() const;
  bool IsMarkerDue() const;
  void TryInit();
  void TryUpdateMarker();

  // Empty until TryInit creates one.
  engine::Ref<OfferWallMarkerBehaviour> _marker;
  bool _showsPromotion = false;

  BOOST_DESCRIBE_CLASS(OfferWallBuildingBehaviour, (), (MarkerLocation, Placement, BuildingModel), (), ())
};
