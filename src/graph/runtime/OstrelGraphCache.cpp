#include "graph/runtime/OstrelGraphCache.h"

#include <unordered_map>

#include "engine/frame/Engine.h"
#include "graph/runtime/OstrelGraph.h"

namespace Ostrel {
namespace {

struct StoredGraph {
  engine::Ref<const OstrelGraph> Asset;  ///< another one may come to stand where an unloaded one stood
  SerializedValue Value;
};

struct Cache {
  std::unordered_map<const OstrelGraph*, StoredGraph> Graphs;
};

Cache& TheCache() { return engine::Engine::Get().Service<Cache>(); }

}  // namespace

std::shared_ptr<OstrelGraph> OstrelGraphCache::GetInstance(const OstrelGraph& asset) {
  StoredGraph& stored = TheCache().Graphs[&asset];
  if (!stored.Asset) stored = {&asset, SerializeGraph(asset)};
  std::shared_ptr<OstrelGraph> instance = DeserializeGraph(stored.Value);
  instance->Source = &asset;
  return instance;
}

SerializedValue OstrelGraphCache::SerializeGraph(const OstrelGraph& graph) { return graph.SerializeToBytes(); }

std::shared_ptr<OstrelGraph> OstrelGraphCache::DeserializeGraph(SerializedValue& value) {
  auto graph = std::make_shared<OstrelGraph>();
  if (!value.references.empty()) value.references.front() = graph.get();
  graph->DeserializeFromBytes(value);
  return graph;
}

void OstrelGraphCache::ReleaseCache() { TheCache().Graphs.clear(); }

}  // namespace Ostrel
