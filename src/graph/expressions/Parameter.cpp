/*
 * Evaluates, reads and writes a node setting that is either a constant or an expression. Evaluate
 * hands the text to ExpressionEvaluator and keeps the resulting error state in the parameter.
 * During a read that came through a name, a ChainLink holds the parameter in referenceChain, where
 * IsInReferenceChain finds it if the same read comes round again.
 */
#include "graph/expressions/Parameter.h"

#include <algorithm>
#include <boost/json.hpp>

#include "engine/log/Logger.h"
#include "graph/expressions/ExpressionEvaluator.h"
#include "graph/utils/StringExtensions.h"
#include "reflect/Json.h"

namespace Ostrel {
namespace {

/// The parameters whose expressions are being evaluated because another one names them.
std::vector<const ParameterBase*> referenceChain;

// Pushes for its own lifetime, so the entry goes even when evaluation throws. A copy would pop
// twice, hence copying is deleted.
struct ChainLink {
  explicit ChainLink(const ParameterBase* parameter) : IsLinked(parameter != nullptr) {
    if (IsLinked) referenceChain.push_back(parameter);
  }
  ~ChainLink() {
    if (IsLinked) referenceChain.pop_back();
  }
  ChainLink(const ChainLink&) = delete;
  ChainLink& operator=(const ChainLink&) = delete;

  const bool IsLinked;
};

}  // namespace

bool ParameterBase::IsInReferenceChain(const ParameterBase& parameter) {
  return std::find(referenceChain.begin(), referenceChain.end(), &parameter) != referenceChain.end();
}

// Also clears the error of an earlier expression, since reading a constant cannot fail.
bool ParameterBase::ReadsConstant() {
  if (!isExpression) _hasErrorInEvaluation = false;
  return !isExpression;
}

Value ParameterBase::Evaluate(const reflect::Type& type, IParameterResolver* resolver,
                              const IAttributeDataCollection* collection, bool referenced) {
  if (StringExtensions::IsBlank(expression)) {
    engine::Logger::Write(engine::LogType::Warning, "Expression cannot be empty returning default value.");
    return {};
  }
  const ChainLink link(referenced ? this : nullptr);
  Value value = ExpressionEvaluator::EvaluateTypedExpression(expression, type, resolver, collection, referenced);
  // The evaluator's state is shared by all parameters, so it is copied before another evaluation
  // replaces it.
  _hasErrorInEvaluation = ExpressionEvaluator::HasErrorInEvaluation();
  if (_hasErrorInEvaluation) _errorMessage = ExpressionEvaluator::ErrorMessage();
  return value;
}

void ParameterBase::ReadJson(const boost::json::value& json, const reflect::ReadReference* references) {
  const boost::json::object* object = json.if_object();
  const boost::json::value* text = object == nullptr ? nullptr : object->if_contains("expression");
  // Only an object with this key counts as an expression: {"x": 1} is read as a constant.
  isExpression = text != nullptr;
  if (isExpression) {
    reflect::ReadJson(*text, reflect::TypeOf<std::string>(), &expression);
  } else if (references != nullptr) {
    reflect::ReadJson(json, StoredType(), StoredValue(), *references);
  } else {
    reflect::ReadJson(json, StoredType(), StoredValue());
  }
}

void ParameterBase::WriteJson(boost::json::value& json) const {
  if (isExpression) {
    json = {{"expression", expression}};
  } else {
    // StoredValue is not const because ReadJson fills the constant through it; hence the cast.
    json = reflect::ToJson(StoredType(), const_cast<ParameterBase*>(this)->StoredValue());
  }
}

}  // namespace Ostrel
