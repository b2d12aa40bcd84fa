#pragma once
#include "graph/runtime/NodeBase.h"

namespace Ostrel {

struct NullNodeModel : NodeModelBase {};
BOOST_DESCRIBE_STRUCT(NullNodeModel, (NodeModelBase), ())

/// Passes the flow on.
class NullNode : public Node<NullNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::LOGIC, .InputCount = 1, .OutputCount = 1};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

/// The same; editors show it as a corner of a connection.
class ConnectorNode : public NullNode {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::GRAPH, .InputCount = 1, .OutputCount = 1};
};

struct BranchNodeModel : NodeModelBase {
  Parameter<bool> expression;
};
BOOST_DESCRIBE_STRUCT(BranchNodeModel, (NodeModelBase), (expression))

/// Sends the flow one way or the other.
class BranchNode : public Node<BranchNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::LOGIC, .InputCount = 1, .OutputCount = 2, .OutputLabels = {"True", "False"}};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

struct SequenceNodeModel : NodeModelBase {};
BOOST_DESCRIBE_STRUCT(SequenceNodeModel, (NodeModelBase), ())

/// Sends the flow through all of its outputs, one after the other. It has one more than are connected.
class SequenceNode : public Node<SequenceNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::LOGIC, .InputCount = 1};
  int OutputCount() const override;

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

enum class AccumulateType : std::int32_t {
  ANY = 0,           ///< each arrival
  ANY_COUNT = 1,     ///< so many arrivals
  UNIQUE_COUNT = 2,  ///< so many different inputs
  ALL = 3            ///< every connected input
};
BOOST_DESCRIBE_ENUM(AccumulateType, ANY, ANY_COUNT, UNIQUE_COUNT, ALL)

struct AccumulateNodeModel : NodeModelBase {
  AccumulateType accumulationType = AccumulateType::ALL;
  Parameter<int> accumulationCount = 1;
  Parameter<bool> repeatAccumulation = false;
};
BOOST_DESCRIBE_STRUCT(AccumulateNodeModel, (NodeModelBase), (accumulationType, accumulationCount, repeatAccumulation))

/// Waits until enough flows have arrived and goes on with the last one: once, or again and again. It has one input more
/// than are connected.
class AccumulateNode : public Node<AccumulateNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::LOGIC, .OutputCount = 1};
  int InputCount() const override;
  /// Connections to higher inputs move down, so that the used ones stay side by side.
  void OnConnectionRemoved(const NodeConnection& connection) override;

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;

 private:
  bool IsComplete(int count) const;

  std::uint32_t _currentInputMask = 0;
  int _executedInputsCount = 0;
  int _executedUniqueCount = 0;
  bool _accumulated = false;
};

struct DelayNodeModel : NodeModelBase {
  Parameter<float> time;  ///< seconds
};
BOOST_DESCRIBE_STRUCT(DelayNodeModel, (NodeModelBase), (time))

/// Passes the flow on after a while. Several flows may wait at once.
class DelayNode : public Node<DelayNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::LOGIC, .InputCount = 1, .OutputCount = 1};
  bool IsSynchronous() const override { return Model().time.IsConstantZero(); }

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
  void Stop_Internal() override;
};

struct ForLoopNodeModel : NodeModelBase {
  Parameter<float> OnIterationDelay;  ///< seconds from one iteration to the next
  float OnFinishedDelay = 0;          ///< seconds after the last one
  Parameter<int> firstIndex = 0;
  Parameter<int> lastIndex = 0;  ///< not reached itself; below the first it counts down
  bool addIndexAttribute = false;
  std::string indexAttribute = "index";
};
BOOST_DESCRIBE_STRUCT(ForLoopNodeModel, (NodeModelBase),
                      (OnIterationDelay, OnFinishedDelay, firstIndex, lastIndex, addIndexAttribute, indexAttribute))

/// Starts a flow for each number of a range.
class ForLoopNode : public Node<ForLoopNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::LOGIC,
                                             .InputCount = 1,
                                             .OutputCount = 2,
                                             .OutputLabels = {"OnIteration", "OnFinished"}};
  bool IsSynchronous() const override {
    return Model().OnIterationDelay.IsConstantZero() && Model().OnFinishedDelay == 0;
  }

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
  void Stop_Internal() override;
};

struct DebugNodeModel : NodeModelBase {
  bool debugFlowData = false;  ///< writes the attributes of the flow in place of `debug`
  Parameter<std::string> debug;
  Parameter<bool> outputToConsole = false;
};
BOOST_DESCRIBE_STRUCT(DebugNodeModel, (NodeModelBase), (debugFlowData, debug, outputToConsole))

/// Writes to the log.
class DebugNode : public Node<DebugNodeModel> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::LOGIC, .InputCount = 1, .OutputCount = 1};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;

 private:
  std::string DebugFlowData(const NodeFlowData& flowData) const;
};

}  // namespace Ostrel
