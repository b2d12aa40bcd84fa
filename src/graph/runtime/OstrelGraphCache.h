#pragma once
#include <memory>

#include "graph/runtime/Storage.h"

namespace Ostrel {

class OstrelGraph;

/// Stores every graph resource once and makes instances of the bytes.
struct OstrelGraphCache {
  static std::shared_ptr<OstrelGraph> GetInstance(const OstrelGraph& asset);
  static SerializedValue SerializeGraph(const OstrelGraph& graph);
  /// The new graph takes the first place among the references, where the stored one stood.
  static std::shared_ptr<OstrelGraph> DeserializeGraph(SerializedValue& value);
  static void ReleaseCache();
};

}  // namespace Ostrel
