/*
 * Registers everything the local map is built from in a single call. The component list joins the
 * map's core with its quest scenery, animations, location skins, shared materials and road
 * managers. The region-loaded event goes separately to the event catalogue, which is not part of
 * the component list.
 */
#include "world/localmap/RegisterLocalMap.h"

#include "engine/graphics/Sprite.h"
#include "engine/world/ParticleSystem.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicPoint.h"
#include "world/city/CityRoadsManagers.h"
#include "world/localmap/LocalMapCinematicBehaviour.h"
#include "world/localmap/LocalMapLocationBehaviour.h"
#include "world/localmap/LocalMapPreloaderBehaviour.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"
#include "world/localmap/scenery/BillboardBehaviour.h"
#include "world/localmap/scenery/CommunityProgressTrackerBehaviour.h"
#include "world/localmap/scenery/LocationSkinSwitcherBehaviour.h"
#include "world/localmap/scenery/MeshSwitcherQuestBehaviour.h"
#include "world/localmap/scenery/RegionAnimationHandler.h"
#include "world/localmap/scenery/RegionQuestButtonBehaviour.h"
#include "world/localmap/scenery/RegionQuestMilestoneBehaviour.h"
#include "world/localmap/scenery/Region_AnimationHandler.h"
#include "world/localmap/scenery/Region_BridgeTrigger.h"
#include "world/localmap/scenery/UnlockedContentBehaviour.h"
#include "world/materials/SharedMaterialManagerBehaviour.h"

void RegisterLocalMap() {
  // RegionAnimationHandler and Region_AnimationHandler are different types and both are needed:
  // the first plays a clip after a delay, the second opens and closes one. A component left out
  // here is not registered by this call. LocalMapRegionBehaviour has no include of its own above
  // and arrives through the world screen's header.
  engine::RegisterComponents<LocalMapWorldScreenBehaviour, LocalMapRegionBehaviour, LocalMapLocationBehaviour,
                             LocalMapStationBuildingBehaviour, LocalMapCinematicBehaviour, LocalMapPreloaderBehaviour,
                             LocationSkinSwitcherBehaviour, CommunityProgressTrackerBehaviour, UnlockedContentBehaviour,
                             MeshSwitcherQuestBehaviour, RegionQuestButtonBehaviour, RegionQuestMilestoneBehaviour,
                             RegionAnimationHandler, RegionAnimationPlayOnceExtension, Region_AnimationHandler,
                             Region_BridgeTrigger, BillboardBehaviour, SharedMaterialManagerBehaviour,
                             CityRoadsManagerBehaviour, CityLoopRoadsManagerBehaviour>();
  EventCatalogue::Register<OnRegionLoadedEvent>();
}
