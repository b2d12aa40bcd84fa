/*
 * Holds the links between a station and the managers that populate it. The geometry switcher
 * reports a ground through Reinitialize, which takes the camera from it and hands its points to
 * the managers. Most links are reflected fields, while the camera and the train manager are filled
 * in at run time.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

class CameraBehaviour;
class CityBuildingsManagerBehaviour;
class CityLoopBuildingsManagerBehaviour;
class CityLoopRoadsManagerBehaviour;
class CityRoadsManagerBehaviour;
class FactoriesManagerBehaviour;
class PlayerStationRailsManagerBehaviour;
class StationBuildingBehaviour;
class StationDockBehaviour;
class StationGeometrySwitcher;
class StationGraphicsBehaviour;
class TrainManagerBehaviour;

/// Hands the station's ground to the managers that fill it, and again whenever it is replaced.
class StationBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// That of the present ground.
  engine::Ref<CameraBehaviour> MainCamera;

  engine::Ref<FactoriesManagerBehaviour> FactoriesManager;
  // Left out of the reflected fields: Reinitialize looks for it among the children, and it may
  // stay empty.
  engine::Ref<TrainManagerBehaviour> TrainManager;
  engine::Ref<CityBuildingsManagerBehaviour> CityBuildingsManager;
  // Used in place of CityBuildingsManager while the city loop is active, together with
  // CityLoopRoadsManager.
  engine::Ref<CityLoopBuildingsManagerBehaviour> CityLoopManager;
  engine::Ref<PlayerStationRailsManagerBehaviour> RailsManager;
  engine::Ref<CityRoadsManagerBehaviour> RoadsManager;
  engine::Ref<CityLoopRoadsManagerBehaviour> CityLoopRoadsManager;
  engine::Ref<StationDockBehaviour> DockBuilding;
  engine::Ref<StationBuildingBehaviour> MainStationBuilding;
  // The field has the same name as its type, so the type needs the leading colons.
  engine::Ref<::StationGeometrySwitcher> StationGeometrySwitcher;

  void Start() override;
  // Can run many times, so whatever a manager takes from the ground has to be replaceable.
  void Reinitialize(StationGraphicsBehaviour& graphics);

  BOOST_DESCRIBE_CLASS(StationBehaviour, (),
                       (FactoriesManager, CityBuildingsManager, CityLoopManager, RailsManager, RoadsManager,
                        CityLoopRoadsManager, DockBuilding, MainStationBuilding, StationGeometrySwitcher),
                       (), ())
};
