#pragma once
#include <string>
#include <string_view>

#include "graph/expressions/ExpressionEvaluator.h"

namespace Ostrel {

/// The functions that expressions call: Vector2, Scale, RandomF, GetChild, If, … All arguments are evaluated before the
/// function looks at any of them.
struct ExpressionFunctions {
  /// None when there is no function of this name.
  static ExpressionFunction Find(std::string_view name);
  /// What the latest function that failed had to say.
  static inline std::string errorMessage;
};

}  // namespace Ostrel
