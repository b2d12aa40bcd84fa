/*
 * Turns expression texts into values and turns failures into an error state that callers can read.
 * A text is taken from the cache or has its macros replaced and is parsed; its tree is then
 * evaluated against a Context, which asks the resolver for names and the function tables for
 * calls. The typed entry point finally converts the outcome to the wanted type. Cache, custom
 * functions and error state live in one State shared by all callers, so evaluations must not
 * overlap across threads, and an error has to be read before the next evaluation resets it.
 */
#include "graph/expressions/ExpressionEvaluator.h"

#include <boost/container/small_vector.hpp>
#include <cmath>
#include <map>

#include "engine/log/Logger.h"
#include "graph/expressions/Expression.h"
#include "graph/expressions/ExpressionFunctions.h"
#include "graph/expressions/IParameterResolver.h"
#include "graph/runtime/OstrelCore.h"
#include "graph/variables/ConversionUtils.h"

namespace Ostrel {
namespace {

// With a Fault set, Tree is still the default expression and must not be used as a result.
struct Parsed {
  Expression Tree;
  std::string Fault;  ///< why there is no tree
};

// ErrorMessage is not cleared between evaluations, so it means something only while HasError is
// set. The transparent std::less<> lets the maps be searched by string_view without building a
// string.
struct State {
  bool HasError = false;
  std::string ErrorMessage;
  // Shared pointers keep a tree alive for an evaluation still running when the cache is cleared.
  std::map<std::string, std::shared_ptr<const Parsed>, std::less<>> Texts;  ///< by the text as it was given
  std::map<std::string, ExpressionFunction, std::less<>> CustomFunctions;
};

State& TheState() {
  // Created on first use, so functions can be registered even during static initialization.
  static State state;
  return state;
}

/// The first message of an evaluation stands.
void Record(const std::string& message) {
  State& state = TheState();
  // The flag is tested before it is raised; in the other order no message would ever be stored.
  if (!state.HasError) state.ErrorMessage = message;
  state.HasError = true;
}

/// The name in a "{NAME}" that no macro has replaced.
std::string_view FindLeftoverMacro(std::string_view text) {
  const auto isPart = [](char c) { return (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == ' ' || c == '_'; };
  // After a miss the search goes on right behind the brace, so "{{A}" still yields A.
  for (std::size_t open = text.find('{'); open != std::string_view::npos; open = text.find('{', open + 1)) {
    std::size_t end = open + 1;
    while (end < text.size() && isPart(text[end])) ++end;
    // Empty braces and names with small letters do not count: "{WIDTH}" is found, "{}" and
    // "{width}" are not. The result is a view into the caller's text.
    if (end > open + 1 && end < text.size() && text[end] == '}') return text.substr(open + 1, end - open - 1);
  }
  return {};
}

std::string ReplaceMacros(std::string text) {
  for (const auto& [name, replacement] : OstrelCore::Settings().expressionMacros) {
    // An empty name would match at every position, and the loop below would never end.
    if (name.empty()) continue;
    // The search continues behind the inserted text, so a replacement that contains its own name
    // is not expanded again. Macros handled later do see it.
    for (std::size_t at = text.find(name); at != std::string::npos; at = text.find(name, at + replacement.size())) {
      text.replace(at, name.size(), replacement);
    }
  }
  return text;
}

std::shared_ptr<const Parsed> GetParsed(std::string_view text) {
  State& state = TheState();
  // The key is the text before expansion. A changed macro therefore takes effect for known texts
  // only after ClearExpressionCache.
  if (const auto known = state.Texts.find(text); known != state.Texts.end()) return known->second;
  const std::string expanded = ReplaceMacros(std::string(text));
  if (const std::string_view leftover = FindLeftoverMacro(expanded); !leftover.empty()) {
    // This only records, and parsing goes on. As the first message it also outlasts a parse fault
    // that follows.
    Record("Invalid macro found " + std::string(leftover));
  }
  auto parsed = std::make_shared<Parsed>();
  try {
    parsed->Tree = Expression::Parse(expanded);
  } catch (const ExpressionError& error) {
    // Failures are cached as well, so a broken text is not parsed again; Evaluate reports its
    // fault each time.
    parsed->Fault = error.what();
  }
  return state.Texts.emplace(text, std::move(parsed)).first->second;
}

ExpressionFunction FindFunction(std::string_view name) {
  // Built-in functions win over custom ones of the same name. The setting is read on every lookup,
  // so a change also reaches texts already parsed.
  if (const ExpressionFunction function = ExpressionFunctions::Find(name)) return function;
  if (!OstrelCore::Settings().enableCustomExpressionClasses) return nullptr;
  const auto& custom = TheState().CustomFunctions;
  const auto found = custom.find(name);
  return found == custom.end() ? nullptr : found->second;
}

class Call final : public FunctionCall {
 public:
  Call(const std::vector<Expression>& arguments, ExpressionContext& context, const reflect::Type* wanted)
      : _arguments(arguments), _context(context), _wanted(wanted) {}

  std::size_t Count() const override { return _arguments.size(); }
  std::span<const Value> Evaluate() override {
    // The returned span points into _values. Another call would invalidate it and evaluate every
    // argument anew, random draws included.
    _values.clear();
    for (const Expression& argument : _arguments) _values.push_back(argument.Evaluate(_context));
    return _values;
  }
  void SetResult(Value result) override { Result = std::move(result); }
  const reflect::Type* WantedType() const override { return _wanted; }

  // The optional tells "no result was set" from a result that is itself empty, such as the parent
  // of a root.
  std::optional<Value> Result;

 private:
  const std::vector<Expression>& _arguments;
  ExpressionContext& _context;
  const reflect::Type* _wanted;
  boost::container::small_vector<Value, 6> _values;  // as many as any function of ours takes
};

/// Names come from the resolver, functions from the table.
class Context final : public ExpressionContext {
 public:
  Context(IParameterResolver* resolver, const IAttributeDataCollection* collection, bool referenced,
          const reflect::Type* wanted)
      : _resolver(resolver), _collection(collection), _referenced(referenced), _wanted(wanted) {}

  Value GetName(std::string_view name) override {
    if (_resolver == nullptr) throw ExpressionError("There is no source for the name " + std::string(name));
    Value value = _resolver->Resolve(name, _collection, _referenced);
    // A resolver's error is recorded, but its value is still used; only a missing resolver stops
    // the evaluation.
    if (_resolver->HasErrorInResolving()) Record(_resolver->ErrorMessage());
    return value;
  }

  Value CallFunction(std::string_view name, const std::vector<Expression>& arguments) override {
    const ExpressionFunction function = FindFunction(name);
    // An unknown function also ends in the throw below, but callers see this message because it
    // came first.
    if (function == nullptr) Record("Function " + std::string(name) + " not found");
    Call call(arguments, *this, _wanted);
    if (function != nullptr && !function(call)) Record(ExpressionFunctions::errorMessage);
    if (!call.Result) throw ExpressionError("Function " + std::string(name) + " gave no result");
    return *std::move(call.Result);
  }

 private:
  IParameterResolver* _resolver;
  const IAttributeDataCollection* _collection;
  bool _referenced;
  const reflect::Type* _wanted;
};

Value Evaluate(std::string_view text, const reflect::Type* wanted, IParameterResolver* resolver,
               const IAttributeDataCollection* collection, bool referenced) {
  // The reset has to come before GetParsed, which may already record a leftover macro.
  TheState().HasError = false;
  const std::shared_ptr<const Parsed> parsed = GetParsed(text);
  try {
    if (!parsed->Fault.empty()) throw ExpressionError(parsed->Fault);
    Context context(resolver, collection, referenced, wanted);
    return parsed->Tree.Evaluate(context);
  } catch (const std::exception& failure) {
    // Catching std::exception also covers what resolvers and functions throw beyond
    // ExpressionError. The caller gets an empty value.
    Record(failure.what());
    return {};
  }
}

/// A number as another kind of number, halves to the even neighbour; nothing when it is out of range.
Value ConvertNumber(double number, const reflect::Type& type) {
  if (type.Kind == reflect::Kind::Real) return type.Number.IsFloat ? Value(static_cast<float>(number)) : Value(number);
  // In the default rounding mode 2.5 becomes 2 and 3.5 becomes 4.
  const double whole = std::nearbyint(number);
  // The negated comparison also rejects NaN, and it must precede the cast, which is undefined out
  // of range.
  if (type.Kind != reflect::Kind::Integer || !(std::abs(whole) < 0x1p63)) return {};
  const auto integer = static_cast<std::int64_t>(whole);
  if (&type == &reflect::TypeOf<std::int64_t>()) return integer;
  // Integer types other than the 64-bit one are held to 32 bits, so 3000000000 gives nothing here.
  return std::in_range<std::int32_t>(integer) ? Value(static_cast<std::int32_t>(integer)) : Value();
}

Value Convert(Value value, const reflect::Type& type) {
  if (!value.HasValue()) return Value::ZeroOf(type);
  if (value.IsA(type)) return value;
  if (const std::optional<double> number = value.AsNumber(); number && ConversionUtils::IsNumericType(type)) {
    // A number that does not fit falls through to the warning and the zero below. That path only
    // logs and leaves the error state alone.
    if (Value converted = ConvertNumber(*number, type); converted.HasValue()) return converted;
  } else if (type.Kind == reflect::Kind::Text) {
    return value.ToText();
  }
  engine::Logger::Write(engine::LogType::Warning,
                        "Invalid expression casting " + NameOf(*value.GetType()) + " and " + NameOf(type));
  return Value::ZeroOf(type);
}

}  // namespace

bool ExpressionEvaluator::HasErrorInEvaluation() { return TheState().HasError; }
const std::string& ExpressionEvaluator::ErrorMessage() { return TheState().ErrorMessage; }

Value ExpressionEvaluator::EvaluateTypedExpression(std::string_view text, const reflect::Type& type,
                                                   IParameterResolver* resolver,
                                                   const IAttributeDataCollection* collection, bool referenced) {
  // The type serves twice: as a hint for called functions and as the target of the conversion. A
  // failed evaluation comes back empty and so turns into zero.
  return Convert(Evaluate(text, &type, resolver, collection, referenced), type);
}

Value ExpressionEvaluator::EvaluateUntypedExpression(std::string_view text, IParameterResolver* resolver,
                                                     const IAttributeDataCollection* collection, bool referenced) {
  return Evaluate(text, nullptr, resolver, collection, referenced);
}

std::string ExpressionEvaluator::Check(std::string_view text) {
  try {
    // Nothing is evaluated, and neither the cache nor the error state is touched.
    Expression::Parse(ReplaceMacros(std::string(text)));
    return {};
  } catch (const ExpressionError& error) {
    return error.what();
  }
}

void ExpressionEvaluator::AddCustomFunction(std::string_view name, ExpressionFunction function) {
  // try_emplace keeps the first function registered under a name; later ones are ignored.
  TheState().CustomFunctions.try_emplace(std::string(name), function);
}

void ExpressionEvaluator::ClearExpressionCache() { TheState().Texts.clear(); }

}  // namespace Ostrel
