/*
 * Makes nodes of registered classes and runs them. Create ties a node to its type and graph before
 * giving it settings, and Execute counts the execution before it starts the node's own work. That
 * work reports back through OnExecuteEnd, which lowers the count, and OnExecuteOutput, which hands
 * the flow to the graph. Once the error flag is set, neither has an effect; Stop resets the count
 * but leaves the flag.
 */
#include "graph/runtime/NodeBase.h"

#include <algorithm>

#include "engine/log/Logger.h"
#include "graph/runtime/OstrelController.h"
#include "graph/runtime/OstrelGraph.h"
#include "graph/utils/StringExtensions.h"
#include "reflect/Catalogue.h"

namespace Ostrel {
namespace {

reflect::Catalogue<NodeType>& NodeTypes() {
  static reflect::Catalogue<NodeType> types;
  return types;
}

/// Nodes that run inside each other. Without a limit a circle in a graph file would end the program.
struct Nesting {
  // Depth counts the open calls of Execute across all graphs, so the 1001st nested one puts its
  // node in error instead of starting its work.
  static constexpr int Most = 1000;
  static inline int Depth = 0;

  Nesting() { ++Depth; }
  ~Nesting() { --Depth; }
};

void Warn(const std::string& message) { engine::Logger::Write(engine::LogType::Warning, message); }

}  // namespace

void RegisterNode(const NodeType& type) { NodeTypes().Add(type.Name, type); }

const NodeType* FindNodeType(std::string_view name) { return NodeTypes().Find(name); }

std::unique_ptr<NodeBase> NodeBase::Create(const NodeType& type, OstrelGraph& graph) {
  std::unique_ptr<NodeBase> node = type.New();
  node->_type = &type;
  node->_graph = &graph;
  // Needs the type and the graph set above, since an empty id is made from the class name and
  // compared with the graph's other nodes.
  node->CreateModel();
  return node;
}

void NodeBase::CreateModel() {
  _model = NewModel();
  ValidateUniqueId();
  Invalidate();
}

void NodeBase::ValidateUniqueId() {
  std::string id = _model->id;
  if (id.empty()) {
    const std::string_view name = reflect::ShortNameOf(_type->Name);
    // Cuts the last four characters whatever they are, so class names should end in "Node":
    // "Ostrel::DelayNode" gives "Delay1".
    id = std::string(name.substr(0, name.size() - std::string_view("Node").size())) + "1";
  }
  const auto isTaken = [&] {
    // The node skips itself, so one that is already listed can keep its id.
    return std::any_of(_graph->Nodes().begin(), _graph->Nodes().end(),
                       [&](const auto& node) { return node.get() != this && node->Id() == id; });
  };
  while (isTaken()) id = StringExtensions::NextName(id);
  _model->id = id;
}

void NodeBase::Execute(const NodeFlowData& flowData) {
  ++_executionCount;
  const Nesting nesting;
  if (Nesting::Depth > Nesting::Most) return SetError("The flow runs in a circle without waiting");
  OnExecuteStart(flowData);
}

void NodeBase::Stop() {
  Stop_Internal();
  _executionCount = 0;
}

void NodeBase::OnExecuteOutput(int outputIndex, NodeFlowData& flowData) {
  if (!_hasErrorsInExecution) _graph->ExecuteNodeOutputs(*this, outputIndex, flowData);
}

void NodeBase::OnExecuteEnd() {
  // Work that nobody can stop may end after the graph was stopped.
  if (!_hasErrorsInExecution && _executionCount > 0) --_executionCount;
}

void NodeBase::SetError(std::string_view warning) {
  if (!warning.empty()) Warn(std::string(warning) + " on node " + Id());
  _hasErrorsInExecution = true;
}

void NodeBase::CheckParameter(const ParameterBase& parameter) {
  // A node already in error stays silent, so later failing settings do not log again.
  if (!_hasErrorsInExecution && parameter.HasErrorInEvaluation()) SetError(parameter.ErrorMessage());
}

bool NodeBase::CheckException(const NodeFlowData& flowData, std::string_view attribute) {
  if (flowData.HasAttribute(attribute)) return false;
  SetError("Attribute " + std::string(attribute) + " not found during execution of " + _type->Name);
  return true;
}

engine::Ref<OstrelController> NodeBase::Controller() const { return _graph->Controller(); }

int NodeBase::Index() const {
  const auto& nodes = _graph->Nodes();
  const auto found = std::find_if(nodes.begin(), nodes.end(), [this](const auto& node) { return node.get() == this; });
  return found == nodes.end() ? -1 : static_cast<int>(found - nodes.begin());
}

GraphParameterResolver& NodeBase::ParameterResolver() {
  // Made on first use, because the graph is not known yet when the constructor runs.
  if (_parameterResolver == nullptr) _parameterResolver = std::make_unique<GraphParameterResolver>(*_graph);
  return *_parameterResolver;
}

}  // namespace Ostrel
