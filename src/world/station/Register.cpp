/*
 * Registers the station's own scene components with the engine in one call. The types listed are a
 * subset of those in RegisterStation, which adds the premises, the city and the events. The
 * included headers reach further than the list: they also cover classes that the component headers
 * only forward-declare for their fields, such as MeshSwitcherBehaviour for the rails manager.
 */
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicPoint.h"
#include "world/city/CityBuildingsManagers.h"
#include "world/city/CityRoadsManagers.h"
#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/ships/ShipManagerBehaviour.h"
#include "world/station/AnimatedBuildings.h"
#include "world/station/FactoriesManagerBehaviour.h"
#include "world/station/FactoriesPreloaderBehaviour.h"
#include "world/station/FactoryParcels.h"
#include "world/station/PlayerStationPlatformBehaviour.h"
#include "world/station/PlayerStationRailsManagerBehaviour.h"
#include "world/station/PointBehaviour.h"
#include "world/station/StationBehaviour.h"
#include "world/station/StationCinematicBehaviour.h"
#include "world/station/StationGeometrySwitcher.h"
#include "world/station/StationGraphicsBehaviour.h"
#include "world/station/StationWorldScreenBehaviour.h"
#include "world/station/TrainInstanceBehaviour.h"
#include "world/station/premises/StationBuildingBehaviour.h"
#include "world/station/premises/StationDockBehaviour.h"

void RegisterWorldStation() {
  // Components only: the events these classes send or listen for are not entered in the event
  // catalogue here.
  engine::RegisterComponents<AnimatedEventBuildingBehaviour, AnimatedFactoryBehaviour, EventFactoryParcelBehaviour,
                             FactoriesManagerBehaviour, FactoriesPreloaderBehaviour, FactoryParcelBehaviour,
                             PlayerStationPlatformBehaviour, PlayerStationRailsManagerBehaviour, PointBehaviour,
                             StationBehaviour, StationCinematicBehaviour, StationGeometrySwitcher,
                             StationGraphicsBehaviour, StationWorldScreenBehaviour, TrainInstanceBehaviour>();
}
