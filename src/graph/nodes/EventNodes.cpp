/*
 * Connects graphs to events, buttons and the mouse. The entry nodes subscribe in Initialize, and
 * the subscription later calls Execute, which brings the flow to OnExecuteStart. Custom events can
 * also be queued through a sequencer looked up by its group id: OnCustomEventNode asks for a turn
 * there and EndEventNode gives it back, so both need the same group and event name.
 */
#include "graph/nodes/EventNodes.h"

#include "engine/input/Input.h"
#include "graph/runtime/OstrelController.h"
#include "graph/runtime/OstrelCore.h"
#include "graph/runtime/OstrelGraph.h"
#include "graph/utils/StringExtensions.h"
#include "graph/utils/TransformExtensions.h"

namespace Ostrel {

void OnCustomEventNode::Initialize() {
  // The name and priority are read once, here; changing them in the model later does not move the
  // subscription.
  Graph().AddListener(Model().eventName, engine::Bind<&NodeBase::Execute>(this), Model().priority);
}

void OnCustomEventNode::OnExecuteStart(NodeFlowData flowData) {
  OnCustomEventNodeModel& model = Model();
  const std::string group = model.useSequencer ? GetParameterValue(model.sequencerId, flowData) : std::string();
  // No sequencer, or a blank group id, means no waiting: the flow goes on within this call.
  if (StringExtensions::IsBlank(group)) {
    return ExecuteEnd(flowData);
  }
  // The turn may come later, so the delegate keeps its own copy of the flow.
  engine::Delegate<> turn = [this, flowData]() mutable { ExecuteEnd(flowData); };
  const int priority = GetParameterValue(model.sequencerPriority, flowData);
  OstrelCore::Instance().GetOrCreateSequencer(group)->StartEvent(model.eventName, priority,
                                                                 std::move(turn).OwnedBy(this), &Graph());
}

void SendCustomEventNode::OnExecuteStart(NodeFlowData flowData) {
  SendCustomEventNodeModel& model = Model();
  const std::string eventName = GetParameterValue(model.eventName, flowData);
  const bool global = GetParameterValue(model.global, flowData);
  NodeFlowData empty;
  // With sendData off, listeners get an empty flow, while this node still continues with its own
  // attributes.
  NodeFlowData& sent = GetParameterValue(model.sendData, flowData) ? flowData : empty;
  if (global) {
    OstrelCore::Instance().SendEvent(eventName, sent);
  } else {
    Graph().SendEvent(eventName, sent);
  }
  ExecuteEnd(flowData);
}

void EndEventNode::OnExecuteStart(NodeFlowData flowData) {
  EndEventNodeModel& model = Model();
  const std::string eventName = GetParameterValue(model.eventName, flowData);
  const std::string group = GetParameterValue(model.sequencerId, flowData);
  // A blank group ends no event, but the flow still goes on.
  if (!StringExtensions::IsBlank(group)) OstrelCore::Instance().GetOrCreateSequencer(group)->EndEvent(eventName);
  ExecuteEnd(flowData);
}

void OnButtonClickNode::Initialize() {
  // A direct reference replaces the search altogether; if it resolves to nothing, Attach ignores
  // it.
  if (Model().useReference) return Attach(Controller()->Resolve(Model().buttonReference));
  for (const auto& object : FindObjects()) {
    if (object) Attach(object->Object().GetComponent<engine::Button>());
  }
}

std::vector<engine::Ref<engine::Transform>> OnButtonClickNode::FindObjects() const {
  const OnButtonClickNodeModel& model = Model();
  engine::SceneObject& own = Controller()->Object();
  // The search starts at the controller's own object for isChild, else at the top of its
  // hierarchy.
  const engine::Ref<engine::Transform> root = &(model.isChild ? own : own.Root()).GetTransform();
  // findAll counts only together with useFind; a path lookup yields a single entry, which may be
  // null and is filtered in Initialize.
  if (model.useFind && model.findAll) return TransformExtensions::DeepFindAll(root, model.button);
  if (model.useFind) return {TransformExtensions::DeepFind(root, model.button)};
  return {model.isChild ? TransformExtensions::Find(root, model.button)
                        : TransformExtensions::FindInScenes(model.button)};
}

void OnButtonClickNode::Attach(const engine::Ref<engine::Button>& button) {
  if (!button) return;
  // The target is fixed when the button is attached, not when it is clicked.
  const engine::Ref<engine::Transform> target =
      &(Model().retargetToButton ? button->GetTransform() : Controller()->GetTransform());
  engine::Delegate<> clicked = [this, target] { Execute(NodeFlowDataFactory::Create(target)); };
  button->OnClick.Add(std::move(clicked).OwnedBy(this));
}

void OnButtonClickNode::OnExecuteStart(NodeFlowData flowData) { ExecuteEnd(flowData); }

void OnMouseClickNode::Initialize() {
  // The mouse is polled from the controller's update, so clicks are noticed only while that
  // callback runs.
  Controller()->RegisterUpdateCallback(engine::Bind<&OnMouseClickNode::HandleMouseCheck>(this));
}

void OnMouseClickNode::HandleMouseCheck() {
  if (!engine::Input::Get()[engine::MouseButton::Left].WentDown) return;
  Execute(NodeFlowDataFactory::Create(engine::Ref<engine::Transform>(&Controller()->GetTransform())));
}

void OnMouseClickNode::OnExecuteStart(NodeFlowData flowData) {
  const engine::Vector2 screen = engine::Input::Get().MousePosition;
  const engine::RectTransform* rect = Controller()->GetTransform().AsRect();
  // Without a RectTransform on the controller, the attribute holds the plain screen position.
  flowData.SetAttribute("mousePosition",
                        rect == nullptr ? screen : RectTransformExtensions::ScreenToLocal(*rect, screen));
  OnExecuteOutput(0, flowData);
  OnExecuteEnd();
}

}  // namespace Ostrel
