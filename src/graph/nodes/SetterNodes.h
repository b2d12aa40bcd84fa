/*
 * Declares the setter nodes together with the models that hold their settings. A Parameter field
 * is evaluated against the flow data on each run, whereas a plain field is a fixed setting of the
 * node. The describe macro below each model lists its base and fields for reflection, so a new
 * field has to be added there as well. Apart from the increment model's migration hook, the
 * behaviour lies in the ExecuteOnTarget overrides.
 */
#pragma once
#include "engine/graphics/Sprite.h"
#include "graph/nodes/RetargetNodes.h"

namespace Ostrel {

struct SetActiveNodeModel : RetargetNodeModelBase {
  Parameter<bool> active = true;
};
BOOST_DESCRIBE_STRUCT(SetActiveNodeModel, (RetargetNodeModelBase), (active))

/// Switches an object on or off.
class SetActiveNode : public Node<SetActiveNodeModel, RetargetNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::MODIFIER, .InputCount = 1, .OutputCount = 1};

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

// The plain set flags decide whether a value is applied at all, and its parameter is evaluated
// only then. With setIsMaskable off, isMaskable has no effect and the image keeps its own setting.
struct SetImageNodeModel : RetargetNodeModel {
  bool setSprite = false;
  Parameter<engine::Ref<engine::Sprite>> sprite;
  // Independent of setSprite: alone, it resizes the image to the sprite it already has.
  Parameter<bool> setNativeSize = false;
  bool setIsMaskable = false;
  Parameter<bool> isMaskable = true;
  bool setIsRaycastTarget = false;
  Parameter<bool> isRaycastTarget = true;
  Parameter<bool> storeSpriteToAttribute = false;  ///< the one that was shown before
  // Evaluated only when storeSpriteToAttribute yields true.
  Parameter<std::string> storeSpriteAttributeName = "sprite";
};
BOOST_DESCRIBE_STRUCT(SetImageNodeModel, (RetargetNodeModel),
                      (setSprite, sprite, setNativeSize, setIsMaskable, isMaskable, setIsRaycastTarget, isRaycastTarget,
                       storeSpriteToAttribute, storeSpriteAttributeName))

/// Changes an image.
class SetImageNode : public Node<SetImageNodeModel, RetargetNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::MODIFIER, .InputCount = 1, .OutputCount = 1};

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct SetMaskableNodeModel : RetargetNodeModelBase {
  Parameter<bool> maskable = true;
  // When false, only the target's own graphic is changed.
  Parameter<bool> wholeHierarchy = false;
};
BOOST_DESCRIBE_STRUCT(SetMaskableNodeModel, (RetargetNodeModelBase), (maskable, wholeHierarchy))

/// Says whether masks cut a graphic, or all that are shown below the target.
class SetMaskableNode : public Node<SetMaskableNodeModel, RetargetNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::MODIFIER, .InputCount = 1, .OutputCount = 1};

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct SetTextNodeModel : RetargetNodeModel {
  Parameter<std::string> text;
};
BOOST_DESCRIBE_STRUCT(SetTextNodeModel, (RetargetNodeModel), (text))

class SetTextNode : public Node<SetTextNodeModel, RetargetNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::MODIFIER, .InputCount = 1, .OutputCount = 1};

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct IncrementTextNodeModel : RetargetNodeModel {
  // Hands the older field over after loading, since ExecuteOnTarget reads increment alone.
  void OnDeserialized() override { ParameterUtils::MigrateParameter(incrementP, increment); }

  // Governs both directions: dots are dropped before parsing and put in again when the sum is
  // written.
  bool useDotFormating = true;
  // Empty means that nothing was set, which ExecuteOnTarget treats as adding 0.
  std::optional<Parameter<int>> increment;
  std::optional<Parameter<int>> incrementP;  ///< its older form
};
// The older incrementP stays listed so that reflection still reaches it and OnDeserialized has
// something to migrate.
BOOST_DESCRIBE_STRUCT(IncrementTextNodeModel, (RetargetNodeModel), (useDotFormating, increment, incrementP))

/// Adds to the whole number that a text shows.
class IncrementTextNode : public Node<IncrementTextNodeModel, RetargetNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::MODIFIER, .InputCount = 1, .OutputCount = 1};

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

}  // namespace Ostrel
