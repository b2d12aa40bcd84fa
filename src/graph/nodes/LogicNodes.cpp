/*
 * Runs the nodes that steer a flow: they pass it on, choose an output, fan it out, gather several
 * arrivals, delay it, repeat it or log it. Each node starts in OnExecuteStart with its own copy of
 * the flow data and leaves through ExecuteEnd, or through OnExecuteEnd and OnExecuteOutput where
 * ending and sending are separate steps. The delay and the loop leave their callbacks with
 * NodeTimers under the node itself, which is how Stop_Internal can stop them.
 */
#include "graph/nodes/LogicNodes.h"

#include <algorithm>

#include "engine/log/Logger.h"
#include "graph/runtime/NodeTimers.h"
#include "graph/runtime/OstrelGraph.h"

namespace Ostrel {
namespace {

/// One more than the highest connected port needs.
int PortsFor(const std::vector<NodeConnection>& connections, int NodeConnection::*index) {
  int count = 1;
  // One is added to turn an index into a count and one more for the free port: a highest index of
  // 2 gives 4 ports, and no connection gives 1.
  for (const NodeConnection& connection : connections) count = std::max(count, connection.*index + 2);
  return count;
}

}  // namespace

void NullNode::OnExecuteStart(NodeFlowData flowData) { ExecuteEnd(flowData); }

void BranchNode::OnExecuteStart(NodeFlowData flowData) {
  const bool chosen = GetParameterValue(Model().expression, flowData);
  // The numbers follow the order of OutputLabels: 0 is "True", 1 is "False".
  ExecuteEnd(flowData, chosen ? 0 : 1);
}

int SequenceNode::OutputCount() const {
  return PortsFor(Graph().GetOutputConnections(*this), &NodeConnection::outputIndex);
}

void SequenceNode::OnExecuteStart(NodeFlowData flowData) {
  OnExecuteEnd();
  // The count is asked for again on each turn, so connections changed by an earlier output are
  // taken into account.
  for (int i = 0; i < OutputCount(); ++i) OnExecuteOutput(i, flowData);
}

int AccumulateNode::InputCount() const {
  return PortsFor(Graph().GetInputConnections(*this), &NodeConnection::inputIndex);
}

void AccumulateNode::OnConnectionRemoved(const NodeConnection& connection) {
  // An input can hold several connections; while another one still enters it there is no gap to
  // close. Otherwise, with inputs 0, 1 and 2 in use and 1 removed, 2 becomes 1.
  if (Graph().HasInputConnected(*this, connection.inputIndex)) return;
  for (NodeConnection& other : Graph().Connections()) {
    if (other.inputNode == this && other.inputIndex > connection.inputIndex) --other.inputIndex;
  }
}

void AccumulateNode::OnExecuteStart(NodeFlowData flowData) {
  const std::uint32_t bit = 1u << (flowData.inputIndex & 31);
  // Only the first arrival at an input in a round counts as unique: arrivals at 0, 0 and 2 give 3
  // executed, 2 unique and a mask of binary 101.
  if ((_currentInputMask & bit) == 0) ++_executedUniqueCount;
  _currentInputMask |= bit;
  ++_executedInputsCount;
  OnExecuteEnd();
  // Without repetition the node stays closed after its first completion, even for ANY.
  if (_accumulated && !GetParameterValue(Model().repeatAccumulation, flowData)) return;
  _accumulated = IsComplete(GetParameterValue(Model().accumulationCount, flowData));
  if (!_accumulated) return;
  // The round is cleared before the output runs, so a flow that leads back here counts towards a
  // new round.
  _currentInputMask = 0;
  _executedInputsCount = 0;
  _executedUniqueCount = 0;
  OnExecuteOutput(0, flowData);
}

bool AccumulateNode::IsComplete(int count) const {
  switch (Model().accumulationType) {
    case AccumulateType::ANY: return true;
    case AccumulateType::ANY_COUNT: return _executedInputsCount >= count;
    case AccumulateType::UNIQUE_COUNT: return _executedUniqueCount >= count;
    case AccumulateType::ALL: {
      // InputCount includes the free input, hence the minus one: three used inputs give (1 << 3) -
      // 1 = 7, the three lowest bits. The limit of 31 keeps the shift within the width of the
      // type.
      const std::uint32_t all = (1u << std::min(InputCount() - 1, 31)) - 1;
      return (_currentInputMask & all) == all;
    }
  }
  return false;
}

void DelayNode::Stop_Internal() { NodeTimers::Stop(*this); }

void DelayNode::OnExecuteStart(NodeFlowData flowData) {
  // The callback holds its own copy of the flow data, since the parameter may be gone when it
  // runs.
  NodeTimers::Wait(*this, GetParameterValue(Model().time, flowData),
                   [this, flowData]() mutable { ExecuteEnd(flowData); });
}

void ForLoopNode::Stop_Internal() { NodeTimers::Stop(*this); }

void ForLoopNode::OnExecuteStart(NodeFlowData flowData) {
  ForLoopNodeModel& model = Model();
  const int first = GetParameterValue(model.firstIndex, flowData);
  const int last = GetParameterValue(model.lastIndex, flowData);
  float wait = 0;
  // From 2 to 5 this gives 2, 3, 4; from 5 to 2 it gives 5, 4, 3; equal bounds give nothing. All
  // timers are set here at once, so `wait` is counted from the start: with a delay of 0.5, three
  // iterations come at 0, 0.5 and 1, and the end at 1.5 plus OnFinishedDelay.
  for (int index = first; index != last; index += last > first ? 1 : -1) {
    NodeFlowData iteration = flowData;
    if (model.addIndexAttribute) iteration.SetAttribute(model.indexAttribute, index);
    NodeTimers::Wait(*this, wait, [this, iteration]() mutable { OnExecuteOutput(0, iteration); });
    wait += GetParameterValue(model.OnIterationDelay, flowData);
  }
  // An empty range finishes without this delay.
  if (first != last) wait += model.OnFinishedDelay;
  NodeTimers::Wait(*this, wait, [this, flowData]() mutable { ExecuteEnd(flowData, 1); });
}

std::string DebugNode::DebugFlowData(const NodeFlowData& flowData) const {
  std::string text = "Debugging NodeFlowData ";
  if (!Id().empty()) text += "[" + Id() + "]";
  text += "\n";
  for (const auto& [name, value] : flowData) text += name + " : " + value.ToText() + "\n";
  return text;
}

void DebugNode::OnExecuteStart(NodeFlowData flowData) {
  DebugNodeModel& model = Model();
  // Only the chosen side is evaluated, so `debug` is left alone when the attributes are written.
  const std::string message = model.debugFlowData ? DebugFlowData(flowData) : GetParameterValue(model.debug, flowData);
  if (GetParameterValue(model.outputToConsole, flowData)) engine::Logger::Write(engine::LogType::Log, message);
  ExecuteEnd(flowData);
}

}  // namespace Ostrel
