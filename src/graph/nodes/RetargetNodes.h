#pragma once
#include "graph/nodes/RetargetNodeBase.h"

namespace Ostrel {

struct RetargetNodeModel : RetargetNodeModelBase {};
BOOST_DESCRIBE_STRUCT(RetargetNodeModel, (RetargetNodeModelBase), ())

/// The flow goes on with the new target.
class RetargetNode : public Node<RetargetNodeModel, RetargetNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::MODIFIER, .Label = "Modifier/Retarget", .InputCount = 1, .OutputCount = 1};

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct RetargetToChildrenNodeModel : RetargetNodeModelBase {
  Parameter<float> onChildDelay;   ///< seconds from one child to the next
  Parameter<float> onFinishDelay;  ///< after the last one
  Parameter<bool> inReverse = false;
  Parameter<bool> targetInactive = true;
};
BOOST_DESCRIBE_STRUCT(RetargetToChildrenNodeModel, (RetargetNodeModelBase),
                      (onChildDelay, onFinishDelay, inReverse, targetInactive))

/// Starts a flow for each child of the target, one after the other.
class RetargetToChildrenNode : public Node<RetargetToChildrenNodeModel, RetargetNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::MODIFIER,
                                             .Label = "Modifier/Retarget",
                                             .InputCount = 1,
                                             .OutputCount = 2,
                                             .OutputLabels = {"OnChild", "OnFinished"}};
  bool IsSynchronous() const override;

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
  void Stop_Internal() override;
};

struct RetargetAdvancedNodeModel : NodeModelBase {
  bool isChild = false;  ///< below the controller's object, else anywhere in its tree
  bool findAll = false;
  std::string target;
  Parameter<float> delay;  ///< seconds from one match to the next
  bool inReverse = false;
};
BOOST_DESCRIBE_STRUCT(RetargetAdvancedNodeModel, (NodeModelBase), (isChild, findAll, target, delay, inReverse))

/// Starts a flow for each object of a name. Those that wait still come after the graph was stopped.
class RetargetAdvancedNode : public Node<RetargetAdvancedNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::MODIFIER, .Label = "Modifier/Retarget", .InputCount = 1, .OutputCount = 1};
  bool IsSynchronous() const override;

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;

 private:
  std::vector<engine::Ref<engine::Transform>> FindMatches();
};

}  // namespace Ostrel
