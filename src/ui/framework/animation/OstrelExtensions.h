#pragma once
#include "graph/runtime/OstrelController.h"
#include "graph/runtime/OstrelGraph.h"

namespace OstrelExtensions {

/// Adds the variable when the graph has none of this name; nothing without a graph.
template <class T>
void SetVariable(Ostrel::OstrelController& controller, std::string_view name, T value) {
  if (Ostrel::OstrelGraph* graph = controller.Graph()) graph->variables().SetVariable(name, std::move(value));
}

}  // namespace OstrelExtensions
