/*
 * Makes the scenery components known to the engine in a single call. The component headers only
 * forward-declare CinematicPoint and ParticleSystem, so their definitions are included here.
 */
#include "engine/world/ParticleSystem.h"
#include "world/camera/CinematicPoint.h"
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

void RegisterWorldLocalmapScenery() {
  // RegionQuestScenery is left out, being the shared base of the quest components. The play-once
  // extension has its own entry although it shares a header with the handler.
  engine::RegisterComponents<BillboardBehaviour, CommunityProgressTrackerBehaviour, LocationSkinSwitcherBehaviour,
                             MeshSwitcherQuestBehaviour, RegionAnimationHandler, RegionAnimationPlayOnceExtension,
                             RegionQuestButtonBehaviour, RegionQuestMilestoneBehaviour, Region_AnimationHandler,
                             Region_BridgeTrigger, UnlockedContentBehaviour>();
}
