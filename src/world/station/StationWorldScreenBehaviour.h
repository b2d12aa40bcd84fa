#pragma once
#include "app/screens/ScreenBaseBehaviour.h"
#include "world/station/StationBehaviour.h"

class ShipManagerBehaviour;

/// The home screen's world: where others find its camera and its main buildings.
class StationWorldScreenBehaviour : public ScreenBaseBehaviour {
 public:
  engine::Ref<StationBehaviour> DefaultStation;
  engine::Ref<ShipManagerBehaviour> ShipManager;

  void Start() override { UpdateManagers(); }
  /// The trains get their camera from the station itself, with each ground.
  void UpdateManagers();

  /// None until the station has started.
  engine::Ref<CameraBehaviour> MainCamera() const { return DefaultStation->MainCamera; }
  engine::Ref<FactoriesManagerBehaviour> FactoriesManager() const { return DefaultStation->FactoriesManager; }
  engine::Ref<StationDockBehaviour> DockBuilding() const { return DefaultStation->DockBuilding; }
  engine::Ref<StationBuildingBehaviour> MainStationBuilding() const { return DefaultStation->MainStationBuilding; }

  BOOST_DESCRIBE_CLASS(StationWorldScreenBehaviour, (ScreenBaseBehaviour), (DefaultStation, ShipManager), (), ())
};
