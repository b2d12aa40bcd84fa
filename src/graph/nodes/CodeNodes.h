#pragma once
#include "engine/tasks/Task.h"
#include "graph/runtime/Instance.h"
#include "graph/runtime/NodeBase.h"

namespace Ostrel {

/// Base of the nodes that run code of the game.
class CodeNodeBase : public NodeBase {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::LOGIC, .InputCount = 1, .OutputCount = 1, .Experimental = true};
};

struct CallMethodNodeModel : NodeModelBase {
  std::string componentName;
  std::string methodName;
  bool includeNonPublic = false;  ///< these three are for editors
  bool includeStatic = false;
  bool includeInherited = false;

  /// Without the namespace.
  std::string shortComponentName() const;
};
BOOST_DESCRIBE_STRUCT(CallMethodNodeModel, (NodeModelBase),
                      (componentName, methodName, includeNonPublic, includeStatic, includeInherited))

/// Calls a method of a component beside the controller. Only those that the component lists can be called, and they
/// take no arguments.
class CallMethodNode : public Node<CallMethodNodeModel, CodeNodeBase> {
 protected:
  void OnExecuteStart(NodeFlowData flowData) override;

 private:
  void CallMethod();
};

/// A step that the game programs itself: `Instance<ICustomExecute>::Register<OpenGate>()`.
class ICustomExecute {
 public:
  virtual ~ICustomExecute() = default;
  /// The flow goes on when the callback is called, now or later.
  virtual void Execute(const NodeFlowData& flowData, std::function<void()> callback) = 0;
  virtual void Stop() = 0;
};

struct CustomExecuteNodeModel : NodeModelBase {
  Instance<ICustomExecute> executeClass;
};
BOOST_DESCRIBE_STRUCT(CustomExecuteNodeModel, (NodeModelBase), (executeClass))

class CustomExecuteNode : public Node<CustomExecuteNodeModel, CodeNodeBase> {
 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

/// The same for a step that others can wait for.
class ICustomExecuteAsync {
 public:
  virtual ~ICustomExecuteAsync() = default;
  virtual engine::Task<> Execute(NodeFlowData flowData) = 0;
  virtual void Stop() = 0;
};

struct CustomExecuteAsyncNodeModel : NodeModelBase {
  Instance<ICustomExecuteAsync> executeClass;
};
BOOST_DESCRIBE_STRUCT(CustomExecuteAsyncNodeModel, (NodeModelBase), (executeClass))

class CustomExecuteAsyncNode : public Node<CustomExecuteAsyncNodeModel, CodeNodeBase> {
 protected:
  void OnExecuteStart(NodeFlowData flowData) override;

 private:
  engine::Task<> Run(NodeFlowData flowData);
};

}  // namespace Ostrel
