#pragma once
#include <string>
#include <string_view>

#include "graph/utils/StringExtensions.h"

namespace Ostrel {

/// A setting that is an expression itself, where a node evaluates it in its own way. Being a type of its own lets the
/// graph reader check it like the expressions of parameters.
struct ExpressionText {
  std::string Text;

  bool IsBlank() const { return StringExtensions::IsBlank(Text); }
  std::string ToText() const { return Text; }
  static bool FromText(std::string_view text, ExpressionText& result) {
    result.Text = text;
    return true;
  }
  friend bool operator==(const ExpressionText&, const ExpressionText&) = default;
};

}  // namespace Ostrel
