#pragma once
#include "engine/animation/AnimationClip.h"
#include "engine/core/ObjectCache.h"
#include "graph/nodes/AnimationNodeBase.h"
#include "graph/runtime/Instance.h"
#include "graph/tween/OstrelAnimation.h"

namespace Ostrel {

struct AnimateWithClipNodeModel : AnimationNodeModelBase {
  bool useAnimationTime = true;  ///< plays over its own length, else over `time`
  bool isReverse = false;
  bool isRelative = true;           ///< `source` moves the target from where it stands
  bool useOstrelAnimation = false;  ///< plays `source`, else `clip`
  engine::Ref<OstrelAnimation> source;
  engine::Ref<engine::AnimationClip> clip;
};
BOOST_DESCRIBE_STRUCT(AnimateWithClipNodeModel, (AnimationNodeModelBase),
                      (useAnimationTime, isReverse, isRelative, useOstrelAnimation, source, clip))

/// Plays a movement that was made as a resource.
class AnimateWithClipNode : public Node<AnimateWithClipNodeModel, AnimationNodeBase> {
 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;

 private:
  /// Calls `apply` with the times of an animation of this length.
  OstrelTween::Pointer Play(const engine::Ref<engine::Transform>& target, float length, NodeFlowData& flowData,
                            std::function<void(float time)> apply);

  /// One for each target: when it starts again, what still moves it goes on from the new start.
  engine::ObjectCache<std::shared_ptr<AnimationStartsCache>> _startsCaches;
};

/// A movement that the game programs itself: `Instance<IAnimationPreset>::Register<ShakePreset>()`.
class IAnimationPreset {
 public:
  virtual ~IAnimationPreset() = default;
  /// A tween that was not started, or none.
  virtual OstrelTween::Pointer Execute(const engine::Ref<engine::Transform>& target, IParameterResolver& resolver,
                                       const NodeFlowData& flowData) = 0;
};

/// Moves nothing: graphs that name it go on at once.
struct ShakePreset : IAnimationPreset {
  OstrelTween::Pointer Execute(const engine::Ref<engine::Transform>&, IParameterResolver&,
                               const NodeFlowData&) override {
    return nullptr;
  }

  int shakeCount = 5;
  float shakeStrength = 1;
  bool fade = false;
};
BOOST_DESCRIBE_STRUCT(ShakePreset, (), (shakeCount, shakeStrength, fade))

struct AnimateWithPresetNodeModel : AnimationNodeModelBase {
  Instance<IAnimationPreset> preset;
};
BOOST_DESCRIBE_STRUCT(AnimateWithPresetNodeModel, (AnimationNodeModelBase), (preset))

/// Runs a programmed movement.
class AnimateWithPresetNode : public Node<AnimateWithPresetNodeModel, AnimationNodeBase> {
 public:
  static constexpr NodeAttributes Attributes = AsObsolete(AnimationNodeBase::Attributes);

 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct StopAnimationsNodeModel : RetargetNodeModelBase {
  bool allAnimations = false;  ///< stored only
};
BOOST_DESCRIBE_STRUCT(StopAnimationsNodeModel, (RetargetNodeModelBase), (allAnimations))

/// Passes the flow on: it stops nothing.
class StopAnimationsNode : public Node<StopAnimationsNodeModel, RetargetNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::ANIMATION, .InputCount = 1, .OutputCount = 1};

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>&, NodeFlowData& flowData) override { ExecuteEnd(flowData); }
};

}  // namespace Ostrel
