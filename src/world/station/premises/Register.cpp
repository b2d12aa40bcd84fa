/*
 * Registers the components of the station's premises with the engine in one call. The component
 * headers only forward-declare AudioSource, ParticleSystem and CinematicPoint, whose own headers
 * are included here to complete the types.
 */
#include "engine/audio/AudioSource.h"
#include "engine/world/ParticleSystem.h"
#include "world/camera/CinematicPoint.h"
#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/station/premises/AirportBuildingBehaviour.h"
#include "world/station/premises/CommunityTeamObjectSwitcher.h"
#include "world/station/premises/HeadquartersBuildingBehaviour.h"
#include "world/station/premises/MarivoBuildingBehaviour.h"
#include "world/station/premises/OfferWallBuildingBehaviour.h"
#include "world/station/premises/StationBuildingBehaviour.h"
#include "world/station/premises/StationDockBehaviour.h"
#include "world/station/premises/StationWarehouseBuildingBehaviour.h"

void RegisterWorldStationPremises() {
  // A component that is added to the premises has to join this list to be registered here.
  // EventBuildingBaseBehaviour is not in it, only classes that derive from it.
  engine::RegisterComponents<AirportBuildingBehaviour, CommunityTeamObjectSwitcher, HeadquartersBuildingBehaviour,
                             MarivoBuildingBehaviour, OfferWallBuildingBehaviour, StationBuildingBehaviour,
                             StationDockBehaviour, StationWarehouseBuildingBehaviour>();
}
