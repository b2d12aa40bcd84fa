#pragma once
#include <cstdint>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/frame/Routine.h"

namespace engine {

class SceneObject;
class Transform;
struct ComponentClass;

/// Behaviour of a scene object. Its life:
/// Awake once, inside the call that creates it when its object is active in the hierarchy, else at the first
/// activation; then OnEnable. Start before the first Update, so after the creator's own Init. OnDisable and OnEnable
/// follow "switched on, and object active in the hierarchy". OnDestroy once, at the end.
/// Init may come before Awake: defaults and lists belong in the constructor.
class Component : public Lived {
 public:
  using MadeByOwner = void;  ///< only a scene object makes components

  Component() = default;
  Component(const Component&) = delete;
  Component& operator=(const Component&) = delete;
  virtual ~Component() = default;

  virtual void Awake() {}
  virtual void OnEnable() {}
  virtual void Start() {}
  virtual void Update() {}
  virtual void LateUpdate() {}
  virtual void OnDisable() {}
  virtual void OnDestroy() {}
  /// For classes that others derive from: before OnEnable and after OnDisable, which thus stay free for the others.
  virtual void Connect() {}
  virtual void Disconnect() {}

  /// Its listed fields are about to be copied: what is kept elsewhere must get into them now.
  virtual void BeforeCopy() {}

  SceneObject& Object() const { return *_object; }
  Transform& GetTransform() const;
  const ComponentClass& Class() const { return *_class; }
  /// "TrainPanelBehaviour on Canvas/Trains", for logs.
  std::string Describe() const;

  bool IsEnabled() const { return _enabled; }
  void SetEnabled(bool enabled);
  bool IsActiveAndEnabled() const;

  /// The first component of this class, base or interface on the same object; empty when there is none.
  template <class T>
  Ref<T> GetComponent() const;

  /// Its first stretch runs inside this call. It ends with the deactivation of the object, not when only the component
  /// is switched off.
  RoutineHandle StartRoutine(Routine routine);
  void StopAllRoutines();

 private:
  friend class SceneObject;
  friend class Engine;
  friend class SceneBuilder;
  friend class ObjectCopier;

  /// Brings the hooks in line with the switches.
  void Refresh();
  void Run(const char* name, void (Component::*hook)());

  SceneObject* _object = nullptr;
  const ComponentClass* _class = nullptr;
  std::uint64_t _order = 0;  ///< of creation: updates run in it
  bool _enabled = true;
  bool _awake = false;
  bool _on = false;  ///< OnEnable has run
  bool _started = false;
  bool _ended = false;
};

/// As logs call it: "TrainPanelBehaviour on Canvas/Trains", "Canvas/Trains", "GameModelContext".
std::string Describe(const Lived& something);

/// What the engine knows of a component class. Only scenes, templates and copies need its field list: it comes with
/// the registration, which must see the classes that its references name.
struct ComponentClass {
  const std::type_info& Id;
  Component* (*New)();
  void* (*Self)(Component* component);  ///< the address that the field list is for
  bool Updates;
  bool LateUpdates;
  bool UpdatesFirst;  ///< `static constexpr bool UpdatesFirst = true;`: before all others, whenever it was made
  void (*Prepare)(SceneObject& object);  ///< `static void Prepare(SceneObject&)`: gives the object what the class needs
  const reflect::Type* Type = nullptr;
};

namespace detail {
/// Whether a class or one of its bases below Component has its own hook. A hidden one counts as own.
template <class T>
constexpr bool HasOwnUpdate() {
  if constexpr (requires { &T::Update; }) {
    return !std::is_same_v<decltype(&T::Update), void (Component::*)()>;
  } else {
    return true;
  }
}
template <class T>
constexpr bool HasOwnLateUpdate() {
  if constexpr (requires { &T::LateUpdate; }) {
    return !std::is_same_v<decltype(&T::LateUpdate), void (Component::*)()>;
  } else {
    return true;
  }
}
template <class T>
inline constexpr bool UpdatesFirst = requires {
  T::UpdatesFirst;
};
template <class T>
constexpr void (*PrepareOf())(SceneObject&) {
  if constexpr (requires { T::Prepare; }) {
    return &T::Prepare;
  } else {
    return nullptr;
  }
}
}  // namespace detail

template <std::derived_from<Component> T>
ComponentClass& ClassOf() {
  static constinit ComponentClass made{.Id = typeid(T),
                                       .New = []() -> Component* { return new T(); },
                                       .Self = [](Component* component) -> void* { return static_cast<T*>(component); },
                                       .Updates = detail::HasOwnUpdate<T>(),
                                       .LateUpdates = detail::HasOwnLateUpdate<T>(),
                                       .UpdatesFirst = detail::UpdatesFirst<T>,
                                       .Prepare = detail::PrepareOf<T>()};
  return made;
}

void RegisterComponent(ComponentClass& componentClass, const reflect::Type& type);
template <class T>
void RegisterComponent() {
  static_assert(boost::describe::has_describe_members<T>::value,
                "A component lists its fields: BOOST_DESCRIBE_CLASS(ThisClass, (ItsBase), (Field), (), ())");
  RegisterComponent(ClassOf<T>(), reflect::TypeOf<T>());
}
/// Makes component classes known to scenes and templates, under their names. Each room has one function that does it.
template <std::derived_from<Component>... T>
void RegisterComponents() {
  (RegisterComponent<T>(), ...);
}
/// The class of this full name, or of this short name when only one has it; none when nobody registered it.
const ComponentClass* FindComponentClass(std::string_view name);

}  // namespace engine

#include "engine/scene/SceneObject.h"
