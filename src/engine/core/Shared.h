#pragma once
#include <memory>

#include "engine/core/Ref.h"

/// A record that several hold and compare by identity: session records, rows of the game data. It may be empty, and
/// then a call through it throws a NullReference instead of ending the program.
template <class T>
class Shared {
 public:
  Shared() = default;
  Shared(std::nullptr_t) {}                                       // NOLINT: meant to convert
  Shared(std::shared_ptr<T> value) : _value(std::move(value)) {}  // NOLINT
  template <class Other>
  requires std::convertible_to<Other*, T*> Shared(const Shared<Other>& other)  // NOLINT
      : _value(other.GetPointer()) {}

  T* get() const { return _value.get(); }
  T* operator->() const {
    if (_value == nullptr) engine::ThrowNullReference(typeid(T));
    return _value.get();
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return _value != nullptr; }
  const std::shared_ptr<T>& GetPointer() const { return _value; }
  void reset(T* value = nullptr) { _value.reset(value); }

  friend bool operator==(const Shared& left, const Shared& right) { return left._value == right._value; }
  friend bool operator==(const Shared& left, const T* right) { return left.get() == right; }

 private:
  std::shared_ptr<T> _value;
};

template <class T, class... Arguments>
Shared<T> MakeShared(Arguments&&... arguments) {
  return std::make_shared<T>(std::forward<Arguments>(arguments)...);
}

template <class T>
struct std::hash<Shared<T>> {
  std::size_t operator()(const Shared<T>& value) const { return std::hash<const T*>()(value.get()); }
};

template <class T>
struct reflect::Form<Shared<T>> {
  static void Fill(Type& type) {
    type.Kind = Kind::Optional;
    detail::FillOptional<Shared<T>, std::remove_const_t<T>>(type.Optional);
  }
};
