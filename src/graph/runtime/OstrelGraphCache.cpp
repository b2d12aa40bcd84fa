/*
 * Serializes a graph asset the first time it is asked for and keeps the result in a cache that the
 * engine owns, so later requests only build a new instance from the stored bytes.
 */
#include "graph/runtime/OstrelGraphCache.h"

#include "engine/core/ObjectCache.h"
#include "engine/frame/Engine.h"
#include "graph/runtime/OstrelGraph.h"

namespace Ostrel {
namespace {

using Cache = engine::ObjectCache<SerializedValue>;

Cache& TheCache() { return engine::Engine::Get().Service<Cache>(); }

}  // namespace

std::shared_ptr<OstrelGraph> OstrelGraphCache::GetInstance(const OstrelGraph& asset) {
  SerializedValue& stored = TheCache().Find(asset);
  if (stored.bytes.empty()) stored = SerializeGraph(asset);
  std::shared_ptr<OstrelGraph> instance = DeserializeGraph(stored);
  instance->Source = &asset;
  return instance;
}

SerializedValue OstrelGraphCache::SerializeGraph(const OstrelGraph& graph) { return graph.SerializeToBytes(); }

std::shared_ptr<OstrelGraph> OstrelGraphCache::DeserializeGraph(SerializedValue& value) {
  auto graph = std::make_shared<OstrelGraph>();
  // This changes the cached entry itself and has to happen before the bytes are read, because
  // DeserializeFromBytes gets the reference list as it stands then.
  if (!value.references.empty()) value.references.front() = graph.get();
  graph->DeserializeFromBytes(value);
  return graph;
}

void OstrelGraphCache::ReleaseCache() { TheCache() = {}; }

}  // namespace Ostrel
