#include "graph/nodes/EventNodes.h"

#include "graph/runtime/OstrelCore.h"
#include "graph/runtime/OstrelGraph.h"
#include "graph/utils/StringExtensions.h"

namespace Ostrel {

void OnCustomEventNode::Initialize() {
  Graph().AddListener(Model().eventName, engine::Bind<&NodeBase::Execute>(this), Model().priority);
}

void OnCustomEventNode::OnExecuteStart(NodeFlowData flowData) {
  OnCustomEventNodeModel& model = Model();
  const std::string group = model.useSequencer ? GetParameterValue(model.sequencerId, flowData) : std::string();
  if (StringExtensions::IsBlank(group)) {
    OnExecuteEnd();
    return OnExecuteOutput(0, flowData);
  }
  engine::Delegate<> turn = [this, flowData]() mutable {
    OnExecuteEnd();
    OnExecuteOutput(0, flowData);
  };
  const int priority = GetParameterValue(model.sequencerPriority, flowData);
  OstrelCore::Instance().GetOrCreateSequencer(group)->StartEvent(model.eventName, priority,
                                                                 std::move(turn).OwnedBy(this), &Graph());
}

void SendCustomEventNode::OnExecuteStart(NodeFlowData flowData) {
  SendCustomEventNodeModel& model = Model();
  const std::string eventName = GetParameterValue(model.eventName, flowData);
  const bool global = GetParameterValue(model.global, flowData);
  NodeFlowData empty;
  NodeFlowData& sent = GetParameterValue(model.sendData, flowData) ? flowData : empty;
  if (global) {
    OstrelCore::Instance().SendEvent(eventName, sent);
  } else {
    Graph().SendEvent(eventName, sent);
  }
  OnExecuteEnd();
  OnExecuteOutput(0, flowData);
}

void EndEventNode::OnExecuteStart(NodeFlowData flowData) {
  EndEventNodeModel& model = Model();
  const std::string eventName = GetParameterValue(model.eventName, flowData);
  const std::string group = GetParameterValue(model.sequencerId, flowData);
  if (!StringExtensions::IsBlank(group)) OstrelCore::Instance().GetOrCreateSequencer(group)->EndEvent(eventName);
  OnExecuteEnd();
  OnExecuteOutput(0, flowData);
}

}  // namespace Ostrel
