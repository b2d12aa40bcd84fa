/*
 * Registers the map's core components with the engine and its region-loaded event with the event
 * catalogue, all in one function.
 */
#include "framework/events/IEvent.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicPoint.h"
#include "world/localmap/LocalMapCinematicBehaviour.h"
#include "world/localmap/LocalMapLocationBehaviour.h"
#include "world/localmap/LocalMapPreloaderBehaviour.h"
#include "world/localmap/LocalMapRegionBehaviour.h"
#include "world/localmap/LocalMapRegionHandler.h"
#include "world/localmap/LocalMapStationBuildingBehaviour.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

// Covers the screen, regions, locations, station, cinematics and preloader. Quest and animation
// scenery is not in this list.
void RegisterWorldLocalmap() {
  engine::RegisterComponents<LocalMapCinematicBehaviour, LocalMapLocationBehaviour, LocalMapPreloaderBehaviour,
                             LocalMapRegionBehaviour, LocalMapStationBuildingBehaviour, LocalMapWorldScreenBehaviour>();
  EventCatalogue::Register<OnRegionLoadedEvent>();
}
