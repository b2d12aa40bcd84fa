#pragma once
#include <span>
#include <string>
#include <string_view>

#include "graph/runtime/Value.h"

namespace Ostrel {

class IAttributeDataCollection;
class IParameterResolver;

/// One call inside an expression, as the called function sees it.
class FunctionCall {
 public:
  virtual std::size_t Count() const = 0;
  /// Evaluates all arguments, in order.
  virtual std::span<const Value> Evaluate() = 0;
  virtual void SetResult(Value result) = 0;
  /// What the whole expression is wanted as; none when anything will do.
  virtual const reflect::Type* WantedType() const = 0;

 protected:
  ~FunctionCall() = default;
};

/// Says whether it worked: then it has set a result, else it has left its message in ExpressionFunctions::errorMessage.
using ExpressionFunction = bool (*)(FunctionCall& call);

/// Turns texts into values. Each text is parsed once. Failures never leave it: callers look at the error state, which
/// belongs to the latest evaluation, nested ones included.
struct ExpressionEvaluator {
  static bool HasErrorInEvaluation();
  /// The first message of the latest evaluation that failed.
  static const std::string& ErrorMessage();

  /// The value as a T; zero, empty or nothing when it fails or does not fit.
  template <class T>
  static T EvaluateExpression(std::string_view text, IParameterResolver* resolver = nullptr,
                              const IAttributeDataCollection* collection = nullptr, bool referenced = false) {
    return EvaluateTypedExpression(text, TypeOfValue<T>(), resolver, collection, referenced)
        .template As<T>()
        .value_or(ZeroOf<T>());
  }
  static Value EvaluateTypedExpression(std::string_view text, const reflect::Type& type, IParameterResolver* resolver,
                                       const IAttributeDataCollection* collection, bool referenced = false);
  static Value EvaluateUntypedExpression(std::string_view text, IParameterResolver* resolver,
                                         const IAttributeDataCollection* collection, bool referenced = false);

  /// What is wrong with the text, macros expanded; empty when it parses.
  static std::string Check(std::string_view text);

  /// A function beside those of ExpressionFunctions. It counts while the configuration allows custom ones.
  static void AddCustomFunction(std::string_view name, ExpressionFunction function);
  static void ClearExpressionCache();
};

}  // namespace Ostrel
