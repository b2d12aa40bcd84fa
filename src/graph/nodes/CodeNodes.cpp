/*
 * Runs game code as steps of a flow, in three ways: a reflected method call, an object that
 * reports back through a callback, and a task that is awaited. The method call passes the flow on
 * at once; the other two reach ExecuteEnd only when the callback is called or the task completes.
 */
#include "graph/nodes/CodeNodes.h"

#include "engine/log/Logger.h"
#include "engine/scene/SceneObject.h"
#include "graph/runtime/OstrelController.h"
#include "graph/variables/ReflectionUtils.h"

namespace Ostrel {

std::string CallMethodNodeModel::shortComponentName() const {
  return std::string(ReflectionUtils::GetTypeNameWithoutAssembly(componentName));
}

void CallMethodNode::CallMethod() {
  const reflect::Type* wanted = FindValueType(Model().componentName);
  if (wanted == nullptr || wanted->Cast == nullptr) return;
  for (engine::Component* component : Controller()->Object().Components()) {
    // The first component that casts to the wanted type decides: the loop ends there even if it
    // has no matching public method without parameters.
    if (wanted->Cast(component) == nullptr) continue;
    // The lookup uses the component's own class, which may be derived from the wanted one.
    const reflect::Type* own = component->Class().Type;
    const reflect::Method* method = own == nullptr ? nullptr : own->FindMethod(Model().methodName);
    if (method != nullptr && method->IsPublic && method->Parameters.empty()) {
      method->Call(component->Class().Self(component), nullptr, nullptr);
    }
    return;
  }
}

void CallMethodNode::OnExecuteStart(NodeFlowData flowData) {
  CallMethod();
  ExecuteEnd(flowData);
}

void CustomExecuteNode::OnExecuteStart(NodeFlowData flowData) {
  // The callback may come after this node is gone, so it carries the node's life and its own copy
  // of the flow.
  const auto goOn = [this, life = engine::LifeOf(this), flowData]() mutable {
    if (life.IsOver()) return;
    ExecuteEnd(flowData);
  };
  engine::Guard("Node " + Id(), [&] {
    if (!Model().executeClass) throw std::logic_error("it has no executeClass");
    Model().executeClass->Execute(flowData, goOn);
  });
}

void CustomExecuteAsyncNode::OnExecuteStart(NodeFlowData flowData) {
  static_cast<void>(Run(std::move(flowData)));  // its failure is logged
}

engine::Task<> CustomExecuteAsyncNode::Run(NodeFlowData flowData) {
  if (!Model().executeClass) throw std::logic_error("Node " + Id() + " has no executeClass");
  const engine::Task<> running = Model().executeClass->Execute(flowData);
  // ExecuteEnd must stay behind the wait; a step that fails never gets there.
  co_await running;
  ExecuteEnd(flowData);
}

}  // namespace Ostrel
