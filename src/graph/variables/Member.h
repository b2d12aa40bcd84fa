#pragma once
#include <string_view>

#include "graph/runtime/Value.h"

namespace Ostrel {

class ParameterBase;

/// A public field or property of a described type, by name. A property is a field as well, or a listed method `Size()`
/// with or without its `SetSize(value)`.
class Member {
 public:
  Member() = default;
  static Member FindField(const reflect::Type& owner, std::string_view name);
  static Member FindProperty(const reflect::Type& owner, std::string_view name);

  explicit operator bool() const { return _field != nullptr || _getter != nullptr; }
  /// The type of its values.
  const reflect::Type* ValueType() const;
  bool CanWrite() const { return _field != nullptr || _setter != nullptr; }

  Value Get(void* owner) const;
  /// False when the member does not take such a value.
  bool Set(void* owner, const Value& value) const;
  /// The member itself when it is a parameter of a node, else none.
  ParameterBase* AsParameter(void* owner) const;

 private:
  const reflect::Field* _field = nullptr;
  const reflect::Method* _getter = nullptr;
  const reflect::Method* _setter = nullptr;
};

}  // namespace Ostrel
