#pragma once
#include "engine/ui/RectTransform.h"
#include "graph/nodes/RetargetNodeBase.h"
#include "graph/tween/OstrelTween.h"

namespace Ostrel {

struct AnimationNodeModelBase : RetargetNodeModelBase {
  Parameter<float> time;             ///< seconds
  Parameter<bool> useSpeed = false;  ///< the time is a speed, where the node has one
  Parameter<float> delay;
  Parameter<EaseType> easeType = EaseType::LINEAR;
  Parameter<bool> killActive = false;  ///< stored only
  bool killOnNullEncounter = false;    ///< a target that ends takes all movements of the node with it
};
BOOST_DESCRIBE_STRUCT(AnimationNodeModelBase, (RetargetNodeModelBase),
                      (time, useSpeed, delay, easeType, killActive, killOnNullEncounter))

/// What the nodes share that move one value from a start to an end.
struct MovementNodeModelBase : AnimationNodeModelBase {
  explicit MovementNodeModelBase(const char* attributeName = "") : storeAttributeName(attributeName) {}

  bool useFrom = false;  ///< else from where the target is
  bool isFromRelative = false;
  bool isToRelative = false;
  bool storeToAttribute = false;  ///< the value before the movement
  Parameter<std::string> storeAttributeName;
};
BOOST_DESCRIBE_STRUCT(MovementNodeModelBase, (AnimationNodeModelBase),
                      (useFrom, isFromRelative, isToRelative, storeToAttribute, storeAttributeName))

/// Base of the nodes that move something over time: `class AnimateScaleNode : public Node<AnimateScaleNodeModel,
/// AnimationNodeBase>`. The flow goes on when the movement has ended; when the graph is stopped it does not.
class AnimationNodeBase : public RetargetNodeBase {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::ANIMATION, .InputCount = 1, .OutputCount = 1};

  bool IsSynchronous() const override { return Settings().time.IsConstantZero(); }

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) final;
  /// The node's work: shows the end at once and gives none, or gives a tween that was not started.
  virtual OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target,
                                               NodeFlowData& flowData) = 0;
  void Stop_Internal() override;

  /// Calls `step` with 0 to 1 over the time, or at once with 1 when there is no time, while `part` lives.
  template <class T>
  OstrelTween::Pointer Animate(const engine::Ref<T>& part, float time, float delay, std::function<void(float)> step) {
    return Animate(engine::Ref<engine::Lived>(part), time, delay, std::move(step));
  }

  /// One value that a node moves, with its settings.
  template <class T>
  struct Movement {
    MovementNodeModelBase& Settings;
    T Current;
    Parameter<T>& From;
    Parameter<T>& To;
    bool KnowsSpeed = true;
  };
  /// Moves it from where it is, or from the given start, and writes it in every step.
  template <class Part, class T>
  OstrelTween::Pointer AnimateValue(const engine::Ref<Part>& part, Movement<T> movement, NodeFlowData& flowData,
                                    void (*write)(Part& part, T value));

  static engine::Ref<engine::RectTransform> RectOf(const engine::Ref<engine::Transform>& target) {
    return target->AsRect();
  }

  /// What a movement shows at this progress.
  template <class T>
  static T ValueAt(T start, T end, bool isRelative, float progress, EaseType ease) {
    return start + OstrelTween::EaseValue(T(0), isRelative ? end : end - start, progress, ease);
  }

 private:
  AnimationNodeModelBase& Settings() const { return static_cast<AnimationNodeModelBase&>(*GetModel()); }
  OstrelTween::Pointer Animate(const engine::Ref<engine::Lived>& part, float time, float delay,
                               std::function<void(float)> step);

  std::vector<OstrelTween::Pointer> _activeTweens;
};

template <class Part, class T>
OstrelTween::Pointer AnimationNodeBase::AnimateValue(const engine::Ref<Part>& part, Movement<T> movement,
                                                     NodeFlowData& flowData, void (*write)(Part&, T)) {
  MovementNodeModelBase& settings = movement.Settings;
  const T from = GetParameterValue(movement.From, flowData);
  const T start = !settings.useFrom ? movement.Current : settings.isFromRelative ? from + movement.Current : from;
  if (settings.storeToAttribute) {
    flowData.SetAttribute(GetParameterValue(settings.storeAttributeName, flowData), movement.Current);
  }
  const T end = GetParameterValue(movement.To, flowData);
  const EaseType ease = GetParameterValue(settings.easeType, flowData);
  float time = GetParameterValue(settings.time, flowData);
  if (movement.KnowsSpeed && time != 0 && GetParameterValue(settings.useSpeed, flowData)) {
    time = glm::distance(start, end) / time;
  }
  const float delay = GetParameterValue(settings.delay, flowData);
  return Animate(part, time, delay,
                 [part, start, end, &isRelative = settings.isToRelative, ease, write](float progress) {
                   write(*part, ValueAt(start, end, isRelative, progress, ease));
                 });
}

}  // namespace Ostrel
