/*
 * Lets one node run a whole graph as a single step. GetSubGraphInstance makes the inner graph on
 * first need, from the asset or from the bytes in the settings, and the other methods share that
 * one instance. A flow that enters is handed to the input node of the same index. An output node
 * that is reached comes back through HandleOutput, and its index becomes the output at which this
 * node ends.
 */
#include "graph/nodes/SubGraphNode.h"

#include "engine/log/Logger.h"
#include "graph/nodes/InputNode.h"
#include "graph/nodes/OutputNode.h"
#include "graph/runtime/OstrelController.h"
#include "graph/runtime/OstrelGraphCache.h"

namespace Ostrel {

std::shared_ptr<OstrelGraph> SubGraphNodeModel::InstanceBoundGraph() const {
  if (boundSubGraph.bytes.empty()) return std::make_shared<OstrelGraph>();
  SerializedValue stored = boundSubGraph;
  return OstrelGraphCache::DeserializeGraph(stored);
}

std::shared_ptr<OstrelGraph> SubGraphNode::InstanceAssetGraph() const {
  const OstrelGraph* asset = Model().graphAsset.get();
  if (asset == nullptr) return nullptr;
  // Climbs the parents that GetSubGraphInstance sets on its instances. If asset A holds B and B
  // names A again, the climb from B meets A, or an instance whose Source is A, and refuses before
  // the nesting can repeat.
  for (engine::Ref<OstrelGraph> around = &Graph(); around; around = around->GetParentGraph()) {
    if (around == asset || around->Source == asset) {
      engine::Logger::Write(engine::LogType::Error, Graph().GraphPath() + ": " + Id() + ".graphAsset: " + asset->Name +
                                                        " cannot contain itself");
      return nullptr;
    }
  }
  return OstrelGraphCache::GetInstance(*asset);
}

OstrelGraph* SubGraphNode::GetSubGraphInstance() const {
  if (_subGraphInstance == nullptr) {
    _subGraphInstance = Model().useAsset ? InstanceAssetGraph() : Model().InstanceBoundGraph();
    // A failure is not remembered: the next call tries again, and an asset that contains itself is
    // logged again.
    if (_subGraphInstance == nullptr) return nullptr;
    _subGraphInstance->SetParentGraph(&Graph());
    _subGraphInstance->Name = Id();
  }
  return _subGraphInstance.get();
}

void SubGraphNode::ReserializeBound() {
  if (const OstrelGraph* graph = GetSubGraphInstance()) Model().boundSubGraph.Store(*graph);
}

void SubGraphNode::Initialize() {
  OstrelGraph* graph = GetSubGraphInstance();
  if (graph == nullptr) return;
  graph->Initialize(*Controller());
  graph->OnOutput.Add(engine::Bind<&SubGraphNode::HandleOutput>(this));
}

int SubGraphNode::ExecutionCount() const {
  // Unlike the port counts below, this does not make the instance.
  return _subGraphInstance == nullptr ? 0 : _subGraphInstance->CurrentExecutionCount();
}

int SubGraphNode::InputCount() const {
  const OstrelGraph* graph = GetSubGraphInstance();
  return graph == nullptr ? 0 : static_cast<int>(graph->GetNodesByType<InputNode>().size());
}

int SubGraphNode::OutputCount() const {
  const OstrelGraph* graph = GetSubGraphInstance();
  return graph == nullptr ? 0 : static_cast<int>(graph->GetNodesByType<OutputNode>().size());
}

void SubGraphNode::OnExecuteStart(NodeFlowData flowData) {
  OstrelGraph* graph = GetSubGraphInstance();
  if (CheckException(engine::Ref<OstrelGraph>(graph), "There is no graph defined")) return;
  const std::vector<InputNode*> inputs = graph->GetNodesByType<InputNode>();
  // A negative index becomes a huge one here, so the single check below covers both ends of the
  // range.
  const auto index = static_cast<std::size_t>(flowData.inputIndex);
  if (index >= inputs.size()) return;
  AddAttributes(Model().attributes, flowData, true);
  inputs[index]->Execute(flowData);
}

void SubGraphNode::HandleOutput(OutputNode& node, NodeFlowData& flowData) {
  ExecuteEnd(flowData, _subGraphInstance->GetOutputIndex(node));
}

void SubGraphNode::Stop_Internal() {
  if (_subGraphInstance != nullptr) _subGraphInstance->Stop();
}

}  // namespace Ostrel
