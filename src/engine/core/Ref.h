#pragma once
#include <concepts>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>

#include "reflect/Type.h"

namespace engine {

/// Something was used through a reference that is empty or whose object is gone. Frame, events and tasks catch and log
/// it.
class NullReference : public std::runtime_error {
 public:
  explicit NullReference(const std::string& type) : std::runtime_error("Reference to " + type + " is empty or gone") {}
};

/// Base of everything that others may refer to and that can end before they do: scene objects, components, contexts,
/// models. References, handlers and tasks hold its life, never a bare pointer.
class Lived {
 public:
  using ObjectRoot = Lived;  ///< see reflect::Type::Cast
  virtual ~Lived() = default;
  /// Expires when the object ends.
  std::weak_ptr<void> GetLife() const { return _life; }

 protected:
  Lived() : _life(std::make_shared<char>()) {}
  Lived(const Lived&) : Lived() {}
  Lived& operator=(const Lived&) { return *this; }
  /// Ends it for everyone else before its memory is freed.
  void EndLife() { _life.reset(); }

 private:
  std::shared_ptr<void> _life;
};

template <class T>
std::weak_ptr<void> LifeOf(const T* object) {
  if (object == nullptr) return {};
  if constexpr (std::derived_from<T, Lived>) {
    return object->GetLife();
  } else {
    const auto* lived = dynamic_cast<const Lived*>(object);
    return lived == nullptr ? std::weak_ptr<void>() : lived->GetLife();
  }
}

/// A reference that notices the end of its object: it reads as none afterwards, and a call through it throws.
/// T may be an interface, as long as the object behind it is Lived.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}                                      // NOLINT: meant to convert
  Ref(T* object) : _object(object), _life(LifeOf(object)) {}  // NOLINT
  template <std::derived_from<T> Other>
  Ref(const Ref<Other>& other) : Ref(other.get()) {}  // NOLINT

  /// For an interface that does not know its Lived owner.
  Ref(T* object, const Lived& owner) : _object(object), _life(owner.GetLife()) {}

  /// The object, or none when it is gone.
  T* get() const { return _life.expired() ? nullptr : _object; }
  T* operator->() const {
    T* object = get();
    if (object == nullptr) throw NullReference(reflect::NameOf(typeid(T)));
    return object;
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return get() != nullptr; }

  friend bool operator==(const Ref& left, const Ref& right) { return left.get() == right.get(); }
  friend bool operator==(const Ref& left, const T* right) { return left.get() == right; }

 private:
  T* _object = nullptr;
  std::weak_ptr<void> _life;
};

}  // namespace engine

template <class T>
struct std::hash<engine::Ref<T>> {
  std::size_t operator()(const engine::Ref<T>& reference) const { return std::hash<T*>()(reference.get()); }
};

template <class T>
struct reflect::Form<engine::Ref<T>> {
  static void Fill(Type& type) {
    type.Kind = Kind::Reference;
    type.Reference.Target = &typeid(T);
    type.Reference.Set = [](void* reference, void* object) {
      T* target = dynamic_cast<T*>(static_cast<engine::Lived*>(object));
      *static_cast<engine::Ref<T>*>(reference) = target;
      return target != nullptr;
    };
    type.Reference.Get = [](const void* reference) -> void* {
      return dynamic_cast<engine::Lived*>(static_cast<const engine::Ref<T>*>(reference)->get());
    };
  }
};
