#pragma once
#include <string>
#include <string_view>

#include "engine/scene/Component.h"
#include "graph/variables/Member.h"

namespace Ostrel {

class OstrelGraph;
class StorageReader;
class StorageWriter;

enum class VariableType : std::int32_t {
  VALUE = 0,  ///< holds its own value
  BOUND = 1,  ///< stands for a member of a component
  LOOKUP = 2  ///< becomes the object that has its name
};
BOOST_DESCRIBE_ENUM(VariableType, VALUE, BOUND, LOOKUP)

enum class VariableBindType : std::int32_t { PROPERTY = 0, FIELD = 1 };
BOOST_DESCRIBE_ENUM(VariableBindType, PROPERTY, FIELD)

/// What variables are bound to: components on its object, objects below it.
class IVariableBindable {
 public:
  virtual ~IVariableBindable() = default;
  virtual OstrelGraph* Graph() = 0;
  virtual engine::SceneObject& gameObject() = 0;
};

/// A named value of one type that graphs and game code read and write.
class Variable {
 public:
  Variable(std::string name, const reflect::Type& type, Value value);

  const std::string& Name() const { return _name; }
  /// Collections rename theirs themselves, so that names stay unique.
  void Rename(std::string name) { _name = std::move(name); }
  VariableType Type() const { return _type; }
  bool IsBound() const { return _type == VariableType::BOUND; }
  bool IsLookup() const { return _type == VariableType::LOOKUP; }
  const reflect::Type& GetVariableType() const { return *_valueType; }
  /// The type's name without its namespace.
  std::string GetVariableTypeShortName() const;

  /// Of the bound member as long as its component lives, else its own.
  Value GetValue() const;
  /// Throws TypeMismatch and changes nothing when it is of another type.
  void SetValue(Value value);
  template <class T>
  T Get() const {
    return Expect<T>(GetValue(), _name);
  }
  template <class T>
  void Set(T value) {
    SetValue(std::move(value));
  }

  void SetAsLookup(bool lookup) { _type = lookup ? VariableType::LOOKUP : VariableType::VALUE; }
  void BindProperty(std::string_view property, const engine::Component& component, IVariableBindable& bindable);
  void BindField(std::string_view field, const engine::Component& component, IVariableBindable& bindable);
  void RebindProperty(IVariableBindable& bindable) { InitializeBinding(bindable); }
  /// It has the value again that it had before it was bound.
  void UnbindProperty();
  /// Finds the bound member. A failure is logged and leaves an earlier binding in place.
  bool InitializeBinding(IVariableBindable& bindable);
  void InitializeLookup(IVariableBindable& bindable);
  /// A plain variable with the present value.
  Variable Clone() const;

  /// From a graph or scene file: {"name": "fadeTime", "type": "float", "value": 0.3}, or in place of the value
  /// "lookup": true, or "component": "CanvasGroup" with "property": "Alpha" or "field": "Speed".
  static Variable FromJson(const boost::json::value& json, const reflect::ReadReference* references);

  void Write(StorageWriter& writer) const;
  static Variable Read(StorageReader& reader);

 private:
  struct Binding {
    engine::Ref<engine::Component> Component;
    const reflect::Type* Owner = nullptr;  ///< the component's type, as the binding names it
    Ostrel::Member Member;

    void* Self() const;
  };
  void Bind(VariableBindType type, std::string_view member, const engine::Component& component,
            IVariableBindable& bindable);

  VariableType _type = VariableType::VALUE;
  std::string _name;
  const reflect::Type* _valueType;
  Value _value;
  Binding _getter;
  Binding _setter;
  VariableBindType _boundType = VariableBindType::PROPERTY;
  std::string _boundName;
  std::string _boundComponentName;
};

}  // namespace Ostrel
