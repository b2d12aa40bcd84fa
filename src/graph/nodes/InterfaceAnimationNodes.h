/*
 * Declares the nodes that animate one property of an interface object each, or move a rectangle to
 * another. A node is a pair: a model struct holds the parameters, and the class built as
 * Node<Model, AnimationNodeBase> overrides AnimateOnTarget. That override gets the target and the
 * flow data and hands back a tween. Models over MovementNodeModelBase add a pair of from and to
 * values to what the base holds, while the text and rectangle models sit directly on
 * AnimationNodeModelBase.
 */
#pragma once
#include "graph/nodes/AnimationNodeBase.h"

namespace Ostrel {

using engine::Vector2;

struct AnimateAnchoredPositionNodeModel : MovementNodeModelBase {
  AnimateAnchoredPositionNodeModel() : MovementNodeModelBase("position") {}

  Parameter<Vector2> fromPosition;
  Parameter<Vector2> toPosition;
};
// A field added to the struct must be added to this list too, because Boost.Describe knows only
// the members named here. The base stands in its own parentheses so that its fields can be reached
// as well.
BOOST_DESCRIBE_STRUCT(AnimateAnchoredPositionNodeModel, (MovementNodeModelBase), (fromPosition, toPosition))

class AnimateAnchoredPositionNode : public Node<AnimateAnchoredPositionNodeModel, AnimationNodeBase> {
 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct AnimateSizeDeltaNodeModel : MovementNodeModelBase {
  AnimateSizeDeltaNodeModel() : MovementNodeModelBase("sizedelta") {}

  Parameter<Vector2> fromSizeDelta;
  Parameter<Vector2> toSizeDelta;
};
BOOST_DESCRIBE_STRUCT(AnimateSizeDeltaNodeModel, (MovementNodeModelBase), (fromSizeDelta, toSizeDelta))

class AnimateSizeDeltaNode : public Node<AnimateSizeDeltaNodeModel, AnimationNodeBase> {
 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct AnimateImageFillNodeModel : MovementNodeModelBase {
  AnimateImageFillNodeModel() : MovementNodeModelBase("fillamount") {}

  Parameter<float> fromFillAmount;
  // Only the end value gets a default here; the start keeps what Parameter<float> gives by itself.
  Parameter<float> toFillAmount = 1.0f;
};
BOOST_DESCRIBE_STRUCT(AnimateImageFillNodeModel, (MovementNodeModelBase), (fromFillAmount, toFillAmount))

/// Fills an image of the filled kind.
class AnimateImageFillNode : public Node<AnimateImageFillNodeModel, AnimationNodeBase> {
 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

// The values are written out and the width is fixed, so a new kind can be added without
// renumbering the present ones.
enum class AlphaTargetType : std::int32_t {
  CANVASGROUP = 0,
  IMAGE = 1,
  SCRIBO = 2,       ///< a text
  MESHRENDERER = 3  ///< nothing moves
};
BOOST_DESCRIBE_ENUM(AlphaTargetType, CANVASGROUP, IMAGE, SCRIBO, MESHRENDERER)

struct AnimateColorNodeModel : MovementNodeModelBase {
  // Both flags are inherited, and a constructor's initializer list cannot name members of a base,
  // so they are set in the body.
  AnimateColorNodeModel() : MovementNodeModelBase("color") { isFromRelative = isToRelative = true; }

  AlphaTargetType targetType = AlphaTargetType::CANVASGROUP;
  Parameter<float> fromAlpha;  ///< these two, and whether they are relative, are for groups
  Parameter<float> toAlpha = 1.0f;
  Parameter<engine::Color> fromColor = engine::Color();  ///< and these two for images and texts
  Parameter<engine::Color> toColor = engine::Color();
};
BOOST_DESCRIBE_STRUCT(AnimateColorNodeModel, (MovementNodeModelBase),
                      (targetType, fromAlpha, toAlpha, fromColor, toColor))

/// Fades a group, or goes over to another colour.
class AnimateColorNode : public Node<AnimateColorNodeModel, AnimationNodeBase> {
 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;

 private:
  // The header only declares the template, so the source file that defines it must also
  // instantiate it for each T in use. `missing` is a view: the caller keeps its characters alive
  // during the call.
  template <class T>
  OstrelTween::Pointer AnimateColor(const engine::Ref<engine::Transform>& target, std::string_view missing,
                                    NodeFlowData& flowData);
};

struct AnimateTextNodeModel : AnimationNodeModelBase {
  // At the default, the tenth character starts 9 * 0.1 = 0.9 seconds after the first.
  Parameter<float> characterDelay = 0.1f;  ///< seconds from one character to the next
};
BOOST_DESCRIBE_STRUCT(AnimateTextNodeModel, (AnimationNodeModelBase), (characterDelay))

/// Lets the characters of a text grow one after the other.
class AnimateTextNode : public Node<AnimateTextNodeModel, AnimationNodeBase> {
 public:
  // Hides the constant of the same name in the base but is computed from it, so changes to the
  // base's attributes carry over.
  static constexpr NodeAttributes Attributes = AsExperimental(AnimationNodeBase::Attributes);

 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct AnimateToRectNodeModel : AnimationNodeModelBase {
  ExposedReference<engine::Transform> toTarget;
  // All three switches start off, so a fresh model selects none of them.
  bool useToPosition = false;
  bool useToRotation = false;
  bool useToScale = false;
};
BOOST_DESCRIBE_STRUCT(AnimateToRectNodeModel, (AnimationNodeModelBase),
                      (toTarget, useToPosition, useToRotation, useToScale))

/// The older form of AnimateToTransformNode between rectangles.
class AnimateToRectNode : public Node<AnimateToRectNodeModel, AnimationNodeBase> {
 public:
  static constexpr NodeAttributes Attributes = AsObsolete(AnimationNodeBase::Attributes);

 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

}  // namespace Ostrel
