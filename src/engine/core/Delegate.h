#pragma once
#include <concepts>
#include <memory>
#include <type_traits>
#include <utility>

#include "engine/core/Ref.h"

namespace engine {

namespace detail {
/// One address per member function: two delegates are the same when object and address are.
template <auto Method>
inline constexpr char MethodKey = 0;

/// How an argument travels. A record goes as its address, so that one piece of code calls the handlers of all records.
template <class Argument>
struct Passing {
  using Type = Argument;
  static Argument&& Unpack(std::remove_reference_t<Argument>& passed) { return static_cast<Argument&&>(passed); }
};
template <class Record>
struct Passing<const Record&> {
  using Type = const void*;
  static const Record& Unpack(const void* passed) { return *static_cast<const Record*>(passed); }
};
template <class Argument>
Argument&& Pack(std::type_identity<Argument>, std::remove_reference_t<Argument>& argument) {
  return static_cast<Argument&&>(argument);
}
template <class Record>
const void* Pack(std::type_identity<const Record&>, const Record& argument) {
  return &argument;
}
}  // namespace detail

/// What every delegate is, whatever it is called with: a function, its target and whose life it depends on.
class DelegateBase {
 public:
  DelegateBase();
  DelegateBase(const DelegateBase& other);
  DelegateBase(DelegateBase&& other) noexcept;
  DelegateBase& operator=(const DelegateBase& other);
  DelegateBase& operator=(DelegateBase&& other) noexcept;
  ~DelegateBase();

  explicit operator bool() const { return _call != nullptr; }
  bool HasTarget() const { return _method != nullptr || _hasOwner; }
  /// False when it is bound to an object that is gone.
  bool IsAlive() const { return _call != nullptr && (!HasTarget() || !_life.IsOver()); }
  /// The class of its object, or the function that a lambda stands in: for logs.
  std::string Describe() const;
  /// The object of a bound method, none for a lambda.
  const void* Target() const { return _method != nullptr ? _target : nullptr; }
  /// Whose life it depends on; none without one, and after its end.
  const Lived* Owner() const { return _life.Owner(); }

  friend bool operator==(const DelegateBase& left, const DelegateBase& right) {
    return left._target == right._target && left._method == right._method;
  }

 protected:
  using Function = void (*)();  ///< cast back before it is called

  DelegateBase(Function call, void* callable, void (*end)(void*), const std::type_info& type);
  void SetMethod(Function call, const void* object, const void* method, Life life, const std::type_info& type);
  void SetOwner(Life life);

  void* _target = nullptr;
  Function _call = nullptr;

 private:
  const void* _method = nullptr;
  const std::type_info* _type = nullptr;
  Life _life;
  std::shared_ptr<void> _callable;
  bool _hasOwner = false;
};

/// A callback that knows its object. `Bind<&Panel::Refresh>(this)` made anew equals the earlier one, so callers keep
/// nothing to unregister with; and it is never called after its object's end.
/// A plain lambda has no object and equals only its own copies.
template <class... Arguments>
class Delegate : public DelegateBase {
  using Caller = void (*)(void* target, typename detail::Passing<Arguments>::Type...);

 public:
  Delegate() = default;
  Delegate(std::nullptr_t) {}  // NOLINT: meant to convert

  template <class Callable>
  requires(!std::same_as<std::remove_cvref_t<Callable>, Delegate> && std::invocable<Callable&, Arguments...>)
      Delegate(Callable&& callable)  // NOLINT: meant to convert
      : DelegateBase(
            reinterpret_cast<Function>(&Run<std::remove_cvref_t<Callable>>),
            new std::remove_cvref_t<Callable>(std::forward<Callable>(callable)),
            [](void* held) { delete static_cast<std::remove_cvref_t<Callable>*>(held); }, typeid(Callable)) {}

  template <auto Method, class Object>
  static Delegate Bound(Object* object) {
    Delegate made;
    made.SetMethod(reinterpret_cast<Function>(&RunMethod<Method, Object>), object, &detail::MethodKey<Method>,
                   LifeOf(object), typeid(Object));
    return made;
  }

  /// The same callback, silent after the end of `owner`.
  template <class Object>
  Delegate OwnedBy(const Object* owner) && {
    SetOwner(LifeOf(owner));
    return std::move(*this);
  }

  /// Calls it unless its object is gone, and says whether it did.
  bool operator()(Arguments... arguments) const {
    if (!IsAlive()) return false;
    reinterpret_cast<Caller>(_call)(_target, detail::Pack(std::type_identity<Arguments>(), arguments)...);
    return true;
  }

  /// A delegate over one record, to be called with its address.
  Delegate<const void*> ByAddress() && requires(std::same_as<Caller, void (*)(void*, const void*)>) {
    Delegate<const void*> made;
    static_cast<DelegateBase&>(made) = std::move(*this);
    return made;
  }

 private:
  template <class Held>
  static void Run(void* target, typename detail::Passing<Arguments>::Type... arguments) {
    (*static_cast<Held*>(target))(detail::Passing<Arguments>::Unpack(arguments)...);
  }
  template <auto Method, class Object>
  static void RunMethod(void* target, typename detail::Passing<Arguments>::Type... arguments) {
    (static_cast<Object*>(target)->*Method)(detail::Passing<Arguments>::Unpack(arguments)...);
  }
};

namespace detail {
template <class Method>
struct DelegateOf;
template <class Class, class Result, class... Arguments>
struct DelegateOf<Result (Class::*)(Arguments...)> {
  using Type = Delegate<Arguments...>;
};
template <class Class, class Result, class... Arguments>
struct DelegateOf<Result (Class::*)(Arguments...) const> {
  using Type = Delegate<Arguments...>;
};
}  // namespace detail

/// `Bind<&Panel::OnClick>(this)`
template <auto Method, class Object>
auto Bind(Object* object) {
  return detail::DelegateOf<decltype(Method)>::Type::template Bound<Method>(object);
}

}  // namespace engine
