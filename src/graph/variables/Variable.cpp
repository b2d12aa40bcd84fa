/*
 * A variable is a named value of a fixed type that is held here, read and written through a
 * component's member, or looked up in the scene by name. Bindings are kept as names;
 * InitializeBinding turns them into a getter and a setter for the object at hand. Until then,
 * GetValue and SetValue work on the stored value. JSON and storage bring back only the names, so
 * InitializeBinding or InitializeLookup must follow.
 */
#include "graph/variables/Variable.h"

#include <boost/json.hpp>

#include "engine/log/Logger.h"
#include "engine/scene/SceneObject.h"
#include "graph/runtime/Storage.h"
#include "graph/utils/TransformExtensions.h"
#include "graph/variables/ReflectionUtils.h"
#include "reflect/Json.h"

namespace Ostrel {
namespace {

void Warn(const std::string& message) { engine::Logger::Write(engine::LogType::Warning, message); }

/// The object itself, its transform or its first component that is of this type.
Value Pick(engine::Lived* found, const reflect::Type& type) {
  // An empty value tells callers that nothing suitable was found; types without a Cast are not
  // objects.
  if (found == nullptr || type.Cast == nullptr) return {};
  if (type.Cast(found) != nullptr) return found;
  // Only a scene object is searched further. A component of the wrong type does not lead to its
  // neighbours.
  const auto* object = dynamic_cast<engine::SceneObject*>(found);
  if (object == nullptr) return {};
  if (type.Cast(&object->GetTransform()) != nullptr) return &object->GetTransform();
  for (engine::Component* component : object->Components()) {
    if (type.Cast(component) != nullptr) return component;
  }
  return {};
}

/// A property has the variable's type. One that is only read may also give objects of a class below it; descriptions
/// need not list a class's bases, so the object itself is asked.
bool Fits(const Member& property, void* owner, const reflect::Type& type) {
  if (property.ValueType() == &type) return true;
  const bool areObjects = type.Cast != nullptr && property.ValueType()->Cast != nullptr;
  // This calls the getter while binding, and the object it gives at that moment decides.
  return areObjects && !property.CanWrite() && property.Get(owner).IsA(type);
}

/// How files write a variable.
struct VariableRecord {
  std::string name;
  DataType type;
  boost::json::value value;
  bool lookup = false;
  // A component name makes the variable bound, even when `lookup` is set. `property` goes before
  // `field` if both are given.
  std::string component;
  std::string property;
  std::string field;
};
BOOST_DESCRIBE_STRUCT(VariableRecord, (), (name, type, value, lookup, component, property, field))

Value ReadValue(const VariableRecord& record, const reflect::ReadReference* references) {
  // FromJson has already made sure that the type is there.
  const reflect::Type& type = *record.type.Type;
  // Null stands for the type's zero value, for objects as well, and so is no error.
  if (record.value.is_null()) return Value::ZeroOf(type);
  if (type.Cast == nullptr) {
    return Value::Make(type, [&](void* value) { reflect::ReadJson(record.value, type, value); });
  }
  engine::Ref<engine::Lived> object;
  // The reference is read as the general base class and then narrowed by Pick, so a file may name
  // a scene object where a component is wanted. Without `references` the object stays empty, and a
  // value other than null ends in the error below.
  if (references != nullptr) (*references)(record.value, reflect::TypeOf<engine::Ref<engine::Lived>>(), &object);
  Value value = Pick(object.get(), type);
  if (!value.HasValue()) throw reflect::JsonError(record.name + ": the value is no " + NameOf(type));
  return value;
}

}  // namespace

Variable::Variable(std::string name, const reflect::Type& type, Value value)
    : _name(std::move(name)), _valueType(&type) {
  // Nothing is bound yet, so this checks the type and fills `_value`.
  SetValue(std::move(value));
}

std::string Variable::GetVariableTypeShortName() const {
  return std::string(ReflectionUtils::GetTypeNameWithoutAssembly(NameOf(*_valueType)));
}

// The member was found on the type `Owner`, so it needs the component's address as that type,
// which may differ from the plain pointer.
void* Variable::Binding::Self() const { return Component ? Owner->Cast(Component.get()) : nullptr; }

Value Variable::GetValue() const {
  void* self = _getter.Self();
  // Also the case for a bound variable whose component has not been found yet.
  if (self == nullptr) return _value;
  Value value = _getter.Member.Get(self);
  // Checked at each reading, because a read-only property may give an object of another class than
  // it did when it was bound.
  if (!value.IsA(*_valueType)) throw TypeMismatch("Variable " + _name, *_valueType, value.GetType());
  return value;
}

void Variable::SetValue(Value value) {
  // Comes before the choice of target, so neither the stored value nor the member receives a value
  // of the wrong type.
  if (!value.IsA(*_valueType)) throw TypeMismatch("Variable " + _name, *_valueType, value.GetType());
  void* self = _setter.Self();
  if (self == nullptr) {
    _value = std::move(value);
  } else if (!_setter.Member.Set(self, value)) {
    throw TypeMismatch("Variable " + _name, *_setter.Member.ValueType(), value.GetType());
  }
}

void Variable::Bind(VariableBindType type, std::string_view member, const engine::Component& component,
                    IVariableBindable& bindable) {
  // The names are recorded before the search, so a binding that fails now can be tried again by a
  // later InitializeBinding.
  _type = VariableType::BOUND;
  _boundType = type;
  _boundName = member;
  // Only the class name is kept, which lets a pasted variable find the component of its new
  // object.
  _boundComponentName = reflect::NameOf(typeid(component));
  InitializeBinding(bindable);
}

void Variable::BindProperty(std::string_view property, const engine::Component& component,
                            IVariableBindable& bindable) {
  Bind(VariableBindType::PROPERTY, property, component, bindable);
}

void Variable::BindField(std::string_view field, const engine::Component& component, IVariableBindable& bindable) {
  Bind(VariableBindType::FIELD, field, component, bindable);
}

void Variable::UnbindProperty() {
  // With no component left in the getter, GetValue goes back to `_value`, which does not take over
  // the member's last value.
  _getter = {};
  _setter = {};
  _boundName.clear();
  _boundComponentName.clear();
  _type = VariableType::VALUE;
}

bool Variable::InitializeBinding(IVariableBindable& bindable) {
  if (!IsBound()) return false;
  const reflect::Type* type = ReflectionUtils::GetTypeByName(_boundComponentName);
  engine::Component* component = nullptr;
  for (engine::Component* present : bindable.gameObject().Components()) {
    // A component of a derived class fits as well. An unknown class name fits none and ends in the
    // warning below.
    const bool fits = type != nullptr && type->Cast != nullptr && type->Cast(present) != nullptr;
    // The first fitting component in the object's order is taken.
    if (component == nullptr && fits) component = present;
  }
  if (component == nullptr) {
    Warn("Cannot find component " + _boundComponentName + " for variable " + _name);
    return false;
  }
  const bool isProperty = _boundType == VariableBindType::PROPERTY;
  const Member member = isProperty ? Member::FindProperty(*type, _boundName) : Member::FindField(*type, _boundName);
  if (!member) {
    Warn((isProperty ? "Cannot find property " : "Cannot find field ") + _boundName + " on component " +
         component->Object().Name);
    return false;
  }
  // A missing component or member only warns and returns false; a property of the wrong type
  // throws, and the getter and setter are left as they were.
  if (isProperty && !Fits(member, type->Cast(component), *_valueType)) {
    throw TypeMismatch("Variable " + _name, *_valueType, member.ValueType());
  }
  // Holds the type by which the member was found, so that Self() casts to the same one.
  _getter = {component, type, member};
  if (member.CanWrite()) _setter = _getter;
  return true;
}

void Variable::InitializeLookup(IVariableBindable& bindable) {
  if (!IsLookup()) return;
  // The search starts with the object itself and goes down level by level, so a shallow object
  // hides a deeper one of the same name.
  const auto found = TransformExtensions::DeepFind(&bindable.gameObject().GetTransform(), _name);
  // The first object of that name decides: if it has nothing of the type, no further one is tried.
  _value = found ? Pick(&found->Object(), *_valueType) : Value();
  if (_value.HasValue()) return;
  // The earlier value is gone by now, so the type's zero takes its place.
  _value = Value::ZeroOf(*_valueType);
  Warn("Lookup variable " + _name + " wasn't able to find object of same name!");
}

Variable Variable::Clone() const {
  // GetValue reads through a binding, so the copy starts with the member's present value. The
  // getter and setter are not copied.
  Variable copy(_name, *_valueType, GetValue());
  copy._boundType = _boundType;
  copy._boundName = _boundName;
  copy._boundComponentName = _boundComponentName;
  return copy;
}

Variable Variable::FromJson(const boost::json::value& json, const reflect::ReadReference* references) {
  const auto record = reflect::FromJson<VariableRecord>(json);
  // The name is checked first because the later errors use it to say which variable is wrong.
  if (record.name.empty()) throw reflect::JsonError("a variable has no name");
  if (record.type.Type == nullptr) throw reflect::JsonError(record.name + ": the type is missing");
  Variable variable(record.name, *record.type.Type, ReadValue(record, references));
  if (record.lookup) variable._type = VariableType::LOOKUP;
  if (!record.component.empty()) {
    const reflect::Type* component = FindValueType(record.component);
    variable._type = VariableType::BOUND;
    // A known class is kept under its registered name, even if the file used another form. An
    // unknown one is kept as written, and InitializeBinding later warns about it.
    variable._boundComponentName = component == nullptr ? record.component : component->Name;
    variable._boundType = record.property.empty() ? VariableBindType::FIELD : VariableBindType::PROPERTY;
    variable._boundName = record.property.empty() ? record.field : record.property;
  }
  return variable;
}

void Variable::Write(StorageWriter& writer) const {
  // Read takes the parts back in exactly this order, so the two must change together.
  writer.WriteNumber(static_cast<std::int64_t>(_type));
  writer.WriteText(_name);
  writer.WriteText(NameOf(*_valueType));
  // Writes the stored value and not GetValue(), so no component is called or needed.
  writer.WriteValue(_value);
  writer.WriteNumber(static_cast<std::int64_t>(_boundType));
  writer.WriteText(_boundName);
  writer.WriteText(_boundComponentName);
}

Variable Variable::Read(StorageReader& reader) {
  const auto type = static_cast<VariableType>(reader.ReadIndex(3));
  std::string name = reader.ReadText();
  const std::string typeName = reader.ReadText();
  const reflect::Type* valueType = FindValueType(typeName);
  if (valueType == nullptr) throw StorageError("There is no type " + typeName);
  Value value = reader.ReadValue();
  // Tested before the constructor does so, which makes a damaged record a StorageError and not a
  // TypeMismatch.
  if (!value.IsA(*valueType)) throw StorageError("Variable " + name + " has no value of its type");
  Variable variable(std::move(name), *valueType, std::move(value));
  // The kind and the names are set after construction, which knows only plain values.
  variable._type = type;
  variable._boundType = static_cast<VariableBindType>(reader.ReadIndex(2));
  variable._boundName = reader.ReadText();
  variable._boundComponentName = reader.ReadText();
  return variable;
}

}  // namespace Ostrel
