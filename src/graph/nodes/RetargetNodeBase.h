#pragma once
#include "graph/expressions/ExpressionText.h"
#include "graph/runtime/ExposedReference.h"
#include "graph/runtime/NodeBase.h"

namespace Ostrel {

/// How a node picks another target than that of its flow.
struct RetargetNodeModelBase : NodeModelBase {
  bool retarget = false;
  bool useReference = true;           ///< from the scene or an expression, else by name
  bool isChild = true;                ///< the name is looked for below the flow's target, else in the whole scene
  Parameter<std::string> targetName;  ///< or a path: "Content/Icon"
  ExposedReference<engine::Transform> targetReference;
  bool useExpression = false;
  ExpressionText targetExpression;
};
BOOST_DESCRIBE_STRUCT(RetargetNodeModelBase, (NodeModelBase),
                      (retarget, useReference, isChild, targetName, targetReference, useExpression, targetExpression))

/// Base of the nodes that act on an object: `class SetTextNode : public Node<SetTextNodeModel, RetargetNodeBase>`, with
/// a model over RetargetNodeModelBase. The flow keeps its own target.
class RetargetNodeBase : public NodeBase {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::HIDDEN, .InputCount = 1, .OutputCount = 1};

 protected:
  void OnExecuteStart(NodeFlowData flowData) final;
  /// The node's work. The target is there; the flow data is the node's own copy, to be kept by work over time.
  virtual void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) = 0;

 private:
  RetargetNodeModelBase& Settings() const { return static_cast<RetargetNodeModelBase&>(*GetModel()); }
  /// False when its expression fails.
  bool ChangeTarget(engine::Ref<engine::Transform>& target, const NodeFlowData& flowData);
};

}  // namespace Ostrel
