#pragma once
#include "graph/expressions/IParameterResolver.h"

namespace Ostrel {

class OstrelGraph;

/// Names as the expressions of one graph see them, in this order: attributes of the flow, reserved names, settings of
/// another node ("$Delay1.time"), variables beside the controller, of the graph, of everyone. "name.member" goes on
/// through public fields and properties.
class GraphParameterResolver : public IParameterResolver {
 public:
  explicit GraphParameterResolver(OstrelGraph& graph) : _graph(&graph) {}
  Value Resolve(std::string_view name, const IAttributeDataCollection* collection, bool referenced) override;

 private:
  Value ResolveHead(std::string_view head, const IAttributeDataCollection* collection, bool& referenced);
  Value WalkPath(Value from, std::string_view path, std::string_view name, const IAttributeDataCollection* collection,
                 bool referenced);

  OstrelGraph* _graph;
};

/// Names that every expression knows.
struct ReservedParameters {
  static constexpr std::string_view names[] = {"controller", "mousePosition"};

  static bool IsReservedParameter(std::string_view name);
  /// False when the name is none of them.
  static bool Resolve(const OstrelGraph& graph, std::string_view name, Value& value);
};

}  // namespace Ostrel
