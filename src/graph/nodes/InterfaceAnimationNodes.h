#pragma once
#include "graph/nodes/AnimationNodeBase.h"

namespace Ostrel {

using engine::Vector2;

struct AnimateAnchoredPositionNodeModel : AnimationNodeModelBase {
  bool useFrom = false;  ///< else from where the target is
  Parameter<Vector2> fromPosition;
  bool isFromRelative = false;
  Parameter<Vector2> toPosition;
  bool isToRelative = false;
  bool storeToAttribute = false;  ///< the position before the movement
  Parameter<std::string> storeAttributeName = "position";
};
BOOST_DESCRIBE_STRUCT(AnimateAnchoredPositionNodeModel, (AnimationNodeModelBase),
                      (useFrom, fromPosition, isFromRelative, toPosition, isToRelative, storeToAttribute,
                       storeAttributeName))

class AnimateAnchoredPositionNode : public Node<AnimateAnchoredPositionNodeModel, AnimationNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::ANIMATION, .InputCount = 1, .OutputCount = 1};

 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct AnimateSizeDeltaNodeModel : AnimationNodeModelBase {
  bool useFrom = false;
  Parameter<Vector2> fromSizeDelta;
  bool isFromRelative = false;
  Parameter<Vector2> toSizeDelta;
  bool isToRelative = false;
  bool storeToAttribute = false;
  Parameter<std::string> storeAttributeName = "sizedelta";
};
BOOST_DESCRIBE_STRUCT(AnimateSizeDeltaNodeModel, (AnimationNodeModelBase),
                      (useFrom, fromSizeDelta, isFromRelative, toSizeDelta, isToRelative, storeToAttribute,
                       storeAttributeName))

class AnimateSizeDeltaNode : public Node<AnimateSizeDeltaNodeModel, AnimationNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::ANIMATION, .InputCount = 1, .OutputCount = 1};

 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct AnimateImageFillNodeModel : AnimationNodeModelBase {
  bool useFrom = false;
  Parameter<float> fromFillAmount;
  bool isFromRelative = false;
  Parameter<float> toFillAmount = 1.0f;
  bool isToRelative = false;
  bool storeToAttribute = false;
  Parameter<std::string> storeAttributeName = "fillamount";
};
BOOST_DESCRIBE_STRUCT(AnimateImageFillNodeModel, (AnimationNodeModelBase),
                      (useFrom, fromFillAmount, isFromRelative, toFillAmount, isToRelative, storeToAttribute,
                       storeAttributeName))

/// Fills an image of the filled kind.
class AnimateImageFillNode : public Node<AnimateImageFillNodeModel, AnimationNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::ANIMATION, .InputCount = 1, .OutputCount = 1};

 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

enum class AlphaTargetType : std::int32_t {
  CANVASGROUP = 0,
  IMAGE = 1,
  SCRIBO = 2,       ///< a text
  MESHRENDERER = 3  ///< nothing moves
};
BOOST_DESCRIBE_ENUM(AlphaTargetType, CANVASGROUP, IMAGE, SCRIBO, MESHRENDERER)

struct AnimateColorNodeModel : AnimationNodeModelBase {
  AlphaTargetType targetType = AlphaTargetType::CANVASGROUP;
  bool useFrom = false;
  Parameter<float> fromAlpha;  ///< these four are for groups
  bool isFromRelative = true;
  Parameter<float> toAlpha = 1.0f;
  bool isToRelative = true;
  Parameter<engine::Color> fromColor = engine::Color();  ///< and these two for images and texts
  Parameter<engine::Color> toColor = engine::Color();
  bool storeToAttribute = false;
  Parameter<std::string> storeAttributeName = "color";
};
BOOST_DESCRIBE_STRUCT(AnimateColorNodeModel, (AnimationNodeModelBase),
                      (targetType, useFrom, fromAlpha, isFromRelative, toAlpha, isToRelative, fromColor, toColor,
                       storeToAttribute, storeAttributeName))

/// Fades a group, or goes over to another colour.
class AnimateColorNode : public Node<AnimateColorNodeModel, AnimationNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::ANIMATION, .InputCount = 1, .OutputCount = 1};

 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;

 private:
  template <class T>
  OstrelTween::Pointer AnimateColor(const engine::Ref<engine::Transform>& target, std::string_view missing,
                                    NodeFlowData& flowData);
};

struct AnimateTextNodeModel : AnimationNodeModelBase {
  Parameter<float> characterDelay = 0.1f;  ///< seconds from one character to the next
};
BOOST_DESCRIBE_STRUCT(AnimateTextNodeModel, (AnimationNodeModelBase), (characterDelay))

/// Lets the characters of a text grow one after the other.
class AnimateTextNode : public Node<AnimateTextNodeModel, AnimationNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::ANIMATION, .InputCount = 1, .OutputCount = 1, .Experimental = true};

 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct AnimateToRectNodeModel : AnimationNodeModelBase {
  ExposedReference<engine::Transform> toTarget;
  bool useToPosition = false;
  bool useToRotation = false;
  bool useToScale = false;
};
BOOST_DESCRIBE_STRUCT(AnimateToRectNodeModel, (AnimationNodeModelBase),
                      (toTarget, useToPosition, useToRotation, useToScale))

/// The older form of AnimateToTransformNode between rectangles.
class AnimateToRectNode : public Node<AnimateToRectNodeModel, AnimationNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::ANIMATION, .InputCount = 1, .OutputCount = 1, .Obsolete = true};

 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

}  // namespace Ostrel
