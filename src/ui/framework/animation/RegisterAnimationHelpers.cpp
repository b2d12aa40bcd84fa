#include "ui/framework/animation/RegisterAnimationHelpers.h"

#include "ui/framework/animation/AnimatorBehaviours.h"
#include "ui/framework/animation/Fades.h"
#include "ui/framework/animation/SimpleAnimation.h"
#include "ui/framework/animation/Timelines.h"

void RegisterAnimationHelpers() {
  engine::RegisterComponents<AnimatorEventDispatcher, SetRandomAnimationDelayBehaviour, SimpleRotator,
                             ColorInterpolationBehaviour, FadeInGraphic, SimpleAnimationBehaviour,
                             FactoryAnimationHandler>();
  engine::RegisterAssets<ParticleControlAsset, ParticleControlTrack>();
}
