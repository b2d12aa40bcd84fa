#pragma once
#include "graph/expressions/ExpressionText.h"
#include "graph/runtime/AttributeDefinition.h"
#include "graph/runtime/NodeBase.h"

namespace Ostrel {

/// Base of the nodes that compute attributes of the flow.
class AttributeNodeBase : public NodeBase {
 protected:
  /// Sets them all. One whose expression fails is set to nothing.
  void AddAttributes(std::vector<AttributeDefinition>& attributes, NodeFlowData& flowData, bool logsValues = false);
  /// False, and a warning, when the value would get another type and the configuration does not allow that.
  static bool MayChange(const NodeFlowData& flowData, std::string_view name, bool specifyType, const DataType& type);
  /// The caller looks at the evaluator's error state.
  Value Evaluate(std::string_view expression, bool specifyType, const DataType& type, const NodeFlowData& flowData);
};

struct AddAttributeNodeModel : NodeModelBase {
  std::string attributeName;
  DataType attributeType;
  ExpressionText expression;
};
BOOST_DESCRIBE_STRUCT(AddAttributeNodeModel, (NodeModelBase), (attributeName, attributeType, expression))

/// The older form of SetAttributeNode: the value always has the stated type, and an attribute never changes its own.
class AddAttributeNode : public Node<AddAttributeNodeModel, AttributeNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::MODIFIER, .InputCount = 1, .OutputCount = 1, .Obsolete = true};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

struct CreateAttributeNodeModel : NodeModelBase {
  std::vector<AttributeDefinition> attributes;
};
BOOST_DESCRIBE_STRUCT(CreateAttributeNodeModel, (NodeModelBase), (attributes))

/// Sets several attributes of the flow. One whose expression fails is set to nothing, and the flow goes on.
class CreateAttributeNode : public Node<CreateAttributeNodeModel, AttributeNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::MODIFIER, .InputCount = 1, .OutputCount = 1};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

struct SetAttributeNodeModel : NodeModelBase {
  Parameter<std::string> attributeName = "attribute";
  ExpressionText expression;
  bool specifyType = false;  ///< the value is wanted as attributeType
  DataType attributeType;
};
BOOST_DESCRIBE_STRUCT(SetAttributeNodeModel, (NodeModelBase), (attributeName, expression, specifyType, attributeType))

/// Sets one attribute of the flow. The flow stops when the expression fails.
class SetAttributeNode : public Node<SetAttributeNodeModel, AttributeNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::MODIFIER, .InputCount = 1, .OutputCount = 1};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

}  // namespace Ostrel
