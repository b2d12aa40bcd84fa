#pragma once
#include <string>

#include "graph/runtime/Value.h"

namespace Ostrel {

struct TypeExtensions {
  /// Zero for numbers, vectors and the like, nothing for texts and objects.
  static Value GetDefaultValue(const reflect::Type& type) { return Value::ZeroOf(type); }
  /// "vector<int>", "map<text,vector<int>>"
  static std::string GetReadableTypeName(const reflect::Type& type);
};

/// A property is a listed method `Size()` with its `SetSize(value)`.
struct MethodInfoExtensions {
  /// Whether a method of the type writes one of its properties; those of its bases count only with
  /// `includeInheritance`.
  static bool IsSetAccessor(const reflect::Type& type, const reflect::Method& method, bool includeInheritance);
  static bool IsGetAccessor(const reflect::Type& type, const reflect::Method& method, bool includeInheritance);
};

}  // namespace Ostrel
