/*
 * Resolves a name to a field or to a getter with an optional setter, then reads and writes it at
 * an owner's address. A field goes before methods of the same name, and the accessors test for it
 * first. The pointers lead into the type's description, and the owner must be an address of that
 * same type.
 */
#include "graph/variables/Member.h"

#include "graph/expressions/Parameter.h"

namespace Ostrel {

Member Member::FindField(const reflect::Type& owner, std::string_view name) {
  Member found;
  const reflect::Field* field = owner.FindField(name);
  if (field != nullptr && field->IsPublic) found._field = field;
  return found;
}

Member Member::FindProperty(const reflect::Type& owner, std::string_view name) {
  Member found = FindField(owner, name);
  if (found) return found;
  const reflect::Method* getter = owner.FindMethod(name);
  if (getter == nullptr || !getter->IsPublic || !getter->Parameters.empty() || getter->Result == nullptr) return found;
  found._getter = getter;
  // Without a matching public setter the property stays read-only.
  for (const reflect::Method& method : owner.Methods) {
    const bool isSetter = method.Name.starts_with("Set") && method.Name.substr(3) == name;
    if (isSetter && method.IsPublic && method.Parameters.size() == 1) found._setter = &method;
  }
  return found;
}

const reflect::Type* Member::ValueType() const {
  // Needs a member that was found: an empty one has no getter to ask.
  return &ValueTypeOf(_field != nullptr ? _field->Type() : _getter->Result());
}

Value Member::Get(void* owner) const {
  if (_field != nullptr) return Value::Read(_field->Type(), _field->Address(owner));
  return Value::Make(_getter->Result(), [&](void* result) { _getter->Call(owner, nullptr, result); });
}

bool Member::Set(void* owner, const Value& value) const {
  if (_field != nullptr) {
    if (!value.Write(_field->Type(), _field->Address(owner))) return false;
    // Runs only after the write has succeeded, so it finds the new value in place.
    if (_field->Changed != nullptr) _field->Changed(_field->Address(owner));
    return true;
  }
  if (_setter == nullptr) return false;
  const reflect::Type& type = _setter->Parameters[0]();
  // The value is first written into a fresh argument of the parameter's type, so one that does not
  // fit never reaches the setter.
  const std::shared_ptr<void> argument = type.Create();
  if (!value.Write(type, argument.get())) return false;
  void* arguments[] = {argument.get()};
  _setter->Call(owner, arguments, nullptr);
  return true;
}

ParameterBase* Member::AsParameter(void* owner) const {
  // A property read through a getter has no address in its owner, so only a field can be a
  // parameter.
  if (_field == nullptr || !_field->Type().IsA(reflect::TypeOf<ParameterBase>())) return nullptr;
  return static_cast<ParameterBase*>(_field->Address(owner));  // the base comes first in every parameter
}

}  // namespace Ostrel
