#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "graph/runtime/Value.h"

namespace Ostrel {

class ExpressionContext;

/// A failure inside an evaluation; it never leaves the evaluator.
class ExpressionError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// A parsed expression:
///
///   [target.LocalPosition.y] > 0 && !hidden ? Scale(Vector2(1, 2), size) : 'none'
///
/// Values: whole numbers (32 bits), numbers with a point or an exponent, 'texts' with backslash escapes, #dates#, true
/// and false. Names of other characters than letters, digits and "_" stand in brackets.
class Expression {
 public:
  enum class Operation {
    Constant,
    Name,
    Call,
    Choose,  ///< ? :
    Or,
    And,
    BitOr,
    BitXor,
    BitAnd,
    Equal,
    NotEqual,
    Less,
    LessOrEqual,
    Greater,
    GreaterOrEqual,
    ShiftLeft,
    ShiftRight,
    Add,
    Subtract,
    Multiply,
    Divide,
    Modulo,
    Not,
    Negate,
    BitNot
  };

  /// Throws ExpressionError with the place of the fault.
  static Expression Parse(std::string_view text);

  Value Evaluate(ExpressionContext& context) const;

 private:
  friend class ExpressionParser;

  Operation _operation = Operation::Constant;
  Value _constant;
  std::string _name;
  std::vector<Expression> _parts;
  int _depth = 1;
};

/// Where an expression gets its names and functions from while it is evaluated.
class ExpressionContext {
 public:
  virtual ~ExpressionContext() = default;
  virtual Value GetName(std::string_view name) = 0;
  virtual Value CallFunction(std::string_view name, const std::vector<Expression>& arguments) = 0;
};

}  // namespace Ostrel
