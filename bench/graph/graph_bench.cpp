/*
 * Times three operations on a small graph: evaluating an expression, sending an event through its
 * nodes, and getting an instance of it from the cache. Each benchmark first builds a world of its
 * own, which reads the graph from JSON and gives it to a controller on one object. There is no
 * yardstick, so the times are printed without a limit.
 */
#include <benchmark/benchmark.h>

#include <boost/json.hpp>
#include <filesystem>

#include "engine/frame/Engine.h"
#include "engine/scene/SceneObject.h"
#include "graph/expressions/ExpressionEvaluator.h"
#include "graph/expressions/GraphParameterResolver.h"
#include "graph/nodes/NodeLibrary.h"
#include "graph/runtime/GraphReader.h"
#include "graph/runtime/OstrelController.h"
#include "graph/runtime/OstrelGraphCache.h"
#include "reflect/Json.h"

namespace {

// The value of fadeTime decides the path: 0.3 * 2 + 1 makes speed 1.6, which is above 1, so Choose
// takes its True exit and all five nodes run. With 0 or less, speed would be at most 1 and Target
// and Tell would be left out.
constexpr const char* Popup = R"({
  "variables": [{"name": "fadeTime", "type": "float", "value": 0.3}],
  "nodes": [
    {"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"},
    {"id": "Mark", "type": "SetAttributeNode", "attributeName": "speed", "expression": "fadeTime * 2 + 1"},
    {"id": "Choose", "type": "BranchNode", "expression": {"expression": "speed > 1"}},
    {"id": "Target", "type": "RetargetNode", "retarget": true, "useReference": false, "targetName": "Title"},
    {"id": "Tell", "type": "SendCustomEventNode", "eventName": "Done"}],
  "connections": ["Go -> Mark -> Choose:True -> Target -> Tell"]})";

/// One object that runs the graph above.
struct World {
  engine::Engine Engine{{.ContentFolder = std::filesystem::temp_directory_path()}};
  std::unique_ptr<Ostrel::OstrelGraph> Asset;
  Ostrel::OstrelController* Controller = nullptr;

  World() {
    Ostrel::RegisterGraphEngine();
    Asset = Ostrel::GraphReader("Popup").Read(reflect::ParseJson(Popup));
    engine::SceneObject& object = engine::SceneObject::New("Popup");
    // Bears the name that the Target node looks for.
    engine::SceneObject::New("Title", &object);
    Controller = &object.AddComponent<Ostrel::OstrelController>();
    // Gets a plain pointer; the world keeps the graph alive.
    Controller->ChangeGraph(Asset.get());
  }
};

void EvaluateExpression(benchmark::State& state) {
  World world;
  Ostrel::GraphParameterResolver resolver(*world.Controller->Graph());
  // The expression draws on two sources: fadeTime is a variable of the graph, index comes from
  // here. 0.3 * 3 + 1 gives 1.9.
  const Ostrel::NodeFlowData flow{{"index", 3}};
  for (auto _ : state) {
    benchmark::DoNotOptimize(
        Ostrel::ExpressionEvaluator::EvaluateExpression<float>("fadeTime * index + 1", &resolver, &flow));
  }
}
BENCHMARK(EvaluateExpression);

void SendEventThroughFiveNodes(benchmark::State& state) {
  World world;
  for (auto _ : state) world.Controller->SendEvent("Go");
}
BENCHMARK(SendEventThroughFiveNodes);

void MakeInstance(benchmark::State& state) {
  World world;
  for (auto _ : state) benchmark::DoNotOptimize(Ostrel::OstrelGraphCache::GetInstance(*world.Asset));
}
BENCHMARK(MakeInstance);

}  // namespace
