/*
 * Declares the pier's behaviour, which remembers when its containers left and passes clicks to a
 * ship manager handed in from outside.
 */
#pragma once
#include <optional>

#include "model/ships/ShipModel.h"
#include "world/station/BuildingBaseBehaviour.h"

class ShipManagerBehaviour;

/// The pier. A ship takes its containers along, and new ones come after a while.
class StationDockBehaviour : public BuildingBaseBehaviour {
 public:
  engine::Ref<engine::SceneObject> ContainerVisuals;
  float ContainerRefreshTime = 300;  ///< in seconds
  engine::Ref<engine::Transform> MarkerTransform;

  void Start() override;
  void Update() override;
  bool IsInteractionPossible() const override { return true; }
  void BuildingClickAction() override;
  // Has to be called before a click by a player of sufficient level, which goes straight to the
  // manager.
  void SetShipManager(const engine::Ref<ShipManagerBehaviour>& manager) { _shipManager = manager; }

 private:
  void OnShipAccepted(const ShipModel::OnShipAcceptedEvent&);

  engine::Ref<ShipManagerBehaviour> _shipManager;
  // Empty while no return is due; a value makes Update wait for it.
  std::optional<double> _emptiedAt;

  BOOST_DESCRIBE_CLASS(StationDockBehaviour, (), (ContainerVisuals, ContainerRefreshTime, MarkerTransform), (), ())
};
