/*
 * Passes flows through the named entrances and exits of a graph and keeps the names of each kind
 * distinct within it.
 */
#include "graph/nodes/InputNode.h"
#include "graph/nodes/OutputNode.h"
#include "graph/runtime/OstrelGraph.h"
#include "graph/utils/StringExtensions.h"

namespace Ostrel {
namespace {

/// Counts the name up until no other port of this kind has it.
template <class T>
void MakeUnique(const T& node, std::string& name, std::string T::ModelType::*nameOf, std::string_view otherwise) {
  if (name.empty()) name = otherwise;
  const std::vector<T*> ports = node.Graph().template GetNodesByType<T>();
  // The node itself is skipped, or its own name would always count as taken. `name` is captured by
  // reference, so each round tests the newest one.
  const auto isTaken = [&](const T* port) { return port != &node && port->Model().*nameOf == name; };
  while (std::any_of(ports.begin(), ports.end(), isTaken)) name = StringExtensions::NextName(name);
}

}  // namespace

void InputNode::ValidateUniqueInputName() {
  MakeUnique(*this, Model().inputName, &InputNodeModel::inputName, "Input1");
}

void InputNode::OnExecuteStart(NodeFlowData flowData) { ExecuteEnd(flowData); }

void OutputNode::ValidateUniqueOutputName() {
  MakeUnique(*this, Model().outputName, &OutputNodeModel::outputName, "Output1");
}

void OutputNode::OnExecuteStart(NodeFlowData flowData) {
  // The node ends before the graph hears of the exit and whatever follows from it.
  OnExecuteEnd();
  Graph().OutputExecuted(*this, flowData);
}

}  // namespace Ostrel
