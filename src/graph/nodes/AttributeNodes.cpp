/*
 * Computes attribute values from expressions and writes them into the flow. The nodes share one
 * path: the name is settled, a change of type is checked, the expression is evaluated, and the
 * evaluator's error state is read before the value is stored. They differ in what a failure does:
 * the list version logs it and carries on, while the single-attribute nodes set an error and do
 * not reach ExecuteEnd.
 */
#include "graph/nodes/AttributeNodes.h"

#include "engine/log/Logger.h"
#include "graph/expressions/ExpressionEvaluator.h"
#include "graph/runtime/OstrelCore.h"

namespace Ostrel {
namespace {

void Warn(const std::string& message) { engine::Logger::Write(engine::LogType::Warning, message); }

/// Whether the flow holds the attribute with a value of another type.
bool HasOtherType(const NodeFlowData& flowData, std::string_view name, const DataType& wanted) {
  const reflect::Type* present = flowData.GetAttributeType(name);
  // An attribute the flow does not hold yet counts as no conflict, so a first assignment passes.
  return present != nullptr && present != wanted.Type;
}

}  // namespace

bool AttributeNodeBase::MayChange(const NodeFlowData& flowData, std::string_view name, bool specifyType,
                                  const DataType& type) {
  // Without specifyType nothing is compared, so an untyped expression may replace a value of any
  // type.
  if (!specifyType || !HasOtherType(flowData, name, type) || OstrelCore::Settings().allowAttributeTypeChange) {
    return true;
  }
  Warn("Changing flow data attribute type at runtime not allowed for attribute: " + std::string(name));
  return false;
}

Value AttributeNodeBase::Evaluate(std::string_view expression, bool specifyType, const DataType& type,
                                  const NodeFlowData& flowData) {
  // A specified but empty type falls back to untyped evaluation, as there is nothing to
  // dereference.
  return specifyType && type.Type != nullptr
             ? ExpressionEvaluator::EvaluateTypedExpression(expression, *type.Type, &ParameterResolver(), &flowData)
             : ExpressionEvaluator::EvaluateUntypedExpression(expression, &ParameterResolver(), &flowData);
}

void AttributeNodeBase::AddAttributes(std::vector<AttributeDefinition>& attributes, NodeFlowData& flowData,
                                      bool logsValues) {
  for (AttributeDefinition& definition : attributes) {
    const std::string name = GetParameterValue(definition.name, flowData);
    // Without a usable name there is nowhere to store a value; only this definition is skipped.
    if (definition.name.HasErrorInEvaluation()) continue;
    if (!MayChange(flowData, name, definition.specifyType, definition.type)) continue;
    const std::string expression = GetParameterValue(definition.expression, flowData);
    // Earlier definitions are already in flowData here, so their order in the list matters to
    // expressions that read them.
    Value value = Evaluate(expression, definition.specifyType, definition.type, flowData);
    if (logsValues) engine::Logger::Write(engine::LogType::Log, name + " : " + value.ToText());
    if (ExpressionEvaluator::HasErrorInEvaluation()) {
      engine::Logger::Write(engine::LogType::Error, ExpressionEvaluator::ErrorMessage());
    }
    flowData.SetAttribute(name, std::move(value));
  }
}

void AddAttributeNode::OnExecuteStart(NodeFlowData flowData) {
  const AddAttributeNodeModel& model = Model();
  if (!StringExtensions::IsBlank(model.attributeName) && !model.expression.IsBlank()) {
    // Here the type is enforced without asking the settings; on a mismatch the old value stays and
    // the flow still goes on.
    if (HasOtherType(flowData, model.attributeName, model.attributeType)) {
      Warn("Changing flow data attribute type at runtime not allowed.");
    } else {
      Value value = Evaluate(model.expression.Text, true, model.attributeType, flowData);
      // Returning here skips both the assignment and ExecuteEnd.
      if (ExpressionEvaluator::HasErrorInEvaluation()) return SetError(ExpressionEvaluator::ErrorMessage());
      flowData.SetAttribute(model.attributeName, std::move(value));
    }
  }
  ExecuteEnd(flowData);
}

void CreateAttributeNode::OnExecuteStart(NodeFlowData flowData) {
  AddAttributes(Model().attributes, flowData);
  ExecuteEnd(flowData);
}

void SetAttributeNode::OnExecuteStart(NodeFlowData flowData) {
  SetAttributeNodeModel& model = Model();
  const std::string name = GetParameterValue(model.attributeName, flowData);
  // A blank name, a blank expression or a refused type change only skips the assignment;
  // ExecuteEnd still runs.
  if (!StringExtensions::IsBlank(name) && !model.expression.IsBlank() &&
      MayChange(flowData, name, model.specifyType, model.attributeType)) {
    Value value = Evaluate(model.expression.Text, model.specifyType, model.attributeType, flowData);
    if (ExpressionEvaluator::HasErrorInEvaluation()) return SetError(ExpressionEvaluator::ErrorMessage());
    flowData.SetAttribute(name, std::move(value));
  }
  ExecuteEnd(flowData);
}

}  // namespace Ostrel
