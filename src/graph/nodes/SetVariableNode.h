#pragma once
#include "graph/expressions/ExpressionText.h"
#include "graph/runtime/NodeBase.h"

namespace Ostrel {

struct SetVariableNodeModel : NodeModelBase {
  std::string variableName;
  DataType variableType;
  ExpressionText expression;
  bool enableCreate = false;  ///< adds the variable when there is none
  bool isGlobal = false;      ///< a variable that all graphs share, in place of one of this graph
};
BOOST_DESCRIBE_STRUCT(SetVariableNodeModel, (NodeModelBase),
                      (variableName, variableType, expression, enableCreate, isGlobal))

/// Writes the value of an expression into a variable.
class SetVariableNode : public Node<SetVariableNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::MODIFIER, .InputCount = 1, .OutputCount = 1};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;

 private:
  void Write(Value value);
};

}  // namespace Ostrel
