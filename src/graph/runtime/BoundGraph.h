#pragma once
#include "graph/runtime/OstrelGraph.h"

namespace Ostrel {

/// A graph that stands written out in a node of another's file. It is kept as bytes, and as nothing when there is none.
struct BoundGraph : SerializedValue {
  void Store(const OstrelGraph& graph) { static_cast<SerializedValue&>(*this) = graph.SerializeToBytes(); }
};
BOOST_DESCRIBE_STRUCT(BoundGraph, (SerializedValue), ())

}  // namespace Ostrel
