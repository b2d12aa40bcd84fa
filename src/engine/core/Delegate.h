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
}  // namespace detail

/// A callback that knows its object. `Bind<&Panel::Refresh>(this)` made anew equals the earlier one, so callers keep
/// nothing to unregister with; and it is never called after its object's end.
/// A plain lambda has no object and equals only its own copies.
template <class... Arguments>
class Delegate {
 public:
  Delegate() = default;
  Delegate(std::nullptr_t) {}  // NOLINT: meant to convert

  template <class Callable>
  requires(!std::same_as<std::remove_cvref_t<Callable>, Delegate> && std::invocable<Callable&, Arguments...>)
      Delegate(Callable&& callable) {  // NOLINT: meant to convert
    using Held = std::remove_cvref_t<Callable>;
    auto held = std::make_shared<Held>(std::forward<Callable>(callable));
    _target = held.get();
    _call = [](void* target, Arguments... arguments) {
      (*static_cast<Held*>(target))(std::forward<Arguments>(arguments)...);
    };
    _callable = std::move(held);
    _type = &typeid(Held);
  }

  template <auto Method, class Object>
  static Delegate Bound(Object* object) {
    Delegate made;
    made._target = const_cast<std::remove_const_t<Object>*>(object);
    made._method = &detail::MethodKey<Method>;
    made._life = LifeOf(object);
    made._type = &typeid(Object);
    made._call = [](void* target, Arguments... arguments) {
      (static_cast<Object*>(target)->*Method)(std::forward<Arguments>(arguments)...);
    };
    return made;
  }

  /// The same callback, silent after the end of `owner`.
  template <class Object>
  Delegate OwnedBy(const Object* owner) && {
    _life = LifeOf(owner);
    _hasOwner = true;
    return std::move(*this);
  }

  explicit operator bool() const { return _call != nullptr; }
  bool HasTarget() const { return _method != nullptr || _hasOwner; }
  /// False when it is bound to an object that is gone.
  bool IsAlive() const { return _call != nullptr && (!HasTarget() || !_life.expired()); }
  /// Calls it unless its object is gone, and says whether it did.
  bool operator()(Arguments... arguments) const {
    if (!IsAlive()) return false;
    _call(_target, std::forward<Arguments>(arguments)...);
    return true;
  }
  /// The class of its object, or the function that a lambda stands in: for logs.
  std::string Describe() const { return _type == nullptr ? "Nobody" : reflect::NameOf(*_type); }
  /// The object of a bound method, none for a lambda.
  const void* Target() const { return _method != nullptr ? _target : nullptr; }

  friend bool operator==(const Delegate& left, const Delegate& right) {
    return left._target == right._target && left._method == right._method;
  }

 private:
  void* _target = nullptr;
  const void* _method = nullptr;
  const std::type_info* _type = nullptr;
  void (*_call)(void*, Arguments...) = nullptr;
  std::weak_ptr<void> _life;
  std::shared_ptr<void> _callable;
  bool _hasOwner = false;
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
