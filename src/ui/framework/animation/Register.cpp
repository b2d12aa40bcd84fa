/*
 * Registers the animation components and the particle track with the engine. It only announces the
 * types; their work starts when they sit on an object or a timeline.
 */
#include "ui/framework/animation/AnimatedScreenBehaviour.h"
#include "ui/framework/animation/AnimatorEventDispatcher.h"
#include "ui/framework/animation/ColorInterpolationBehaviour.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/animation/FactoryAnimationHandler.h"
#include "ui/framework/animation/FadeInGraphic.h"
#include "ui/framework/animation/Fader.h"
#include "ui/framework/animation/ParticleControlTrack.h"
#include "ui/framework/animation/SetRandomAnimationDelayBehaviour.h"
#include "ui/framework/animation/SimpleAnimation.h"
#include "ui/framework/animation/SimpleRotator.h"

void RegisterUiFrameworkAnimation() {
  // These types derive from the component class and are attached to scene objects.
  engine::RegisterComponents<AnimatedScreenBehaviour, AnimatorEventDispatcher, ColorInterpolationBehaviour,
                             ContractorSkeletonBehaviour, FactoryAnimationHandler, FadeInGraphic, Fader,
                             SetRandomAnimationDelayBehaviour, SimpleAnimationBehaviour, SimpleRotator>();
  // The clip type and its track are assets, so they go through a separate call from the
  // components.
  engine::RegisterAssets<ParticleControlAsset, ParticleControlTrack>();
}
