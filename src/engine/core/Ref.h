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
  explicit NullReference(const std::string& type, const std::string& place = {});
};
/// Names the component's field that `reference` is, if it is one.
[[noreturn]] void ThrowNullReference(const std::type_info& type, const void* reference = nullptr);
/// Gives ": Title of TrainPanelBehaviour on Canvas/Trains"; nothing for what is no component's field.
using PlaceFinder = std::string (*)(const void* reference);
void SetPlaceFinder(PlaceFinder finder);

/// Base of everything that others may refer to and that can end before they do: scene objects, components, contexts,
/// models. References, handlers and tasks hold its life, never a bare pointer.
class Lived {
 public:
  using ObjectRoot = Lived;  ///< see reflect::Type::Cast
  virtual ~Lived();
  /// Expires when the object ends; until then it points to it, as a Lived.
  std::weak_ptr<void> GetLife() const;

 protected:
  Lived();
  Lived(const Lived&) : Lived() {}
  Lived& operator=(const Lived&) { return *this; }
  /// Ends it for everyone else before its memory is freed.
  void EndLife() { _life.reset(); }

 private:
  std::shared_ptr<void> _life;
};

/// What a reference knows of the life of its object. References are everywhere, so their copies are made out of line.
class Life {
 public:
  Life();
  Life(std::weak_ptr<void> life);     // NOLINT: meant to convert
  explicit Life(const Lived* lived);  ///< over at once when there is none
  Life(const Life& other);
  Life(Life&& other) noexcept;
  Life& operator=(const Life& other);
  Life& operator=(Life&& other) noexcept;
  ~Life();

  bool IsOver() const { return _life.expired(); }
  /// None when it is over.
  const Lived* Owner() const;

 private:
  std::weak_ptr<void> _life;
};

template <class T>
Life LifeOf(const T* object) {
  if constexpr (std::derived_from<T, Lived>) {
    return Life(object);
  } else {
    return Life(dynamic_cast<const Lived*>(object));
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
  Ref(T* object, const Lived& owner) : _object(object), _life(&owner) {}

  /// The object, or none when it is gone.
  T* get() const { return _life.IsOver() ? nullptr : _object; }
  T* operator->() const {
    T* object = get();
    if (object == nullptr) ThrowNullReference(typeid(T), this);
    return object;
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return get() != nullptr; }

  friend bool operator==(const Ref& left, const Ref& right) { return left.get() == right.get(); }
  friend bool operator==(const Ref& left, const T* right) { return left.get() == right; }

 private:
  T* _object = nullptr;
  Life _life;
};

}  // namespace engine

template <class T>
struct reflect::Form<engine::Ref<T>> {
  static void Fill(Type& type) {
    constexpr bool isIncluded = requires { sizeof(T); };
    static_assert(isIncluded, "Whoever registers a component includes the classes of its Ref fields");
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
