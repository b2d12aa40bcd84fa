#pragma once
#include <memory>
#include <string>

#include "reflect/Type.h"

namespace Ostrel {

class NodeBase;
class OstrelGraph;

/// Makes graphs from the files under content/graphs:
///
///   {
///     "comment": "Shows a panel.",
///     "variables": [
///       {"name": "fadeTime", "type": "float", "value": 0.3}
///     ],
///     "nodes": [
///       {"id": "FadeIn", "type": "OnCustomEventNode", "eventName": "FadeIn"},
///       {"id": "Show", "type": "AnimateColorNode", "toAlpha": 1, "time": {"expression": "fadeTime"}},
///       {"id": "Tell", "type": "SendCustomEventNode", "eventName": "OnFadedIn"}
///     ],
///     "connections": [
///       "FadeIn -> Show -> Tell",
///       "Choice:False -> 1:Join"
///     ]
///   }
///
/// The members of a node are the fields of its model. A connection may run through any number of nodes. The number or
/// label of an output port stands behind its node, the number of an input port before its node; both are 0 when left
/// out. A crossed out arrow "-/>" makes a connection that carries no flow.
///
/// Everything wrong is logged with graph, node and field, and the rest is made.
class GraphReader {
 public:
  explicit GraphReader(std::string name) : _name(std::move(name)) {}

  std::unique_ptr<OstrelGraph> Read(const boost::json::value& document);

 private:
  auto ReferenceReader() const;
  void ReadNode(const boost::json::value& json);
  void ReadField(NodeBase& node, std::string_view name, const boost::json::value& json);
  /// One stop of a connection: "1:Join:False".
  struct Stop {
    int Input = 0;
    std::string_view Id;
    std::string_view Output = "0";

    explicit Stop(std::string_view text);
    /// The index of the output, −1 when it is no number and no label of the node.
    int OutputOf(const NodeBase& node) const;
  };

  void ReadConnections(std::string_view text);
  void Connect(const Stop& sender, const Stop& receiver, bool active);
  void DropInvalidConnections();
  void CheckExpressions(const std::string& where, const reflect::Type& type, const void* value) const;
  void Report(const std::string& where, const std::string& what) const;

  std::string _name;
  OstrelGraph* _graph = nullptr;
};

}  // namespace Ostrel
