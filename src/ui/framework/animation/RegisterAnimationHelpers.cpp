/*
 * Registers the general animation components, together with the particle clip and track, in a
 * single call.
 */
#include "ui/framework/animation/RegisterAnimationHelpers.h"

#include "ui/framework/animation/AnimatorEventDispatcher.h"
#include "ui/framework/animation/ColorInterpolationBehaviour.h"
#include "ui/framework/animation/FactoryAnimationHandler.h"
#include "ui/framework/animation/FadeInGraphic.h"
#include "ui/framework/animation/ParticleControlTrack.h"
#include "ui/framework/animation/SetRandomAnimationDelayBehaviour.h"
#include "ui/framework/animation/SimpleAnimation.h"
#include "ui/framework/animation/SimpleRotator.h"

void RegisterAnimationHelpers() {
  // Both helpers that are added from code, AnimatorEventDispatcher and SimpleAnimationBehaviour,
  // are registered here beside those set up by hand.
  engine::RegisterComponents<AnimatorEventDispatcher, SetRandomAnimationDelayBehaviour, SimpleRotator,
                             ColorInterpolationBehaviour, FadeInGraphic, SimpleAnimationBehaviour,
                             FactoryAnimationHandler>();
  engine::RegisterAssets<ParticleControlAsset, ParticleControlTrack>();
}
