/*
 * Starts an animator's state at a random point whenever the component is enabled.
 */
#include "ui/framework/animation/SetRandomAnimationDelayBehaviour.h"

#include "engine/core/Random.h"

void SetRandomAnimationDelayBehaviour::OnEnable() {
  Animator->PlayFrom(TargetState, engine::Random::Range(0.0f, 1.0f));
}
