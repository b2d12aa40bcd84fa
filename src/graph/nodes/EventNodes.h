#pragma once
#include "engine/ui/Button.h"
#include "graph/runtime/ExposedReference.h"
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

struct OnButtonClickNodeModel : NodeModelBase {
  bool useReference = false;
  ExposedReference<engine::Button> buttonReference;
  bool isChild = false;  ///< below the controller's object, else anywhere
  bool useFind = false;  ///< by name at any depth, else by path
  bool findAll = false;
  std::string button;  ///< the name of its object, or the path
  bool retargetToButton = true;
};
BOOST_DESCRIBE_STRUCT(OnButtonClickNodeModel, (NodeModelBase),
                      (useReference, buttonReference, isChild, useFind, findAll, button, retargetToButton))

/// Starts a flow when a button is clicked.
class OnButtonClickNode : public Node<OnButtonClickNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::EVENT, .OutputCount = 1};
  void Initialize() override;

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;

 private:
  std::vector<engine::Ref<engine::Transform>> FindObjects() const;
  void Attach(const engine::Ref<engine::Button>& button);
};

struct OnMouseClickNodeModel : NodeModelBase {};
BOOST_DESCRIBE_STRUCT(OnMouseClickNodeModel, (NodeModelBase), ())

/// Starts a flow when the pointer goes down, wherever that is. "mousePosition" tells where in the controller's
/// rectangle.
class OnMouseClickNode : public Node<OnMouseClickNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::EVENT, .OutputCount = 1};
  void Initialize() override;
  void HandleMouseCheck();

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

}  // namespace Ostrel
