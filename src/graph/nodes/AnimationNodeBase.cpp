/*
 * Runs a node's movement as a tween and lets the flow go on when it completes. ExecuteOnTarget
 * asks AnimateOnTarget for the tween; none means the end is already shown, so ExecuteEnd follows
 * at once. Otherwise the tween waits in _activeTweens, where Stop_Internal can kill it.
 */
#include "graph/nodes/AnimationNodeBase.h"

namespace Ostrel {

void AnimationNodeBase::Stop_Internal() {
  // The list is emptied first, so a callback that changes _activeTweens cannot disturb this loop.
  for (const OstrelTween::Pointer& tween : std::exchange(_activeTweens, {})) tween->Kill();
}

void AnimationNodeBase::ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) {
  const OstrelTween::Pointer tween = AnimateOnTarget(target, flowData);
  if (tween == nullptr) return ExecuteEnd(flowData);
  _activeTweens.push_back(tween);
  tween->OnComplete([this, life = GetLife(), own = tween.get(), flowData]() mutable {
    if (life.expired()) return;
    std::erase_if(_activeTweens, [&](const OstrelTween::Pointer& active) { return active.get() == own; });
    ExecuteEnd(flowData);
  });
  tween->Start();
}

OstrelTween::Pointer AnimationNodeBase::Animate(const engine::Ref<engine::Lived>& part, float time, float delay,
                                                std::function<void(float)> step) {
  // Without time there is no tween, and the delay is skipped as well.
  if (time == 0) {
    step(1);
    return nullptr;
  }
  const OstrelTween::Pointer tween = OstrelTween::To(part, 0, 1, time);
  tween->SetDelay(delay).OnUpdate(
      [this, life = GetLife(), part, step = std::move(step), self = tween.get()](float progress) {
        if (life.expired()) return;
        if (part) {
          step(progress);
        } else if (Settings().killOnNullEncounter) {
          const bool isOver = self->IsInLastStep();
          Stop_Internal();
          if (isOver) self->Complete();
        }
      });
  return tween;
}

}  // namespace Ostrel
