#pragma once
#include <string>

#include "graph/runtime/Value.h"

namespace Ostrel {

class IAttributeDataCollection;
class IParameterResolver;

/// A setting of a node: a constant, or an expression that is evaluated at every read.
/// In graph files: `"time": 0.5` or `"time": {"expression": "fadeTime * 2"}`.
class ParameterBase {
 public:
  virtual ~ParameterBase() = default;

  bool isExpression = false;
  std::string expression;

  /// How the latest read ended.
  bool HasErrorInEvaluation() const { return _hasErrorInEvaluation; }
  const std::string& ErrorMessage() const { return _errorMessage; }

  virtual const reflect::Type& GetValueType() const = 0;
  virtual Value GetUntypedValue(IParameterResolver* resolver, const IAttributeDataCollection* collection,
                                bool referenced) = 0;
  /// Whether the stored constant is zero, empty or nothing.
  virtual bool IsDefault() const = 0;
  virtual void ClearValue() = 0;
  /// Known before the node runs: an expression may give anything.
  bool IsConstantZero() const { return !isExpression && IsDefault(); }
  /// The expression, or the constant as text.
  virtual std::string ToText() const = 0;

  /// Whether the current read came through this parameter: then it would go round for ever.
  static bool IsInReferenceChain(const ParameterBase& parameter);

  void ReadJson(const boost::json::value& json, const reflect::ReadReference* references);
  void WriteJson(boost::json::value& json) const;

 protected:
  /// True when the constant is the answer.
  bool ReadsConstant();
  /// The expression's value as this type; nothing when it fails.
  Value Evaluate(const reflect::Type& type, IParameterResolver* resolver, const IAttributeDataCollection* collection,
                 bool referenced);
  /// The constant and how it is stored.
  virtual const reflect::Type& StoredType() const = 0;
  virtual void* StoredValue() = 0;

 private:
  bool _hasErrorInEvaluation = false;
  std::string _errorMessage;

  BOOST_DESCRIBE_CLASS(ParameterBase, (), (isExpression, expression), (), ())
};

template <class T>
class Parameter : public ParameterBase {
 public:
  Parameter() : Parameter(ZeroOf<T>()) {}
  Parameter(T value) : _value(std::move(value)) {}  // NOLINT: meant to convert
  template <class Other>
  requires(!std::same_as<Other, T> && !std::derived_from<Other, ParameterBase> && std::convertible_to<Other, T>)
      Parameter(const Other& value)  // NOLINT: a text literal for a text
      : _value(static_cast<T>(value)) {}

  /// Resolver and collection may be none: then an expression may name nothing.
  T GetValue(IParameterResolver* resolver = nullptr, const IAttributeDataCollection* collection = nullptr,
             bool referenced = false) {
    if (ReadsConstant()) return _value;
    return Evaluate(GetValueType(), resolver, collection, referenced).template As<T>().value_or(ZeroOf<T>());
  }
  void SetValue(T value) { _value = std::move(value); }

  const reflect::Type& GetValueType() const override { return TypeOfValue<T>(); }
  Value GetUntypedValue(IParameterResolver* resolver, const IAttributeDataCollection* collection,
                        bool referenced) override {
    return GetValue(resolver, collection, referenced);
  }
  bool IsDefault() const override { return _value == ZeroOf<T>(); }
  void ClearValue() override { _value = ZeroOf<T>(); }
  std::string ToText() const override {
    if (isExpression) return expression;
    const Value value = _value;
    return value.HasValue() ? value.ToText() : "NULL";
  }

 protected:
  const reflect::Type& StoredType() const override { return reflect::TypeOf<T>(); }
  void* StoredValue() override { return &_value; }

 private:
  T _value;

  BOOST_DESCRIBE_CLASS(Parameter, (ParameterBase), (), (), (_value))
};

struct ParameterUtils {
  /// Carries a setting of an older form over into its new member, unless that has something already.
  template <class T>
  static void MigrateParameter(std::optional<Parameter<T>>& from, std::optional<Parameter<T>>& to) {
    if (to) return;
    to.emplace();
    if (!from) return;
    to->isExpression = from->isExpression;
    if (from->isExpression) {
      to->expression = from->expression;
    } else {
      to->SetValue(from->GetValue());
    }
  }
};

}  // namespace Ostrel
