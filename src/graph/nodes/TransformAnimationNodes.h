/*
 * Declares the animation nodes for transforms, each as a pair of a settings struct and a node
 * class that turns those settings into a tween. The settings are mostly Parameters, which are read
 * against the flow that arrives, and the describe lists make them reachable by name. Three nodes
 * handle a single property, one handles all three together, and one follows another transform.
 */
#pragma once
#include "graph/nodes/AnimationNodeBase.h"

namespace Ostrel {

using engine::Vector3;

struct AnimatePositionNodeModel : MovementNodeModelBase {
  AnimatePositionNodeModel() : MovementNodeModelBase("position") {}

  Parameter<Vector3> fromPosition;
  Parameter<Vector3> toPosition;
};
// Boost.Describe sees only the members listed here, so a new field has to be added to the list as
// well, or reading by field name will not find it.
BOOST_DESCRIBE_STRUCT(AnimatePositionNodeModel, (MovementNodeModelBase), (fromPosition, toPosition))

/// Moves a transform in the world.
class AnimatePositionNode : public Node<AnimatePositionNodeModel, AnimationNodeBase> {
 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct AnimateRotationNodeModel : MovementNodeModelBase {
  AnimateRotationNodeModel() : MovementNodeModelBase("rotation") {}

  Parameter<Vector3> fromRotation;  ///< Euler angles in degrees
  // Degrees too, but taken as they are: the step from 270 to -90 is applied to fromRotation only.
  Parameter<Vector3> toRotation;
};
BOOST_DESCRIBE_STRUCT(AnimateRotationNodeModel, (MovementNodeModelBase), (fromRotation, toRotation))

/// Turns a transform, the shorter way.
class AnimateRotationNode : public Node<AnimateRotationNodeModel, AnimationNodeBase> {
 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct AnimateScaleNodeModel : MovementNodeModelBase {
  AnimateScaleNodeModel() : MovementNodeModelBase("scale") {}

  // One keeps the size as it is, whereas a start of zero would make the target vanish.
  Parameter<Vector3> fromScale = Vector3(1);
  Parameter<Vector3> toScale = Vector3(1);
};
BOOST_DESCRIBE_STRUCT(AnimateScaleNodeModel, (MovementNodeModelBase), (fromScale, toScale))

class AnimateScaleNode : public Node<AnimateScaleNodeModel, AnimationNodeBase> {
 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

// Holds three groups of the same shape, for position, rotation and scale. All switches are off by
// default, and a tween with no part in use runs without changing the target.
struct AnimateTransformNodeModel : AnimationNodeModelBase {
  Parameter<bool> usePosition = false;
  // When off, the start is the position at the moment the flow arrives, and fromPosition has no
  // effect.
  Parameter<bool> useFromPosition = false;
  Parameter<Vector3> fromPosition;
  // Adds the present position to fromPosition; it counts only together with useFromPosition.
  Parameter<bool> isFromPositionRelative = false;
  Parameter<Vector3> toPosition;
  Parameter<bool> isToPositionRelative = false;
  // Works without usePosition, so the node can record a position that it does not animate.
  Parameter<bool> storePositionToAttribute = false;
  Parameter<std::string> storePositionAttributeName = "position";

  Parameter<bool> useRotation = false;
  Parameter<bool> useFromRotation = false;
  Parameter<Vector3> fromRotation;
  Parameter<bool> isFromRotationRelative = false;
  Parameter<Vector3> toRotation;
  // The goal is then toRotation multiplied onto the start, which is fromRotation when that is used
  // and the present rotation otherwise.
  Parameter<bool> isToRotationRelative = false;
  Parameter<bool> storeRotationToAttribute = false;
  Parameter<std::string> storeRotationAttributeName = "rotation";

  Parameter<bool> useScale = false;
  Parameter<bool> useFromScale = false;
  Parameter<Vector3> fromScale = Vector3(1);
  Parameter<bool> isFromScaleRelative = false;
  Parameter<Vector3> toScale = Vector3(1);
  Parameter<bool> isToScaleRelative = false;
  Parameter<bool> storeScaleToAttribute = false;
  Parameter<std::string> storeScaleAttributeName = "scale";
};
// Has to name the fields of all three groups; one left out would still compile but be missing from
// reflection.
BOOST_DESCRIBE_STRUCT(AnimateTransformNodeModel, (AnimationNodeModelBase),
                      (usePosition, useFromPosition, fromPosition, isFromPositionRelative, toPosition,
                       isToPositionRelative, storePositionToAttribute, storePositionAttributeName, useRotation,
                       useFromRotation, fromRotation, isFromRotationRelative, toRotation, isToRotationRelative,
                       storeRotationToAttribute, storeRotationAttributeName, useScale, useFromScale, fromScale,
                       isFromScaleRelative, toScale, isToScaleRelative, storeScaleToAttribute, storeScaleAttributeName))

/// Moves, turns and scales at once.
class AnimateTransformNode : public Node<AnimateTransformNodeModel, AnimationNodeBase> {
 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct AnimateToTransformNodeModel : AnimationNodeModelBase {
  ExposedReference<engine::Transform> targetTransform;
  // A plain bool and not a Parameter, so it cannot depend on the flow. It decides which of its two
  // neighbours is read; the other is ignored.
  bool useToExpression = false;
  ExpressionText targetToExpression;
  Parameter<bool> useRectTransform = false;  ///< both are rectangles: over the other one on the screen
  // This and the two switches below are read at each step of the tween, unlike useRectTransform,
  // which is read once at the start.
  Parameter<bool> useToPosition = false;
  Parameter<bool> useToRotation = false;
  Parameter<bool> useToScale = false;
};
BOOST_DESCRIBE_STRUCT(AnimateToTransformNodeModel, (AnimationNodeModelBase),
                      (targetTransform, useToExpression, targetToExpression, useRectTransform, useToPosition,
                       useToRotation, useToScale))

/// Moves towards another transform, wherever that goes meanwhile.
class AnimateToTransformNode : public Node<AnimateToTransformNodeModel, AnimationNodeBase> {
 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;

 private:
  /// None when its expression fails.
  std::optional<engine::Ref<engine::Transform>> FindGoal(const NodeFlowData& flowData);
};

}  // namespace Ostrel
