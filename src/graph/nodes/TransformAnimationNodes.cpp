/*
 * Builds the tweens that move, turn and scale a transform. AnimateOnTarget reads the settings
 * against the flow and returns a tween whose callback writes the state that belongs to the given
 * progress. Position and scale alone go through the shared AnimateValue, while rotations are
 * worked out as quaternions by Turn. The approach to another transform needs a goal from FindGoal
 * first, and without one there is no tween. What is read before Animate stays fixed for the run;
 * what the callback reads can still change.
 */
#include "graph/nodes/TransformAnimationNodes.h"

#include "graph/expressions/ExpressionEvaluator.h"
#include "graph/nodes/Approach.h"
#include "graph/runtime/OstrelController.h"
#include "graph/utils/TransformExtensions.h"

namespace Ostrel {
namespace {

using engine::Quaternion;
using engine::Transform;
using Target = engine::Ref<Transform>;

/// Of Euler angles that count from −180 to 180, on top of the present rotation when they are relative.
Quaternion StartOf(const Transform& target, Vector3 degrees, bool isRelative) {
  // 270 becomes -90, while 180 itself and negative angles stay as they are.
  for (int i = 0; i < 3; ++i) degrees[i] -= degrees[i] > 180 ? 360.0f : 0.0f;
  const Quaternion rotation = engine::FromEuler(degrees);
  // The order of the factors matters, as quaternion products do not commute: here the given
  // rotation stands on the right, in Turn::Apply on the left.
  return isRelative ? target.Rotation() * rotation : rotation;
}

struct Turn {
  Quaternion Start;
  Vector3 ToDegrees;

  // The goal is built from Start at each step and not from the present rotation, so steps do not
  // add up. A relative 90 degrees on a start of 30 about the same axis aims at 120 throughout.
  void Apply(Transform& target, bool isToRelative, float progress, EaseType ease) const {
    const Quaternion to = engine::FromEuler(ToDegrees);
    const Quaternion goal = isToRelative ? to * Start : to;
    target.SetLocalRotation(Approach::Mix(Start, goal, OstrelTween::EaseValue(0.0f, 1.0f, progress, ease)));
  }
};

}  // namespace

OstrelTween::Pointer AnimatePositionNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  AnimatePositionNodeModel& model = Model();
  return AnimateValue<Transform, Vector3>(target, {model, target->Position(), model.fromPosition, model.toPosition},
                                          flowData, [](Transform& moved, Vector3 value) { moved.SetPosition(value); });
}

OstrelTween::Pointer AnimateScaleNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  AnimateScaleNodeModel& model = Model();
  // Reads and writes the local scale alike, so the scale of a parent does not get mixed in.
  return AnimateValue<Transform, Vector3>(target, {model, target->LocalScale(), model.fromScale, model.toScale},
                                          flowData,
                                          [](Transform& moved, Vector3 value) { moved.SetLocalScale(value); });
}

OstrelTween::Pointer AnimateRotationNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  AnimateRotationNodeModel& model = Model();
  const Vector3 from = GetParameterValue(model.fromRotation, flowData);
  const Quaternion current = target->Rotation();
  // Stored before the target rotation, easing, time and delay are read, so these are read from a
  // flow that already carries the attribute. The start rotation above was read without it.
  if (model.storeToAttribute) flowData.SetAttribute(GetParameterValue(model.storeAttributeName, flowData), current);
  const Turn turn{model.useFrom ? StartOf(*target, from, model.isFromRelative) : current,
                  GetParameterValue(model.toRotation, flowData)};
  const EaseType ease = GetParameterValue(model.easeType, flowData);
  const float time = GetParameterValue(model.time, flowData);
  // The turn and the easing are copied into the callback, but isToRelative is read from the model
  // at each step, so a change to it acts on a running tween.
  return Animate(target, time, GetParameterValue(model.delay, flowData), [this, target, turn, ease](float progress) {
    turn.Apply(*target, Model().isToRelative, progress, ease);
  });
}

OstrelTween::Pointer AnimateTransformNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  AnimateTransformNodeModel& model = Model();
  const auto read = [&](auto& parameter) { return GetParameterValue(parameter, flowData); };
  // The attribute name is read only when storing is switched on.
  const auto store = [&](auto& isStored, auto& name, const Value& value) {
    if (read(isStored)) flowData.SetAttribute(read(name), value);
  };
  struct Change {
    bool IsUsed;
    Vector3 Start;
    Vector3 End;
    bool IsRelative;
  };
  const auto readChange = [&](auto& isUsed, auto& useFrom, auto& from, auto& isFromRelative, auto& to,
                              auto& isToRelative, Vector3 current) -> Change {
    // With a present value of (5, 0, 0), a start of (2, 0, 0) gives (7, 0, 0) when relative and
    // (2, 0, 0) when not. It is dropped in the next line unless useFrom is set.
    const Vector3 start = read(from) + (read(isFromRelative) ? current : Vector3(0));
    return {read(isUsed), read(useFrom) ? start : current, read(to), read(isToRelative)};
  };

  const Change position =
      readChange(model.usePosition, model.useFromPosition, model.fromPosition, model.isFromPositionRelative,
                 model.toPosition, model.isToPositionRelative, target->Position());
  // Keeps the position from before the tween, also when the position is not animated. The rotation
  // and scale settings are read after this, from a flow that has the attribute.
  store(model.storePositionToAttribute, model.storePositionAttributeName, target->Position());

  const Quaternion start = StartOf(*target, read(model.fromRotation), read(model.isFromRotationRelative));
  const Turn turn{read(model.useFromRotation) ? start : target->Rotation(), read(model.toRotation)};
  const bool turns = read(model.useRotation);
  const bool isTurnRelative = read(model.isToRotationRelative);
  store(model.storeRotationToAttribute, model.storeRotationAttributeName, target->Rotation());

  const Change scale = readChange(model.useScale, model.useFromScale, model.fromScale, model.isFromScaleRelative,
                                  model.toScale, model.isToScaleRelative, target->LocalScale());
  store(model.storeScaleToAttribute, model.storeScaleAttributeName, target->LocalScale());

  const EaseType ease = read(model.easeType);
  // Captures copies, because the callback runs after this method has returned. The changes are
  // therefore settled once, and later edits of the model do not reach a running tween.
  return Animate(target, read(model.time), read(model.delay), [=](float progress) {
    const auto at = [&](const Change& change) {
      return ValueAt(change.Start, change.End, change.IsRelative, progress, ease);
    };
    // A part that is not used is not written at all, so other code can change it while the tween
    // runs.
    if (position.IsUsed) target->SetPosition(at(position));
    if (turns) turn.Apply(*target, isTurnRelative, progress, ease);
    if (scale.IsUsed) target->SetLocalScale(at(scale));
  });
}

// Has two ways to come back without a goal: nullopt when the expression failed and the error is
// already set, and an empty reference when there was no transform to find, which the caller
// reports.
std::optional<Target> AnimateToTransformNode::FindGoal(const NodeFlowData& flowData) {
  const AnimateToTransformNodeModel& model = Model();
  if (!model.useToExpression) return Controller()->Resolve(model.targetTransform);
  const Value found =
      ExpressionEvaluator::EvaluateUntypedExpression(model.targetToExpression.Text, &ParameterResolver(), &flowData);
  // The evaluator keeps its error apart from the returned value, so it has to be asked before the
  // value is used.
  if (ExpressionEvaluator::HasErrorInEvaluation()) {
    SetError(ExpressionEvaluator::ErrorMessage());
    return std::nullopt;
  }
  return TransformExtensions::TransformOf(found.AsObject());
}

OstrelTween::Pointer AnimateToTransformNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  AnimateToTransformNodeModel& model = Model();
  const bool asRects = GetParameterValue(model.useRectTransform, flowData);
  const std::optional<Target> goal = FindGoal(flowData);
  // The test for nullopt comes first, since only a goal that is there can be dereferenced.
  if (!goal || CheckException(*goal, "Target transform null.")) return nullptr;
  if (asRects && (CheckException(RectOf(target), "No RectTransform component found on target.") ||
                  CheckException(RectOf(*goal), "No RectTransform component found on target transform."))) {
    return nullptr;
  }
  const Approach approach(target, *goal, asRects, GetParameterValue(model.easeType, flowData));
  const float time = GetParameterValue(model.time, flowData);
  const float delay = GetParameterValue(model.delay, flowData);
  // The flow is copied because the callback outlives the reference. The three switches are read
  // again at each step, so expressions in them can turn a part on or off half-way.
  return Animate(target, time, delay, [this, approach, flowData](float progress) {
    const auto read = [&](Parameter<bool>& parameter) { return GetParameterValue(parameter, flowData); };
    approach.Apply(read(Model().useToPosition), read(Model().useToRotation), read(Model().useToScale), progress);
  });
}

}  // namespace Ostrel
