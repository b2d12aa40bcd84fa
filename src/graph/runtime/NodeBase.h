#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Ref.h"
#include "graph/expressions/GraphParameterResolver.h"
#include "graph/expressions/Parameter.h"
#include "graph/runtime/NodeAttributes.h"
#include "graph/runtime/NodeFlowData.h"
#include "graph/runtime/NodeModelBase.h"

namespace Ostrel {

class NodeBase;
class NodeConnection;
class OstrelController;
class OstrelGraph;

/// What the engine knows of a node class.
struct NodeType {
  std::string Name;  ///< "Ostrel::DelayNode"
  NodeAttributes Attributes;
  const reflect::Type* Model = nullptr;
  std::unique_ptr<NodeBase> (*New)() = nullptr;
  bool (*IsBaseOf)(const NodeBase& node) = nullptr;  ///< whether the node is one of this class
};

/// A step of a graph. Flow reaches it through an input port; it does its work and passes the flow on through its output
/// ports.
///
/// How a node is written (nodes/LogicNodes.h has whole ones):
///
///   struct BranchNodeModel : NodeModelBase {           // its settings, as graph files name them
///     Parameter<bool> expression;
///   };
///   BOOST_DESCRIBE_STRUCT(BranchNodeModel, (NodeModelBase), (expression))
///
///   class BranchNode : public Node<BranchNodeModel> {
///    public:
///     static constexpr NodeAttributes Attributes{
///         .Category = NodeCategoryType::LOGIC, .InputCount = 1, .OutputCount = 2, .OutputLabels = {"True", "False"}};
///
///    protected:
///     void OnExecuteStart(NodeFlowData flowData) override {
///       const bool chosen = GetParameterValue(Model().expression, flowData);
///       ExecuteEnd(flowData, chosen ? 0 : 1);          // exactly once for each start, now or later
///     }
///   };
///
/// and it is known to graph files once nodes/NodeLibrary.cpp lists it. Work over time keeps the flow data in its
/// callback and ends there: `[this, flowData]() mutable { OnExecuteEnd(); OnExecuteOutput(0, flowData); }`, owned by
/// the node, and Stop_Internal ends it without output. After SetError no flow leaves the node any more.
class NodeBase : public engine::Lived {
 public:
  NodeBase() = default;
  NodeBase(const NodeBase&) = delete;
  NodeBase& operator=(const NodeBase&) = delete;

  /// A new node with fresh settings and an id of its own. It is not in the graph's list yet.
  static std::unique_ptr<NodeBase> Create(const NodeType& type, OstrelGraph& graph);

  /// Starts one execution, on a copy of the flow data.
  void Execute(const NodeFlowData& flowData);
  /// Once, when the graph instance gets its controller: nodes that start flows attach themselves here.
  virtual void Initialize() {}
  /// Before it leaves its graph.
  virtual void Remove() {}
  /// Ends what runs; no output follows.
  void Stop();
  /// A connection into this node has been taken out of the graph.
  virtual void OnConnectionRemoved(const NodeConnection&) {}

  /// Executions that have started and not ended.
  virtual int ExecutionCount() const { return _executionCount; }
  bool IsExecuting() const { return ExecutionCount() > 0; }
  /// Whether it surely ends inside its start.
  virtual bool IsSynchronous() const { return true; }
  virtual int InputCount() const { return _type->Attributes.InputCount; }
  virtual int OutputCount() const { return _type->Attributes.OutputCount; }
  bool IsObsolete() const { return _type->Attributes.Obsolete; }
  bool IsExperimental() const { return _type->Attributes.Experimental; }

  const NodeType& Type() const { return *_type; }
  bool HasModel() const { return _model != nullptr; }
  const std::shared_ptr<NodeModelBase>& GetModel() const { return _model; }
  const std::string& Id() const { return _model->id; }
  OstrelGraph& Graph() const { return *_graph; }
  /// Empty until the graph is initialised.
  engine::Ref<OstrelController> Controller() const;
  /// Its place among the nodes of its graph, −1 when it is in none.
  int Index() const;
  GraphParameterResolver& ParameterResolver();
  /// Counts the id up until no other node of the graph has it; an empty one is made of the class: "Delay1".
  void ValidateUniqueId();

 protected:
  /// The node's work, on a copy of the flow data that is its own.
  virtual void OnExecuteStart(NodeFlowData flowData) = 0;
  /// Ends tweens, delays and loops.
  virtual void Stop_Internal() {}
  virtual std::shared_ptr<NodeModelBase> NewModel() const = 0;
  /// After fresh settings were made.
  virtual void Invalidate() {}

  /// Passes the flow on. Nothing happens after an error.
  void OnExecuteOutput(int outputIndex, NodeFlowData& flowData);
  /// Ends one execution. After an error the node counts as executing until the graph is stopped.
  void OnExecuteEnd();
  /// Both, as most nodes do it.
  void ExecuteEnd(NodeFlowData& flowData, int outputIndex = 0) {
    OnExecuteEnd();
    OnExecuteOutput(outputIndex, flowData);
  }

  /// A setting for this flow. When its expression fails, the node is in error.
  template <class T>
  T GetParameterValue(Parameter<T>& parameter, const NodeFlowData& flowData) {
    const T value = parameter.GetValue(&ParameterResolver(), &flowData);
    CheckParameter(parameter);
    return value;
  }

  /// Logs the warning, when there is one, and puts the node into its error state for good.
  void SetError(std::string_view warning = {});
  /// True, and the node in error, when the object is missing or gone.
  template <class T>
  bool CheckException(const engine::Ref<T>& object, std::string_view warning = {}) {
    if (object) return false;
    SetError(warning);
    return true;
  }
  /// The same for an attribute that the flow lacks.
  bool CheckException(const NodeFlowData& flowData, std::string_view attribute);

 private:
  friend class OstrelGraph;

  void CreateModel();
  void CheckParameter(const ParameterBase& parameter);

  const NodeType* _type = nullptr;
  OstrelGraph* _graph = nullptr;  ///< owns the node
  std::shared_ptr<NodeModelBase> _model;
  std::unique_ptr<GraphParameterResolver> _parameterResolver;
  int _executionCount = 0;
  bool _hasErrorsInExecution = false;
};

/// Base of every concrete node: a node with settings of this type. Nodes that act on a target, or animate it, have
/// another base: `class SetTextNode : public Node<SetTextNodeModel, RetargetNodeBase>`.
template <std::derived_from<NodeModelBase> TModel, std::derived_from<NodeBase> TBase = NodeBase>
class Node : public TBase {
 public:
  using ModelType = TModel;
  TModel& Model() const { return static_cast<TModel&>(*this->GetModel()); }

 protected:
  std::shared_ptr<NodeModelBase> NewModel() const override { return std::make_shared<TModel>(); }
};

template <std::derived_from<NodeBase> T>
const NodeType& NodeTypeOf() {
  static const NodeType type{.Name = reflect::NameOf(typeid(T)),
                             .Attributes = T::Attributes,
                             .Model = &reflect::TypeOf<typename T::ModelType>(),
                             .New = []() -> std::unique_ptr<NodeBase> { return std::make_unique<T>(); },
                             .IsBaseOf = [](const NodeBase& node) { return dynamic_cast<const T*>(&node) != nullptr; }};
  return type;
}

void RegisterNode(const NodeType& type);
/// Makes node classes known to graph files.
template <class... T>
void RegisterNodes() {
  (RegisterNode(NodeTypeOf<T>()), ...);
}
/// By full name, or by short name when only one has it: "DelayNode". None when nobody registered it.
const NodeType* FindNodeType(std::string_view name);

}  // namespace Ostrel
