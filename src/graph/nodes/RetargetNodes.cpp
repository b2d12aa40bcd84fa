/*
 * Sends flows on with another target: a single one, each child of an object in turn, or each match
 * of a search. Two of the nodes begin in ExecuteOnTarget with the target already found, while
 * RetargetAdvancedNode begins in OnExecuteStart and searches by itself. Flows to several targets
 * are spaced out by NodeTimers, with each callback holding its own copy of the flow data.
 */
#include "graph/nodes/RetargetNodes.h"

#include "engine/log/Logger.h"
#include "engine/scene/SceneObject.h"
#include "graph/runtime/NodeTimers.h"
#include "graph/runtime/OstrelController.h"
#include "graph/utils/TransformExtensions.h"

namespace Ostrel {

using Target = engine::Ref<engine::Transform>;

void RetargetNode::ExecuteOnTarget(const Target& target, NodeFlowData& flowData) {
  flowData.SetAttribute(NodeFlowDataReservedAttributes::TARGET, target);
  ExecuteEnd(flowData);
}

bool RetargetToChildrenNode::IsSynchronous() const {
  return Model().onChildDelay.IsConstantZero() && Model().onFinishDelay.IsConstantZero();
}

void RetargetToChildrenNode::Stop_Internal() { NodeTimers::Stop(*this); }

void RetargetToChildrenNode::ExecuteOnTarget(const Target& target, NodeFlowData& flowData) {
  RetargetToChildrenNodeModel& model = Model();
  // These three are read once, before any child's flow starts, so they hold for the whole run.
  const bool targetInactive = GetParameterValue(model.targetInactive, flowData);
  const float delay = GetParameterValue(model.onChildDelay, flowData);
  const bool inReverse = GetParameterValue(model.inReverse, flowData);
  int started = 0;
  // The flows may add and remove children.
  for (std::size_t i = 0; target && i < target->Object().Children().size(); ++i) {
    // Fetched again on each turn, as a reference kept from an earlier one might not match the
    // changed list.
    const auto& children = target->Object().Children();
    // In reverse with 4 children, i = 1 picks index 4 - 1 - 1 = 2.
    const engine::SceneObject& child = *children[inReverse ? children.size() - 1 - i : i];
    // A skipped child uses up no delay, because `started` does not grow.
    if (!targetInactive && !child.IsActiveSelf()) continue;
    NodeFlowData childFlow = flowData;
    childFlow.SetAttribute(NodeFlowDataReservedAttributes::TARGET, &child.GetTransform());
    NodeTimers::Wait(*this, delay * static_cast<float>(started++),
                     [this, childFlow]() mutable { OnExecuteOutput(0, childFlow); });
  }
  // With a delay of 0.5 and two started flows, at 0 and 0.5, the finish comes at 1 plus
  // onFinishDelay. It carries the flow data with the target it came with.
  const float finish = GetParameterValue(model.onFinishDelay, flowData) + delay * static_cast<float>(started);
  NodeTimers::Wait(*this, finish, [this, flowData]() mutable { ExecuteEnd(flowData, 1); });
}

bool RetargetAdvancedNode::IsSynchronous() const { return Model().delay.IsConstantZero(); }

std::vector<Target> RetargetAdvancedNode::FindMatches() {
  const RetargetAdvancedNodeModel& model = Model();
  // No matches makes OnExecuteStart fail, so an empty search text ends as an error.
  if (model.target.empty()) return {};
  engine::SceneObject& own = Controller()->Object();
  // The search begins at the controller's own object or at the root above it, not at the flow's
  // target.
  const Target root = &(model.isChild ? own : own.Root()).GetTransform();
  std::vector<Target> matches;
  if (model.findAll) {
    matches = TransformExtensions::DeepFindAll(root, model.target);
  } else if (const Target found = TransformExtensions::DeepFind(root, model.target)) {
    matches.push_back(found);
  }
  if (model.inReverse) std::reverse(matches.begin(), matches.end());
  return matches;
}

void RetargetAdvancedNode::OnExecuteStart(NodeFlowData flowData) {
  const auto fail = [this](const std::string& what) {
    engine::Logger::Write(engine::LogType::Warning, what + " in node " + Id());
    SetError();
  };
  if (!Model().target.empty() && Model().isChild && !flowData.HasAttribute(NodeFlowDataReservedAttributes::TARGET)) {
    return fail("Cannot retarget to a child of null");
  }
  const std::vector<Target> matches = FindMatches();
  if (matches.empty()) return fail("Zero valid retargets found");
  // It knows variables, but nothing of the flow.
  const float delay = GetParameterValue(Model().delay, {});
  float wait = 0;
  for (const Target& match : matches) {
    // The same flow data is overwritten for each match; the callback below copies it at once and
    // so keeps its own target.
    flowData.SetAttribute(NodeFlowDataReservedAttributes::TARGET, match);
    NodeTimers::Wait(*this, wait, [this, flowData]() mutable { OnExecuteOutput(0, flowData); });
    wait += delay;
  }
  // Ends one delay after the last match: three matches with 0.2 start at 0, 0.2 and 0.4, and the
  // node ends at 0.6.
  NodeTimers::Wait(*this, wait, [this] { OnExecuteEnd(); });
}

}  // namespace Ostrel
