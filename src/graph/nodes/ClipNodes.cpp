/*
 * Turns a clip, an animation resource or a programmed preset into a tween for one target and
 * returns it to the caller. For clips and resources the tween's value is the position in the
 * animation, which Play hands to a callback that poses the target. A null result means there is
 * nothing to play.
 */
#include "graph/nodes/ClipNodes.h"

#include "engine/animation/BoundClip.h"

namespace Ostrel {

using Target = engine::Ref<engine::Transform>;

OstrelTween::Pointer AnimateWithClipNode::Play(const Target& target, float length, NodeFlowData& flowData,
                                               std::function<void(float time)> apply) {
  AnimateWithClipNodeModel& model = Model();
  const float time = GetParameterValue(model.time, flowData);
  // The value runs from 0 to length whatever the duration, so time only changes the speed: a
  // length of 2 over a time of 4 plays at half speed.
  const OstrelTween::Pointer tween = OstrelTween::To(target, 0, length, model.useAnimationTime ? length : time);
  tween->SetDelay(GetParameterValue(model.delay, flowData))
      .SetEase(GetParameterValue(model.easeType, flowData))
      .OnUpdate([target, length, isReverse = model.isReverse, apply = std::move(apply)](float value) {
        // Reverse mirrors the position: with length 2, a value of 0.5 samples 1.5. A target that
        // is gone is skipped.
        if (target) apply(isReverse ? length - value : value);
      });
  return tween;
}

OstrelTween::Pointer AnimateWithClipNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  const AnimateWithClipNodeModel& model = Model();
  if (!model.useOstrelAnimation) {
    if (CheckException(model.clip, "Animation clip cannot be null")) return nullptr;
    return Play(target, model.clip->Length, flowData,
                [bound = engine::BoundClip(model.clip, target->Object())](float time) { bound.Apply(time); });
  }
  if (CheckException(model.source, "Animation source cannot be null")) return nullptr;
  const engine::Ref<engine::RectTransform> rect = RectOf(target);
  if (CheckException(rect, "No RectTransform component found on target")) return nullptr;
  const auto animation = model.source;
  std::shared_ptr<AnimationStartsCache>& starts = _startsCaches.Find(*rect);
  // The cache object is kept and overwritten in place, because callbacks of earlier tweens hold
  // the same pointer and must see the new starts.
  if (starts == nullptr) starts = std::make_shared<AnimationStartsCache>();
  *starts = AnimationSampler::CacheStarts(*rect, *animation, model.isReverse, animation->Duration());
  return Play(target, animation->Duration(), flowData,
              [rect, animation, starts, isRelative = model.isRelative](float time) {
                if (animation) AnimationSampler::ApplyFromCurves(*rect, *starts, *animation, time, isRelative);
              });
}

OstrelTween::Pointer AnimateWithPresetNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  const Instance<IAnimationPreset>& preset = Model().preset;
  return preset ? preset->Execute(target, ParameterResolver(), flowData) : nullptr;
}

}  // namespace Ostrel
