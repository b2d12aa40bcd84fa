/*
 * Runs a graph, edits its connections, and turns it into stored values and back. An event goes to
 * the listening nodes and then to callbacks; a node passes its flow on through ExecuteNodeOutputs,
 * which enters the receiver of each matching connection with the same flow data. Initialize ties
 * an instance to one controller and comes before running it; Stop ends the work but leaves that
 * tie in place. Connections point at nodes that the graph owns, and in the stored form they name
 * them by index, so nodes are written and read first. Clone is a write followed by a read into a
 * new graph.
 */
#include "graph/runtime/OstrelGraph.h"

#include <algorithm>

#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"
#include "graph/nodes/InputNode.h"
#include "graph/nodes/OutputNode.h"
#include "graph/runtime/OstrelController.h"
#include "graph/runtime/OstrelCore.h"

namespace Ostrel {

// Tests only the upper bounds of the port numbers, so that 0 and 1 pass for a node with two
// inputs. Connect rules out negative numbers itself.
bool NodeConnection::IsValid() const {
  return inputNode != nullptr && outputNode != nullptr && inputIndex < inputNode->InputCount() &&
         outputIndex < outputNode->OutputCount();
}

// The receiver learns from inputIndex which of its ports was entered. The value stays in the
// shared flow data until another connection sets it.
void NodeConnection::Execute(NodeFlowData& flowData) const {
  flowData.inputIndex = inputIndex;
  inputNode->Execute(flowData);
}

OstrelGraph::OstrelGraph() = default;

OstrelGraph::~OstrelGraph() {
  EndLife();
  // A graph may outlive the engine, and the core is reached through the engine, hence the second
  // test. A pattern that was never initialized has nothing to release.
  if (_initialized && engine::Engine::Find() != nullptr) OstrelCore::Instance().ReleaseSequencers(*this, true);
}

void OstrelGraph::Initialize(OstrelController& controller) {
  if (_initialized) return;
  // Set before the nodes are initialized, so that a call coming back from one of them returns at
  // once. The controller is stored early too, for nodes that ask the graph for it. A later call
  // with another controller changes nothing.
  _initialized = true;
  _controller = &controller;
  for (const auto& node : _nodes) node->Initialize();
  _variables.Initialize(controller);
}

// The nodes stop before the sequencers let go of the graph, as a release may already start the
// next event of a group. The graph stays initialized, so its nodes are not attached a second time.
void OstrelGraph::Stop() {
  for (const auto& node : _nodes) node->Stop();
  if (_initialized) OstrelCore::Instance().ReleaseSequencers(*this, false);
}

bool OstrelGraph::ExecuteGraphInput(std::string_view inputName, const NodeFlowData& flowData) {
  for (InputNode* node : GetNodesByType<InputNode>()) {
    // The first input of this name takes the flow; others with the same name do not run.
    if (node->Model().inputName != inputName) continue;
    node->Execute(flowData);
    return true;
  }
  engine::Logger::Write(engine::LogType::Warning, "There is no input with name " + std::string(inputName));
  return false;
}

void OstrelGraph::SendEvent(std::string_view eventName, const engine::Ref<engine::Transform>& target) {
  NodeFlowData flowData = NodeFlowDataFactory::Create(target);
  SendEvent(eventName, flowData);
}

void OstrelGraph::SendEvent(std::string_view eventName, NodeFlowData& flowData) {
  flowData.SetAttribute(NodeFlowDataReservedAttributes::EVENT, eventName);
  // Nodes and callbacks have separate lists, so a priority orders listeners only within its own
  // list: no callback can come before a node.
  _nodeListeners.Dispatch(eventName, flowData);
  _callbackListeners.Dispatch(eventName, flowData);
}

void OstrelGraph::AddListener(std::string_view eventName, FlowCallback callback, int priority, bool once) {
  _callbackListeners.Add(eventName, std::move(callback), priority, once);
}

void OstrelGraph::AddListener(std::string_view eventName, NodeBase& node, int priority, bool once) {
  _nodeListeners.Add(eventName, engine::Bind<&NodeBase::Execute>(&node), priority, once);
}

// Replaces callbacks only; nodes that listen for the same name stay.
void OstrelGraph::SetListener(std::string_view eventName, FlowCallback callback, int priority, bool once) {
  _callbackListeners.Set(eventName, std::move(callback), priority, once);
}

void OstrelGraph::RemoveListener(std::string_view eventName, const FlowCallback& callback) {
  _callbackListeners.Remove(eventName, callback);
}

void OstrelGraph::ExecuteNodeOutputs(const NodeBase& node, int outputIndex, NodeFlowData& flowData) {
  // By index: a node may be given new connections while its flow runs.
  for (std::size_t i = 0; i < _connections.size(); ++i) {
    // Fetched anew in each round, because added connections can move the vector's contents.
    // Execute has read its fields by the time the node runs, and the reference is not used
    // afterwards. Connections added at the end meanwhile are still visited.
    const NodeConnection& connection = _connections[i];
    if (connection.active && connection.outputNode == &node && connection.outputIndex == outputIndex) {
      connection.Execute(flowData);
    }
  }
}

void OstrelGraph::OutputExecuted(OutputNode& node, NodeFlowData& flowData) { OnOutput.Call(node, flowData); }

// Counts output nodes only, in the order of the node list: with an input, an output, another node
// and a second output, the last has index 1.
int OstrelGraph::GetOutputIndex(const OutputNode& node) const {
  const std::vector<OutputNode*> outputs = GetNodesByType<OutputNode>();
  const auto found = std::find(outputs.begin(), outputs.end(), &node);
  return found == outputs.end() ? -1 : static_cast<int>(found - outputs.begin());
}

OstrelGraph& OstrelGraph::RootGraph() { return _parentGraph ? _parentGraph->RootGraph() : *this; }

std::string OstrelGraph::GraphPath() const { return _parentGraph ? _parentGraph->GraphPath() + "/" + Name : Name; }

int OstrelGraph::CurrentExecutionCount() const {
  int count = 0;
  for (const auto& node : _nodes) count += node->ExecutionCount();
  return count;
}

NodeBase* OstrelGraph::GetNodeById(std::string_view id) const {
  for (const auto& node : _nodes) {
    if (node->HasModel() && node->Id() == id) return node.get();
  }
  return nullptr;
}

NodeBase* OstrelGraph::GetNodeByType(const NodeType& type) const {
  for (const auto& node : _nodes) {
    if (type.IsBaseOf(*node)) return node.get();
  }
  return nullptr;
}

NodeBase& OstrelGraph::AddNode(std::unique_ptr<NodeBase> node) { return *_nodes.emplace_back(std::move(node)); }

bool OstrelGraph::Connect(NodeBase& receiver, int inputIndex, NodeBase& sender, int outputIndex) {
  const NodeConnection connection(inputIndex, receiver, outputIndex, sender);
  // Port numbers run from 0 up to the count, exclusive: a receiver with two inputs accepts 0 and 1
  // but refuses 2.
  if (&receiver == &sender || inputIndex < 0 || outputIndex < 0 || !connection.IsValid()) return false;
  if (std::find(_connections.begin(), _connections.end(), connection) != _connections.end()) return false;
  _connections.push_back(connection);
  return true;
}

void OstrelGraph::Disconnect(const NodeConnection& connection) {
  // The argument may be an element of the very list that is erased from, so a copy is kept for the
  // comparison and for the receiver. The receiver is told only after the connection is gone, and
  // not at all if there was none.
  const NodeConnection removed = connection;
  if (std::erase(_connections, removed) > 0) removed.inputNode->OnConnectionRemoved(removed);
}

// Gathers copies of both directions first, since each Disconnect shrinks the list. A connection
// found in both directions is still reported once, as the second attempt erases nothing.
void OstrelGraph::DisconnectNode(const NodeBase& node) {
  std::vector<NodeConnection> leaving = GetInputConnections(node);
  const std::vector<NodeConnection> outputs = GetOutputConnections(node);
  leaving.insert(leaving.end(), outputs.begin(), outputs.end());
  for (const NodeConnection& connection : leaving) Disconnect(connection);
}

void OstrelGraph::RemoveNodeConnections(const NodeBase& node) {
  std::erase_if(_connections, [&](const NodeConnection& connection) {
    return connection.inputNode == &node || connection.outputNode == &node;
  });
}

bool OstrelGraph::HasOutputConnected(const NodeBase& node, int outputIndex) const {
  return std::any_of(_connections.begin(), _connections.end(), [&](const NodeConnection& connection) {
    return connection.outputNode == &node && connection.outputIndex == outputIndex;
  });
}

bool OstrelGraph::HasInputConnected(const NodeBase& node, int inputIndex) const {
  return std::any_of(_connections.begin(), _connections.end(), [&](const NodeConnection& connection) {
    return connection.inputNode == &node && connection.inputIndex == inputIndex;
  });
}

std::vector<NodeConnection> OstrelGraph::GetInputConnections(const NodeBase& node) const {
  std::vector<NodeConnection> found;
  for (const NodeConnection& connection : _connections) {
    if (connection.inputNode == &node) found.push_back(connection);
  }
  return found;
}

std::vector<NodeConnection> OstrelGraph::GetOutputConnections(const NodeBase& node) const {
  std::vector<NodeConnection> found;
  for (const NodeConnection& connection : _connections) {
    if (connection.outputNode == &node) found.push_back(connection);
  }
  return found;
}

// The order of the writes is the format: DeserializeFromBytes must read the same items in the same
// order, so a change here needs its counterpart there. Each list is preceded by its count.
SerializedValue OstrelGraph::SerializeToBytes() const {
  SerializedValue stored;
  // Held at index 0 before anything else is written. Clone relies on the graph being among the
  // references to point them at the copy.
  stored.references.push_back(const_cast<OstrelGraph*>(this));
  StorageWriter writer(stored);
  writer.WriteNumber(version);
  _variables.Write(writer);
  writer.Write(reflect::TypeOf<Ostrel::ExtractedClipCache>(), &_extractedClipCache);
  writer.WriteNumber(static_cast<std::int64_t>(_nodes.size()));
  for (const auto& node : _nodes) {
    writer.WriteText(node->Type().Name);
    // The cast to void yields the address of the whole model object, which is what the type
    // description needs; a base pointer may have another address.
    writer.Write(*node->Type().Model, dynamic_cast<const void*>(node->GetModel().get()));
  }
  writer.WriteNumber(static_cast<std::int64_t>(_connections.size()));
  for (const NodeConnection& connection : _connections) {
    writer.WriteNumber(connection.active);
    writer.WriteNumber(connection.inputIndex);
    writer.WriteNumber(connection.outputIndex);
    // The reader looks this number up in its own node list, so it has to be the node's position
    // there. The values 1, 0, 2, 4, 3 mean an active connection into input 0 of node 4 from output
    // 2 of node 3.
    writer.WriteNumber(connection.inputNode->Index());
    writer.WriteNumber(connection.outputNode->Index());
  }
  return stored;
}

void OstrelGraph::DeserializeFromBytes(const SerializedValue& stored) {
  StorageReader reader(stored);
  version = static_cast<int>(reader.ReadNumber());
  _variables.Read(reader);
  reader.Read(reflect::TypeOf<Ostrel::ExtractedClipCache>(), &_extractedClipCache);
  for (std::size_t count = reader.ReadCount(); count > 0; --count) {
    const std::string name = reader.ReadText();
    const NodeType* type = FindNodeType(name);
    if (type == nullptr) throw StorageError("There is no node class " + name);
    NodeBase& node = AddNode(NodeBase::Create(*type, *this));
    reader.Read(*type->Model, dynamic_cast<void*>(node.GetModel().get()));
    // Called when this model is filled, but later nodes and all connections are still to come, so
    // a model cannot count on them here.
    node.GetModel()->OnDeserialized();
  }
  for (std::size_t count = reader.ReadCount(); count > 0; --count) {
    const bool active = reader.ReadNumber() != 0;
    // The limit keeps the port numbers within what the casts to int below can hold.
    const std::size_t inputIndex = reader.ReadIndex(INT32_MAX);
    const std::size_t outputIndex = reader.ReadIndex(INT32_MAX);
    NodeBase& receiver = *_nodes[reader.ReadIndex(_nodes.size())];
    NodeBase& sender = *_nodes[reader.ReadIndex(_nodes.size())];
    // Appended in stored order, because that is the order in which the connections of a port run.
    _connections.emplace_back(static_cast<int>(inputIndex), receiver, static_cast<int>(outputIndex), sender);
    _connections.back().active = active;
  }
}

std::shared_ptr<OstrelGraph> OstrelGraph::Clone() const {
  auto copy = std::make_shared<OstrelGraph>();
  SerializedValue stored = SerializeToBytes();
  for (engine::Ref<engine::Lived>& reference : stored.references) {
    // Whatever in the original refers to its own graph must mean the copy afterwards; other
    // references stay shared by both.
    if (reference == this) reference = copy.get();
  }
  copy->DeserializeFromBytes(stored);
  copy->Name = Name;
  // A copy of a copy names the first pattern too: if A was made of P, a clone of A also has P as
  // its source. Controller, parent and listeners are not carried over, so the copy still has to be
  // initialized.
  copy->Source = Source ? Source.get() : this;
  return copy;
}

}  // namespace Ostrel
