/*
 * Computes the value of a parsed expression by walking its tree. Evaluate itself handles
 * constants, names, calls and the operators that take one operand or may skip one; for the rest it
 * evaluates both sides and hands them to Combine, which picks bit logic, shifting, arithmetic or
 * comparison. Arithmetic first brings its operands into Number, so that one routine serves whole,
 * real and enumerator values. Operands that do not fit throw an ExpressionError, which unwinds the
 * whole walk. Evaluation leaves the tree unchanged, so the same tree can be used again.
 */
#include "graph/expressions/Expression.h"

#include <cmath>

#include "engine/time/DateTime.h"

namespace Ostrel {
namespace {

using Operation = Expression::Operation;

// An empty value has no type, and NameOf needs a real one, so null is caught here.
std::string NameForMessage(const Value& value) {
  return value.GetType() == nullptr ? "nothing" : NameOf(*value.GetType());
}

// Being noreturn, it lets callers read their optionals right after the check and lets Compare end
// without a return.
[[noreturn]] void Refuse(const Value& left, const Value& right) {
  throw ExpressionError("The operator does not fit " + NameForMessage(left) + " and " + NameForMessage(right));
}

// A value that cannot be read as a bool ends the evaluation; it does not count as false.
bool Truth(const Value& value) {
  const std::optional<bool> truth = value.As<bool>();
  if (!truth) throw ExpressionError("Expected a bool, found " + NameForMessage(value));
  return *truth;
}

/// A number with its kind; two of them meet in the wider one.
struct Number {
  // The order matters: std::max picks the wider kind, and IsWhole relies on Int and Long coming
  // before the real ones.
  enum Width { Int, Long, Float, Double } Kind = Int;
  std::int64_t Whole = 0;  ///< when it is Int or Long
  double Real = 0;         ///< always

  bool IsWhole() const { return Kind <= Long; }
};

// Real is filled for whole numbers too, because 1 + 2.5 is computed from the Real of both sides.
std::optional<Number> ToNumber(const Value& value) {
  if (const auto whole = value.As<std::int32_t>()) return Number{Number::Int, *whole, static_cast<double>(*whole)};
  if (const auto whole = value.As<std::int64_t>()) return Number{Number::Long, *whole, static_cast<double>(*whole)};
  if (const auto real = value.As<float>()) return Number{Number::Float, 0, *real};
  if (const auto real = value.As<double>()) return Number{Number::Double, 0, *real};
  // Reached when none of the four plain number types matched. An enumerator then takes part as an
  // Int.
  if (const auto enumerator = value.AsNumber()) {
    return Number{Number::Int, static_cast<std::int64_t>(*enumerator), *enumerator};
  }
  return std::nullopt;
}

// An Int result that no longer fits is returned with 64 bits: 2147483647 + 1 gives the long
// 2147483648. A Long stays a long, however small it is.
Value Whole(std::int64_t number, Number::Width kind) {
  if (kind == Number::Int && std::in_range<std::int32_t>(number)) return static_cast<std::int32_t>(number);
  return number;
}

/// Whole numbers that outgrow 32 bits go on with 64, and beyond those as real ones. Their quotient is a fraction.
Value Calculate(Operation operation, const Number& left, const Number& right) {
  const Number::Width kind = std::max(left.Kind, right.Kind);
  // Divide has no case in this block, so it falls through to the real part: 7 / 2 gives 3.5. A
  // zero divisor throws only for a whole Modulo.
  if (kind <= Number::Long) {
    std::int64_t whole = 0;
    switch (operation) {
      case Operation::Add:
        // The builtin returns true on overflow. The break then leads to the real computation below
        // instead of returning a wrapped number.
        if (!__builtin_add_overflow(left.Whole, right.Whole, &whole)) return Whole(whole, kind);
        break;
      case Operation::Subtract:
        if (!__builtin_sub_overflow(left.Whole, right.Whole, &whole)) return Whole(whole, kind);
        break;
      case Operation::Multiply:
        if (!__builtin_mul_overflow(left.Whole, right.Whole, &whole)) return Whole(whole, kind);
        break;
      case Operation::Modulo:
        if (right.Whole == 0) throw ExpressionError("Division by zero");
        // The smallest 64-bit number % -1 overflows, which is undefined, and any remainder by -1
        // is 0 anyway. Otherwise the sign follows the left side: -7 % 3 is -1.
        return Whole(right.Whole == -1 ? 0 : left.Whole % right.Whole, kind);
      default: break;
    }
  }
  double real = 0;
  switch (operation) {
    case Operation::Add: real = left.Real + right.Real; break;
    case Operation::Subtract: real = left.Real - right.Real; break;
    case Operation::Multiply: real = left.Real * right.Real; break;
    case Operation::Divide: real = left.Real / right.Real; break;
    default: real = std::fmod(left.Real, right.Real); break;
  }
  // Float is kept only when it is the widest kind present. Whole pairs that arrive here, by
  // division or overflow, become doubles.
  return kind == Number::Float ? Value(static_cast<float>(real)) : Value(real);
}

Value CombineBits(Operation operation, const Value& leftValue, const Value& rightValue) {
  const auto combine = [&](auto left, auto right) {
    if (operation == Operation::BitAnd) return left & right;
    return operation == Operation::BitOr ? left | right : left ^ right;
  };
  const std::optional<bool> leftTruth = leftValue.As<bool>();
  const std::optional<bool> rightTruth = rightValue.As<bool>();
  // Two bools stay a bool: true ^ true is computed as 1 ^ 1 = 0 and returned as false.
  if (leftTruth && rightTruth) return combine(int{*leftTruth}, int{*rightTruth}) != 0;
  const std::optional<Number> left = ToNumber(leftValue);
  const std::optional<Number> right = ToNumber(rightValue);
  if (!left || !right || !left->IsWhole() || !right->IsWhole()) Refuse(leftValue, rightValue);
  return Whole(combine(left->Whole, right->Whole), std::max(left->Kind, right->Kind));
}

/// Only the lowest bits of the count matter, as many as the number's size has.
Value Shift(Operation operation, const Value& leftValue, const Value& rightValue) {
  const std::optional<Number> left = ToNumber(leftValue);
  const std::optional<Number> right = ToNumber(rightValue);
  if (!left || !right || !left->IsWhole() || !right->IsWhole()) Refuse(leftValue, rightValue);
  const bool toLeft = operation == Operation::ShiftLeft;
  // The left side alone decides the width. For an int, 1 << 33 uses 33 & 31 = 1 and gives 2; for a
  // long it gives 8589934592.
  if (left->Kind == Number::Long) {
    const std::int64_t count = right->Whole & 63;
    return toLeft ? static_cast<std::int64_t>(static_cast<std::uint64_t>(left->Whole) << count) : left->Whole >> count;
  }
  const auto number = static_cast<std::int32_t>(left->Whole);
  const std::int64_t count = right->Whole & 31;
  // Shifting never widens, unlike arithmetic: 1 << 31 gives -2147483648. The unsigned detour drops
  // the bits pushed out at the top, while a right shift keeps the sign, so -8 >> 1 is -4.
  return toLeft ? static_cast<std::int32_t>(static_cast<std::uint32_t>(number) << count) : number >> count;
}

template <class T>
bool Order(Operation operation, const T& left, const T& right) {
  switch (operation) {
    case Operation::Less: return left < right;
    case Operation::LessOrEqual: return left <= right;
    case Operation::Greater: return left > right;
    case Operation::GreaterOrEqual: return left >= right;
    case Operation::NotEqual: return left != right;
    default: return left == right;
  }
}

Value Compare(Operation operation, const Value& left, const Value& right) {
  const std::optional<Number> leftNumber = ToNumber(left);
  const std::optional<Number> rightNumber = ToNumber(right);
  if (leftNumber && rightNumber) {
    // Two whole numbers are compared as such, since a double cannot tell 9007199254740993 from
    // 9007199254740992.
    return leftNumber->IsWhole() && rightNumber->IsWhole() ? Order(operation, leftNumber->Whole, rightNumber->Whole)
                                                           : Order(operation, leftNumber->Real, rightNumber->Real);
  }
  if (left.AsText() != nullptr && right.AsText() != nullptr) return Order(operation, *left.AsText(), *right.AsText());
  if (left.GetType() == &reflect::TypeOf<DateTime>() && left.GetType() == right.GetType()) {
    // Dates are held by shared pointer. The double dereference compares the dates themselves, not
    // their addresses.
    return Order(operation, **left.As<std::shared_ptr<DateTime>>(), **right.As<std::shared_ptr<DateTime>>());
  }
  // Other pairs, empty values included, can be tested for equality but have no order.
  if (operation == Operation::Equal) return left == right;
  if (operation == Operation::NotEqual) return !(left == right);
  Refuse(left, right);
}

Value Negate(const Value& value) {
  const std::optional<Number> number = ToNumber(value);
  if (!number) throw ExpressionError("Expected a number, found " + NameForMessage(value));
  // Subtracting from zero reuses the overflow rules, so negating -2147483648 gives a long. The
  // real zero is -0.0 because 0.0 - 0.0 would lose the sign of a negated zero.
  return Calculate(Operation::Subtract, {number->Kind, 0, -0.0}, *number);
}

Value InvertBits(const Value& value) {
  const std::optional<Number> number = ToNumber(value);
  if (!number || !number->IsWhole()) throw ExpressionError("Expected a whole number, found " + NameForMessage(value));
  return Whole(~number->Whole, number->Kind);
}

Value Combine(Operation operation, const Value& left, const Value& right) {
  switch (operation) {
    case Operation::BitOr:
    case Operation::BitXor:
    case Operation::BitAnd: return CombineBits(operation, left, right);
    case Operation::ShiftLeft:
    case Operation::ShiftRight: return Shift(operation, left, right);
    case Operation::Add:
    case Operation::Subtract:
    case Operation::Multiply:
    case Operation::Divide:
    case Operation::Modulo: {
      // One text on either side is enough to join both, so this is decided before the operands are
      // required to be numbers.
      if (operation == Operation::Add && (left.AsText() != nullptr || right.AsText() != nullptr)) {
        return left.ToText() + right.ToText();
      }
      const std::optional<Number> leftNumber = ToNumber(left);
      const std::optional<Number> rightNumber = ToNumber(right);
      if (!leftNumber || !rightNumber) Refuse(left, right);
      return Calculate(operation, *leftNumber, *rightNumber);
    }
    default: return Compare(operation, left, right);
  }
}

}  // namespace

Value Expression::Evaluate(ExpressionContext& context) const {
  switch (_operation) {
    case Operation::Constant: return _constant;
    case Operation::Name: return context.GetName(_name);
    // The arguments go out unevaluated; the context decides when to evaluate them.
    case Operation::Call: return context.CallFunction(_name, _parts);
    // Only the chosen branch is evaluated, so a failure in the other one goes unnoticed.
    case Operation::Choose: return _parts[Truth(_parts[0].Evaluate(context)) ? 1 : 2].Evaluate(context);
    // The right side is skipped when the left settles the result, and then its type is not checked
    // either: true || 5 is true.
    case Operation::Or: return Truth(_parts[0].Evaluate(context)) || Truth(_parts[1].Evaluate(context));
    case Operation::And: return Truth(_parts[0].Evaluate(context)) && Truth(_parts[1].Evaluate(context));
    case Operation::Not: return !Truth(_parts[0].Evaluate(context));
    case Operation::Negate: return Negate(_parts[0].Evaluate(context));
    case Operation::BitNot: return InvertBits(_parts[0].Evaluate(context));
    default: break;
  }
  // The left side gets its own statement because C++ leaves the order of call arguments open, and
  // operands may draw random numbers.
  const Value left = _parts[0].Evaluate(context);
  return Combine(_operation, left, _parts[1].Evaluate(context));
}

}  // namespace Ostrel
