#pragma once
#include <concepts>
#include <cstdint>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include "engine/core/Maths.h"
#include "engine/core/Ref.h"

namespace Ostrel {

/// A value was asked for as something that it is not.
class TypeMismatch : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
  TypeMismatch(std::string_view what, const reflect::Type& wanted, const reflect::Type* found);
};

namespace detail {

template <class T>
struct Pointed {
  using Type = void;
};
template <class T>
struct Pointed<engine::Ref<T>> {
  using Type = T;
};
template <class T>
struct Pointed<std::shared_ptr<T>> {
  using Type = T;
};

template <class T>
inline constexpr bool IsObject = false;
template <class T>
inline constexpr bool IsObject<engine::Ref<T>> = true;

template <class T, class... List>
concept OneOf = (std::same_as<T, List> || ...);
/// What a value holds as it is.
template <class T>
concept Plain = OneOf<T, bool, std::int32_t, std::int64_t, float, double, engine::Vector2, engine::Vector3,
                      engine::Quaternion, engine::Color>;

}  // namespace detail

/// The type that a value made of a T has: for references and shared records, that of what they refer to.
template <class T>
const reflect::Type& TypeOfValue() {
  if constexpr (std::is_void_v<typename detail::Pointed<T>::Type>) {
    return reflect::TypeOf<T>();
  } else {
    return reflect::TypeOf<typename detail::Pointed<T>::Type>();
  }
}

/// The same for something described: a field of type Ref<Image> has values of type Image.
const reflect::Type& ValueTypeOf(const reflect::Type& stored);

/// The names of value types in graph files and messages: "float", "Vector2", "text", "engine::Image".
std::string NameOf(const reflect::Type& type);
const reflect::Type* FindValueType(std::string_view name);

/// What flows carry, variables keep and expressions give: nothing, a number, a vector, a colour, a text, an enumerator,
/// an object of the scene or of the resources, or a shared record of any described type.
/// Cheap to copy; an object that has gone reads as nothing.
class Value {
 public:
  Value() = default;
  template <detail::Plain T>
  Value(T value) : _data(value) {}                                                          // NOLINT: meant to convert
  Value(std::string text) : _data(std::make_shared<const std::string>(std::move(text))) {}  // NOLINT
  Value(std::string_view text) : Value(std::string(text)) {}                                // NOLINT
  Value(const char* text) : Value(std::string(text)) {}                                     // NOLINT
  template <class T>
  requires std::is_enum_v<T> Value(T value)  // NOLINT
      : _data(Enumerator{&reflect::TypeOf<T>(), static_cast<std::int32_t>(value)}) {}
  template <class T>
  Value(const engine::Ref<T>& object) : _data(Lived(object.get())) {}  // NOLINT
  template <class T>
  requires std::is_class_v<T> Value(T* object) : _data(Lived(object)) {}  // NOLINT
  template <class T>
  Value(std::shared_ptr<T> record) : Value(reflect::Value(reflect::TypeOf<T>(), std::move(record))) {}  // NOLINT
  explicit Value(reflect::Value record) : _data(std::move(record)) {}

  /// False for nothing and for an object that has gone.
  bool HasValue() const;
  /// The type of the value, for an object that of its own class; none for nothing.
  const reflect::Type* GetType() const;

  /// The value when it is exactly a T. A reference takes every object that is one of its class, and nothing as well.
  template <class T>
  std::optional<T> As() const;
  const std::string* AsText() const;
  engine::Lived* AsObject() const;
  /// Where something of GetType() stands, for looking at its members; none for texts and for nothing.
  void* Address() const;
  /// The number or enumerator, as a real number.
  std::optional<double> AsNumber() const;

  /// As people read it; nothing is an empty text.
  std::string ToText() const;
  /// The same kind and value; the same object or record.
  friend bool operator==(const Value& left, const Value& right);

  /// What a type's empty value is: zero, an empty text, nothing.
  static Value ZeroOf(const reflect::Type& type);
  /// The value that stands at an address. A record is copied.
  static Value Read(const reflect::Type& type, const void* from);
  /// The value that `fill` writes to an address.
  static Value Make(const reflect::Type& type, reflect::FunctionRef<void(void*)> fill);
  /// Puts it where a value of `type` stands, numbers widened; false when it does not fit.
  bool Write(const reflect::Type& type, void* to) const;
  /// Whether a variable of this type may hold it: exactly this type, or an object of the class, or no object.
  bool IsA(const reflect::Type& type) const;

 private:
  struct Enumerator {
    const reflect::Type* Type;
    std::int32_t Number;
    friend bool operator==(const Enumerator&, const Enumerator&) = default;
  };
  using Text = std::shared_ptr<const std::string>;
  using Object = engine::Ref<engine::Lived>;

  template <class T>
  static Object Lived(T* object) {
    return dynamic_cast<engine::Lived*>(object);
  }

  std::variant<std::monostate, bool, std::int32_t, std::int64_t, float, double, engine::Vector2, engine::Vector3,
               engine::Quaternion, engine::Color, Enumerator, Text, Object, reflect::Value>
      _data;
};

template <class T>
std::optional<T> Value::As() const {
  if constexpr (detail::Plain<T>) {
    const T* held = std::get_if<T>(&_data);
    return held == nullptr ? std::nullopt : std::optional<T>(*held);
  } else if constexpr (std::is_enum_v<T>) {
    const auto* held = std::get_if<Enumerator>(&_data);
    if (held == nullptr || held->Type != &reflect::TypeOf<T>()) return std::nullopt;
    return static_cast<T>(held->Number);
  } else if constexpr (std::same_as<T, std::string>) {
    const std::string* text = AsText();
    return text == nullptr ? std::nullopt : std::optional<T>(*text);
  } else if constexpr (detail::IsObject<T>) {
    if (!HasValue()) return T();
    const T object = dynamic_cast<typename detail::Pointed<T>::Type*>(AsObject());
    return object ? std::optional<T>(object) : std::nullopt;
  } else {
    using Record = typename detail::Pointed<T>::Type;
    static_assert(!std::is_void_v<Record>, "A value holds other records as std::shared_ptr");
    if (!HasValue()) return T();
    const auto* held = std::get_if<reflect::Value>(&_data);
    if (held == nullptr || held->As<Record>() == nullptr) return std::nullopt;
    return held->Share<Record>();
  }
}

template <class T>
T ZeroOf() {
  if constexpr (std::same_as<T, engine::Color>) {
    return {0, 0, 0, 0};
  } else {
    return T{};
  }
}

/// The value as a T; throws TypeMismatch with `what` when it is something else. Nothing counts as the empty text.
template <class T>
T Expect(const Value& value, std::string_view what) {
  if (std::optional<T> held = value.As<T>()) return *std::move(held);
  if constexpr (std::same_as<T, std::string>) {
    if (!value.HasValue()) return {};
  }
  throw TypeMismatch(what, TypeOfValue<T>(), value.GetType());
}

/// A type as graph files name it.
struct DataType {
  const reflect::Type* Type = &reflect::TypeOf<std::int32_t>();

  std::string ToText() const { return Type == nullptr ? "" : NameOf(*Type); }
  static bool FromText(std::string_view text, DataType& result);
  friend bool operator==(const DataType&, const DataType&) = default;
};

}  // namespace Ostrel
