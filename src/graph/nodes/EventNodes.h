#pragma once
#include "graph/runtime/NodeBase.h"

namespace Ostrel {

struct OnCustomEventNodeModel : NodeModelBase {
  static constexpr const char* defaultEventName = "CustomEvent";

  std::string eventName = defaultEventName;
  int priority = 0;           ///< lower ones hear the event first
  bool useSequencer = false;  ///< waits until no other event of the group runs
  Parameter<std::string> sequencerId;
  Parameter<int> sequencerPriority = 0;  ///< lower ones get their turn first
};
BOOST_DESCRIBE_STRUCT(OnCustomEventNodeModel, (NodeModelBase),
                      (eventName, priority, useSequencer, sequencerId, sequencerPriority))

/// Starts a flow when its graph is sent an event of this name.
class OnCustomEventNode : public Node<OnCustomEventNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::EVENT, .OutputCount = 1};
  void Initialize() override;

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

struct SendCustomEventNodeModel : NodeModelBase {
  Parameter<std::string> eventName;
  Parameter<bool> global = false;   ///< to every controller in place of the own graph
  Parameter<bool> sendData = true;  ///< the flow's attributes go along
};
BOOST_DESCRIBE_STRUCT(SendCustomEventNodeModel, (NodeModelBase), (eventName, global, sendData))

/// Sends an event from inside a flow. Whoever listens has run when the flow goes on.
class SendCustomEventNode : public Node<SendCustomEventNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::EVENT, .InputCount = 1, .OutputCount = 1};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

struct EndEventNodeModel : NodeModelBase {
  Parameter<std::string> eventName;
  Parameter<std::string> sequencerId;
};
BOOST_DESCRIBE_STRUCT(EndEventNodeModel, (NodeModelBase), (eventName, sequencerId))

/// Ends an event that waited for its turn: the next one of the group begins.
class EndEventNode : public Node<EndEventNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::EVENT, .InputCount = 1, .OutputCount = 1};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

}  // namespace Ostrel
