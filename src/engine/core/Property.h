#pragma once
#include <type_traits>
#include <utility>

namespace engine {

namespace detail {
template <class Method>
struct OwnerOf;
template <class Class>
struct OwnerOf<void (Class::*)()> {
  using Type = Class;
};
}  // namespace detail

/// A public field whose owner hears of every change: `label->Text = "Coal"` lays the text out anew, the same text again
/// costs nothing. It reads like the value itself; a call that needs the value's own type takes `*label->Text`.
/// Scene files and copies fill the value directly: their objects are still asleep.
template <class T, auto Changed>
class Property {
 public:
  using Owner = typename detail::OwnerOf<decltype(Changed)>::Type;
  using DescribedAs = T;

  explicit Property(Owner* owner, T value = {}) : _value(std::move(value)), _owner(owner) {}
  Property(const Property&) = delete;
  Property& operator=(const Property& other) { return *this = other._value; }
  Property& operator=(T value) {
    if (value == _value) return *this;
    _value = std::move(value);
    (_owner->*Changed)();
    return *this;
  }

  /// Without telling the owner.
  void SetQuietly(T value) { _value = std::move(value); }

  /// After the value was written through a field list.
  void TellOwner() { (_owner->*Changed)(); }

  operator const T&() const { return _value; }  // NOLINT: meant to convert
  const T& operator*() const { return _value; }
  /// Members of the value, or of what it refers to.
  decltype(auto) operator->() const {
    if constexpr (requires { _value.operator->(); }) {
      return static_cast<const T&>(_value);
    } else {
      return &_value;
    }
  }
  explicit operator bool() const requires(!std::is_arithmetic_v<T>) { return static_cast<bool>(_value); }

  friend bool operator==(const Property& left, const Property& right) { return left._value == right._value; }
  template <class Other>
  friend bool operator==(const Property& left, const Other& right) {
    return left._value == right;
  }

 private:
  T _value;  // first: field lists take the property's address for the value's
  Owner* _owner;
};

}  // namespace engine
