/*
 * Finds the object a node works on and hands it to ExecuteOnTarget. The flow's target comes first;
 * ChangeTarget may then replace it by name, by reference or by expression. Whichever way is taken,
 * a null result is caught in one place, just before the node's work.
 */
#include "graph/nodes/RetargetNodeBase.h"

#include "engine/log/Logger.h"
#include "graph/expressions/ExpressionEvaluator.h"
#include "graph/runtime/OstrelController.h"
#include "graph/utils/TransformExtensions.h"

namespace Ostrel {

using Target = engine::Ref<engine::Transform>;

void RetargetNodeBase::OnExecuteStart(NodeFlowData flowData) {
  constexpr std::string_view TARGET = NodeFlowDataReservedAttributes::TARGET;
  const bool hasTarget = flowData.HasAttribute(TARGET);
  if (!hasTarget && Settings().isChild) {
    engine::Logger::Write(engine::LogType::Warning, "Cannot retarget to a child of null in node " + Id());
    return SetError();
  }
  // An attribute that holds something other than a transform gives null here.
  Target target = hasTarget ? flowData.GetAttribute(TARGET).As<Target>().value_or(nullptr) : Target();
  // ChangeTarget has already set the error when it returns false.
  if (Settings().retarget && !ChangeTarget(target, flowData)) return;
  if (!CheckException(target, "No valid target found")) ExecuteOnTarget(target, flowData);
}

bool RetargetNodeBase::ChangeTarget(Target& target, const NodeFlowData& flowData) {
  RetargetNodeModelBase& model = Settings();
  if (!model.useReference) {
    // True only means that no expression failed; the null target is reported by the caller.
    if (!target) return true;
    const std::string name = GetParameterValue(model.targetName, flowData);
    target = model.isChild ? TransformExtensions::Find(target, name, true) : TransformExtensions::FindInScenes(name);
    return true;
  }
  if (!model.useExpression) {
    target = Controller()->Resolve(model.targetReference);
    return true;
  }
  const Value found =
      ExpressionEvaluator::EvaluateUntypedExpression(model.targetExpression.Text, &ParameterResolver(), &flowData);
  // Asked directly after the evaluation, because the error state belongs to the evaluator and not
  // to the returned value.
  if (ExpressionEvaluator::HasErrorInEvaluation()) {
    SetError(ExpressionEvaluator::ErrorMessage());
    return false;
  }
  target = TransformExtensions::TransformOf(Controller()->ResolveValue(found).AsObject());
  return true;
}

}  // namespace Ostrel
