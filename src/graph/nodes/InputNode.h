#pragma once
#include "graph/runtime/NodeBase.h"

namespace Ostrel {

struct InputNodeModel : NodeModelBase {
  std::string inputName = "Input";
};
BOOST_DESCRIBE_STRUCT(InputNodeModel, (NodeModelBase), (inputName))

/// A named entry of a graph: for its controller, or for the node that runs the graph inside another.
class InputNode : public Node<InputNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::GRAPH, .OutputCount = 1};

  void ValidateUniqueInputName();

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
  void Invalidate() override { ValidateUniqueInputName(); }
};

}  // namespace Ostrel
