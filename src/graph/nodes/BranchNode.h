/*
 * Declares a node with one input and two outputs, steered by a boolean parameter that is evaluated
 * against the arriving flow.
 */
#pragma once
#include "graph/runtime/NodeBase.h"

namespace Ostrel {

struct BranchNodeModel : NodeModelBase {
  Parameter<bool> expression;
};
BOOST_DESCRIBE_STRUCT(BranchNodeModel, (NodeModelBase), (expression))

/// Sends the flow one way or the other.
class BranchNode : public Node<BranchNodeModel> {
 public:
  // The labels follow the indexes used in OnExecuteStart: "True" is 0, "False" is 1.
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::LOGIC, .InputCount = 1, .OutputCount = 2, .OutputLabels = {"True", "False"}};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

}  // namespace Ostrel
