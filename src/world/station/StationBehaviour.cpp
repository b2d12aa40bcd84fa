/*
 * Passes each new ground from the geometry switcher on to the managers of trains, factories, city
 * and rails. Start only hands over Reinitialize as the callback; the managers get their points
 * when the switcher calls it.
 */
#include "world/station/StationBehaviour.h"

#include "model/city/CityLoopModel.h"
#include "world/city/CityBuildingsManagers.h"
#include "world/city/CityRoadsManagers.h"
#include "world/station/FactoriesManagerBehaviour.h"
#include "world/station/PlayerStationRailsManagerBehaviour.h"
#include "world/station/StationGeometrySwitcher.h"
#include "world/station/StationGraphicsBehaviour.h"
#include "world/trains/TrainManagerBehaviour.h"

void StationBehaviour::Start() { StationGeometrySwitcher->Init(engine::Bind<&StationBehaviour::Reinitialize>(this)); }

void StationBehaviour::Reinitialize(StationGraphicsBehaviour& graphics) {
  MainCamera = graphics.Camera;
  // Searched for again at each new ground until one is found; without it the other managers are
  // still set up.
  if (!TrainManager) TrainManager = Object().GetComponentInChildren<TrainManagerBehaviour>(true);
  if (TrainManager) TrainManager->RegionCamera = MainCamera;
  FactoriesManager->Init(graphics.Factories, graphics.EventFactories);
  // Just one pair of managers gets the buildings and roads, chosen afresh for each ground.
  if (Context()->GetModel<ICityLoopModel>()->IsActive()) {
    CityLoopManager->Init(graphics.Buildings);
    CityLoopRoadsManager->Init(graphics.AllRoads());
  } else {
    CityBuildingsManager->Init(graphics.Buildings);
    RoadsManager->Init(graphics.AllRoads());
  }
  RailsManager->Init(graphics.Rails);
}
