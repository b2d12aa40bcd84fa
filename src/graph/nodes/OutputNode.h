#pragma once
#include "graph/runtime/NodeBase.h"

namespace Ostrel {

struct OutputNodeModel : NodeModelBase {
  std::string outputName = "Output";
};
BOOST_DESCRIBE_STRUCT(OutputNodeModel, (NodeModelBase), (outputName))

/// A named exit: the node that runs this graph inside another goes on from there. Elsewhere nothing follows.
class OutputNode : public Node<OutputNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::GRAPH, .InputCount = 1};

  void ValidateUniqueOutputName();

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
  void Invalidate() override { ValidateUniqueOutputName(); }
};

}  // namespace Ostrel
