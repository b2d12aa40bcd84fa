#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Listeners.h"
#include "engine/resources/Asset.h"
#include "graph/runtime/EventHandler.h"
#include "graph/runtime/NodeConnection.h"
#include "graph/runtime/Storage.h"
#include "graph/tween/ExtractedClip.h"
#include "graph/variables/OstrelVariables.h"

namespace Ostrel {

class NodeBase;
class OstrelController;
class OutputNode;
struct NodeType;

/// Nodes and the connections between their ports. As a resource it is the pattern, read from content/graphs; every
/// controller runs a copy of its own.
///
/// Flow runs at once and depth first: a node that ends inside its start has passed its flow on before the next
/// connection of the sender is looked at.
class OstrelGraph : public engine::Asset {
 public:
  OstrelGraph();
  ~OstrelGraph() override;
  OstrelGraph(const OstrelGraph&) = delete;
  OstrelGraph& operator=(const OstrelGraph&) = delete;

  /// Once per instance: nodes attach themselves, variables are bound.
  void Initialize(OstrelController& controller);
  /// Ends what runs in every node. It may run again.
  void Stop();
  /// False, and a warning, when there is no such input.
  bool ExecuteGraphInput(std::string_view inputName, const NodeFlowData& flowData);

  /// With new flow data that holds the target.
  void SendEvent(std::string_view eventName, const engine::Ref<engine::Transform>& target);
  /// Sets "event" in the flow data itself and calls the listeners with it.
  void SendEvent(std::string_view eventName, NodeFlowData& flowData);
  void AddListener(std::string_view eventName, FlowCallback callback, int priority = 0, bool once = false);
  void AddListener(std::string_view eventName, NodeBase& node, int priority = 0, bool once = false);
  void SetListener(std::string_view eventName, FlowCallback callback, int priority = 0, bool once = false);
  void RemoveListener(std::string_view eventName, const FlowCallback& callback);

  /// Runs the active connections of a port, in their order.
  void ExecuteNodeOutputs(const NodeBase& node, int outputIndex, NodeFlowData& flowData);
  /// For the node that runs this graph inside another.
  engine::Listeners<OutputNode&, NodeFlowData&> OnOutput;
  void OutputExecuted(OutputNode& node, NodeFlowData& flowData);
  /// The node's place among the output nodes, −1 when it is none of them.
  int GetOutputIndex(const OutputNode& node) const;

  OstrelVariables& variables() { return _variables; }
  Ostrel::ExtractedClipCache& ExtractedClipCache() { return _extractedClipCache; }
  const std::vector<std::unique_ptr<NodeBase>>& Nodes() const { return _nodes; }
  const std::vector<NodeConnection>& Connections() const { return _connections; }
  std::vector<NodeConnection>& Connections() { return _connections; }
  engine::Ref<OstrelController> Controller() const { return _controller; }

  engine::Ref<OstrelGraph> GetParentGraph() const { return _parentGraph; }
  void SetParentGraph(OstrelGraph* parent) { _parentGraph = parent; }
  OstrelGraph& RootGraph();
  /// "Popup/SubGraph1": the names from the root down.
  std::string GraphPath() const;
  int CurrentExecutionCount() const;

  NodeBase* GetNodeById(std::string_view id) const;
  /// The first one of this class or of a class derived from it.
  NodeBase* GetNodeByType(const NodeType& type) const;
  bool HasNodeOfType(const NodeType& type) const { return GetNodeByType(type) != nullptr; }
  template <class T>
  T* GetNodeByType() const;
  template <class T>
  std::vector<T*> GetNodesByType() const;
  template <class T>
  bool HasNodeOfType() const {
    return GetNodeByType<T>() != nullptr;
  }

  NodeBase& AddNode(std::unique_ptr<NodeBase> node);
  /// False when a port does not exist, the connection is there already or would lead back into its own node.
  bool Connect(NodeBase& receiver, int inputIndex, NodeBase& sender, int outputIndex);
  void Disconnect(const NodeConnection& connection);
  void DisconnectNode(const NodeBase& node);
  /// Without telling the receiving nodes.
  void RemoveNodeConnections(const NodeBase& node);
  bool HasOutputConnected(const NodeBase& node, int outputIndex) const;
  bool HasInputConnected(const NodeBase& node, int inputIndex) const;
  bool HasAnyInputConnected(const NodeBase& node) const { return !GetInputConnections(node).empty(); }
  std::vector<NodeConnection> GetInputConnections(const NodeBase& node) const;
  std::vector<NodeConnection> GetOutputConnections(const NodeBase& node) const;

  /// The stored form. The graph itself comes first among the references, whatever else it refers to behind it.
  SerializedValue SerializeToBytes() const;
  /// Fills an empty graph. Throws StorageError, also for a class of nodes that nobody registered.
  void DeserializeFromBytes(const SerializedValue& stored);
  /// An independent copy of the same name.
  std::shared_ptr<OstrelGraph> Clone() const;

  int version = 0;
  /// The resource that this instance was made of.
  engine::Ref<const OstrelGraph> Source;

 private:
  OstrelVariables _variables;
  Ostrel::ExtractedClipCache _extractedClipCache;
  std::vector<std::unique_ptr<NodeBase>> _nodes;
  std::vector<NodeConnection> _connections;
  EventListeners _nodeListeners;
  EventListeners _callbackListeners;
  engine::Ref<OstrelGraph> _parentGraph;
  engine::Ref<OstrelController> _controller;
  bool _initialized = false;
};

template <class T>
T* OstrelGraph::GetNodeByType() const {
  for (const auto& node : _nodes) {
    if (T* found = dynamic_cast<T*>(node.get())) return found;
  }
  return nullptr;
}

template <class T>
std::vector<T*> OstrelGraph::GetNodesByType() const {
  std::vector<T*> found;
  for (const auto& node : _nodes) {
    if (T* match = dynamic_cast<T*>(node.get())) found.push_back(match);
  }
  return found;
}

}  // namespace Ostrel
