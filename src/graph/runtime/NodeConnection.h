#pragma once
namespace Ostrel {

class NodeBase;
class NodeFlowData;

/// Leads from an output port of one node to an input port of another.
class NodeConnection {
 public:
  NodeConnection(int input, NodeBase& receiver, int output, NodeBase& sender)
      : inputIndex(input), outputIndex(output), inputNode(&receiver), outputNode(&sender) {}

  bool active = true;  ///< an inactive one carries no flow
  int inputIndex;
  int outputIndex;
  NodeBase* inputNode;   ///< the receiving node
  NodeBase* outputNode;  ///< the sending node

  /// Whether both nodes have such ports.
  bool IsValid() const;
  void Execute(NodeFlowData& flowData) const;
  /// Between the same ports.
  friend bool operator==(const NodeConnection& left, const NodeConnection& right) {
    return left.inputIndex == right.inputIndex && left.outputIndex == right.outputIndex &&
           left.inputNode == right.inputNode && left.outputNode == right.outputNode;
  }
};

}  // namespace Ostrel
