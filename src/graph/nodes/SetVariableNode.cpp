/*
 * Evaluates an expression as the declared type and stores the result in a variable. OnExecuteStart
 * checks the settings and evaluates, then Write picks the variable set and adds, overwrites or
 * refuses. With a blank name, no type or a blank expression nothing is written and the flow just
 * goes on.
 */
#include "graph/nodes/SetVariableNode.h"

#include "engine/log/Logger.h"
#include "graph/expressions/ExpressionEvaluator.h"
#include "graph/runtime/OstrelCore.h"
#include "graph/runtime/OstrelGraph.h"
#include "graph/variables/ConversionUtils.h"

namespace Ostrel {

void SetVariableNode::OnExecuteStart(NodeFlowData flowData) {
  const SetVariableNodeModel& model = Model();
  const reflect::Type* type = model.variableType.Type;
  if (!StringExtensions::IsBlank(model.variableName) && type != nullptr && !model.expression.IsBlank()) {
    Value value =
        ExpressionEvaluator::EvaluateTypedExpression(model.expression.Text, *type, &ParameterResolver(), &flowData);
    // The error belongs to the evaluator, not to the value, so it is asked for before the value is
    // used. On an error the variable keeps its old value and the flow stops here.
    if (ExpressionEvaluator::HasErrorInEvaluation()) return SetError(ExpressionEvaluator::ErrorMessage());
    Write(std::move(value));
  }
  ExecuteEnd(flowData);
}

void SetVariableNode::Write(Value value) {
  const SetVariableNodeModel& model = Model();
  // Relies on OnExecuteStart having ruled out a null type.
  const reflect::Type& type = *model.variableType.Type;
  OstrelVariables& variables = model.isGlobal ? OstrelCore::Instance().GlobalVariables() : Graph().variables();
  Variable* variable = variables.GetVariable(model.variableName);
  if (variable == nullptr) {
    if (model.enableCreate) {
      variables.AddVariableByType(type, model.variableName, std::move(value));
    } else {
      SetError("Variable " + model.variableName + " doesn't exist, if you want to create enable it.");
    }
    return;
  }
  const reflect::Type& expected = variable->GetVariableType();
  const reflect::Type* found = value.GetType();
  const bool widens = found != nullptr && ConversionUtils::IsImplicitlyAssignableFrom(expected, *found);
  // The declared type must equal the variable's own; only the value may differ, by being empty or
  // implicitly assignable. A node declared float cannot write an int variable, whatever the value
  // is.
  if (expected == type && (found == nullptr || *found == expected || widens))
    return variable->SetValue(std::move(value));
  if (found != nullptr) engine::Logger::Write(engine::LogType::Log, widens ? "True" : "False");
  SetError("Cannot set existing variable of different type! Expecting " + NameOf(expected) + " got " + NameOf(type));
}

}  // namespace Ostrel
