#pragma once
#include "graph/nodes/AttributeNodes.h"
#include "graph/runtime/BoundGraph.h"

namespace Ostrel {

struct SubGraphNodeModel : NodeModelBase {
  bool useAsset = false;  ///< the graph is `graphAsset`, else `boundSubGraph`
  engine::Ref<OstrelGraph> graphAsset;
  std::vector<AttributeDefinition> attributes;  ///< added to every flow that enters
  BoundGraph boundSubGraph;

  /// Empty when nothing is bound.
  std::shared_ptr<OstrelGraph> InstanceBoundGraph() const;
};
BOOST_DESCRIBE_STRUCT(SubGraphNodeModel, (NodeModelBase), (useAsset, graphAsset, attributes, boundSubGraph))

/// Runs another graph as one node, in an instance of its own. Its input and output nodes are the ports, in their order.
class SubGraphNode : public Node<SubGraphNodeModel, AttributeNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::GRAPH, .Experimental = true};

  void Initialize() override;
  int ExecutionCount() const override;
  int InputCount() const override;
  int OutputCount() const override;
  /// Made at the first call; none without a graph.
  OstrelGraph* GetSubGraphInstance() const;
  OstrelGraph* SubGraph() const { return GetSubGraphInstance(); }
  /// Writes the present instance back into the settings.
  void ReserializeBound();

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
  void Stop_Internal() override;

 private:
  std::shared_ptr<OstrelGraph> InstanceAssetGraph() const;
  void HandleOutput(OutputNode& node, NodeFlowData& flowData);

  mutable std::shared_ptr<OstrelGraph> _subGraphInstance;
};

}  // namespace Ostrel
