/*
 * Makes the component types for world animation known to the engine in a single call.
 */
#include "engine/animation/TimelinePlayer.h"
#include "engine/audio/AudioSource.h"
#include "world/animation/AnimatedEnvironment.h"
#include "world/animation/AnimationControllerBehaviour.h"
#include "world/animation/AnimationEventVFXBehaviour.h"
#include "world/animation/CityBuildingProceduralAnimationBehaviour.h"
#include "world/animation/EventBuildingCustomAnimationBehaviour.h"
#include "world/animation/SimpleAnimationHandler.h"

void RegisterWorldAnimation() {
  // The list is written by hand: a new component of this kind must be added here to be registered
  // along with the others.
  engine::RegisterComponents<AnimatedEnvironment, AnimationControllerBehaviour, AnimationEventVFXBehaviour,
                             CityBuildingProceduralAnimationBehaviour, EventBuildingCustomAnimationBehaviour,
                             SimpleAnimationHandler>();
}
