/*
 * Gives Value its behaviour, mostly by visiting the variant and choosing a branch for the type it
 * holds. Numbers, vectors and colours lie inside the value, texts and records are shared by
 * pointer, and objects sit behind a reference that can go dead, so HasValue() is asked before an
 * object is dereferenced. Read and Make turn described memory into a value, and Write puts one
 * back. A table of short names takes precedence over the reflected names in both NameOf and
 * FindValueType, so that the two agree.
 */
#include "graph/runtime/Value.h"

#include <array>
#include <charconv>
#include <limits>

#include "engine/resources/Asset.h"
#include "engine/scene/SceneObject.h"
#include "graph/variables/ConversionUtils.h"

namespace Ostrel {
namespace {

using engine::Color;
using engine::Quaternion;
using engine::Vector2;
using engine::Vector3;
using reflect::Kind;
using reflect::Type;

struct NamedType {
  std::string_view Name;
  const Type* Described;
  Value Zero;  ///< nothing for texts
};

template <class T>
NamedType Named(std::string_view name) {
  return {name, &reflect::TypeOf<T>(), ZeroOf<T>()};
}

const std::array<NamedType, 10>& NamedTypes() {
  static const std::array<NamedType, 10> types{
      Named<bool>("bool"),         Named<std::int32_t>("int"),
      Named<std::int64_t>("long"), Named<float>("float"),
      Named<double>("double"),     Named<Vector2>("Vector2"),
      Named<Vector3>("Vector3"),   Named<Quaternion>("Quaternion"),
      Named<Color>("Color"),       {"text", &reflect::TypeOf<std::string>(), {}}};
  return types;
}

const NamedType* FindNamed(const Type& type) {
  for (const NamedType& named : NamedTypes()) {
    // Types are compared by address, which relies on one description for each type.
    if (named.Described == &type) return &named;
  }
  return nullptr;
}

/// Whether a variable of this type always has a value.
bool IsPlain(const Type& type) {
  const NamedType* named = FindNamed(type);
  // The entry for texts has an empty Zero, so a text variable may hold nothing, while numbers,
  // vectors and enumerators may not.
  return type.Kind == Kind::Enum || (named != nullptr && named->Zero.HasValue());
}

std::string NumberText(auto number) {
  // The shortest form of a double takes at most 24 characters and that of a 64-bit integer 20, so
  // the buffer suffices and the error code is not looked at.
  std::array<char, 40> text;
  return {text.data(), std::to_chars(text.data(), text.data() + text.size(), number).ptr};
}

template <class Vector>
std::string VectorText(const Vector& vector) {
  std::string text;
  // A Vector2 of 1 and 2.5 becomes "(1, 2.5)".
  for (int i = 0; i < Vector::length(); ++i) text += (i == 0 ? "(" : ", ") + NumberText(vector[i]);
  return text + ")";
}

std::string ObjectText(engine::Lived& object) {
  if (const auto* sceneObject = dynamic_cast<engine::SceneObject*>(&object)) return sceneObject->Name;
  if (const auto* transform = dynamic_cast<engine::Transform*>(&object)) return transform->Object().Name;
  if (const auto* component = dynamic_cast<engine::Component*>(&object)) return component->Object().Name;
  if (const auto* asset = dynamic_cast<engine::Asset*>(&object)) return asset->Name;
  return reflect::NameOf(typeid(object));
}

}  // namespace

// With "speed" as `what`, a wanted float and no value, the message reads "speed: expected float,
// found nothing".
TypeMismatch::TypeMismatch(std::string_view what, const Type& wanted, const Type* found)
    : TypeMismatch(std::string(what) + ": expected " + NameOf(wanted) + ", found " +
                   (found == nullptr ? "nothing" : NameOf(*found))) {}

const Type& ValueTypeOf(const Type& stored) {
  // Optionals are unwrapped first, so an optional reference to an Image also gives Image.
  if (stored.Kind == Kind::Optional) return ValueTypeOf(stored.Optional.Element());
  if (stored.Kind != Kind::Reference) return stored;
  const Type* target = reflect::FindType(std::type_index(*stored.Reference.Target));
  // A target class without a description counts as a plain engine::Lived.
  return target == nullptr ? reflect::TypeOf<engine::Lived>() : *target;
}

std::string NameOf(const Type& type) {
  const NamedType* named = FindNamed(type);
  return named != nullptr ? std::string(named->Name) : type.Name;
}

const Type* FindValueType(std::string_view name) {
  for (const NamedType& named : NamedTypes()) {
    if (named.Name == name) return named.Described;
  }
  // The short name stands for this one instantiation; the registry is asked for the full name.
  if (name == "ExposedReference") name = "ExposedReference<engine::Transform>";
  return reflect::FindType(name);
}

bool DataType::FromText(std::string_view text, DataType& result) {
  result.Type = FindValueType(text);
  // An empty text is accepted and leaves Type null, matching what ToText gives for a null Type. An
  // unknown name leaves it null too, but returns false.
  return result.Type != nullptr || text.empty();
}

bool Value::HasValue() const {
  // An object that has gone still occupies its place in the variant, so the index alone would not
  // tell.
  if (const Object* object = std::get_if<Object>(&_data)) return static_cast<bool>(*object);
  if (const auto* record = std::get_if<reflect::Value>(&_data)) return static_cast<bool>(*record);
  return _data.index() != 0;
}

const Type* Value::GetType() const {
  // This must come first: typeid(*held) below needs a live object to find its actual class.
  if (!HasValue()) return nullptr;
  return std::visit(
      [](const auto& held) -> const Type* {
        using Held = std::remove_cvref_t<decltype(held)>;
        if constexpr (std::same_as<Held, std::monostate>) {
          return nullptr;
        } else if constexpr (std::same_as<Held, Enumerator>) {
          return held.Type;
        } else if constexpr (std::same_as<Held, Text>) {
          return &reflect::TypeOf<std::string>();
        } else if constexpr (std::same_as<Held, Object>) {
          const Type* type = reflect::FindType(std::type_index(typeid(*held)));
          return type == nullptr ? &reflect::TypeOf<engine::Lived>() : type;
        } else if constexpr (std::same_as<Held, reflect::Value>) {
          return held.GetType();
        } else {
          return &reflect::TypeOf<Held>();
        }
      },
      _data);
}

const std::string* Value::AsText() const {
  const Text* text = std::get_if<Text>(&_data);
  return text == nullptr ? nullptr : text->get();
}

engine::Lived* Value::AsObject() const {
  const Object* object = std::get_if<Object>(&_data);
  return object == nullptr ? nullptr : object->get();
}

void* Value::Address() const {
  // Cast leads from the Lived base to the class that GetType() names, whose start may lie
  // elsewhere in the object.
  if (engine::Lived* object = AsObject()) return GetType()->Cast(object);
  return std::visit(
      [](const auto& held) -> void* {
        using Held = std::remove_cvref_t<decltype(held)>;
        if constexpr (detail::Plain<Held>) {
          // The pointer leads into this Value itself, so it holds only while the Value lives and
          // keeps the same type. The const is dropped because Make writes through it.
          return const_cast<Held*>(&held);
        } else if constexpr (std::same_as<Held, reflect::Value>) {
          return held.Data();
        } else {
          return nullptr;
        }
      },
      _data);
}

std::optional<double> Value::AsNumber() const {
  return std::visit(
      [](const auto& held) -> std::optional<double> {
        using Held = std::remove_cvref_t<decltype(held)>;
        if constexpr (std::same_as<Held, Enumerator>) {
          return held.Number;
        } else if constexpr (std::is_arithmetic_v<Held> && !std::same_as<Held, bool>) {
          // Booleans are left out on purpose of the condition above, so they give no number. A
          // 64-bit integer beyond 2^53 may be rounded here.
          return static_cast<double>(held);
        } else {
          return std::nullopt;
        }
      },
      _data);
}

std::string Value::ToText() const {
  if (!HasValue()) return {};
  return std::visit(
      [](const auto& held) -> std::string {
        using Held = std::remove_cvref_t<decltype(held)>;
        if constexpr (std::same_as<Held, std::monostate>) {
          return {};
        } else if constexpr (std::same_as<Held, bool>) {
          return held ? "True" : "False";
        } else if constexpr (std::is_arithmetic_v<Held>) {
          return NumberText(held);
        } else if constexpr (std::same_as<Held, Color>) {
          return held.ToText();
        } else if constexpr (std::same_as<Held, Enumerator>) {
          const std::string_view name = held.Type->NameOf(held.Number);
          // A number that has no enumerator is shown as digits, so an unnamed 7 reads "7".
          return name.empty() ? std::to_string(held.Number) : std::string(name);
        } else if constexpr (std::same_as<Held, Text>) {
          return *held;
        } else if constexpr (std::same_as<Held, Object>) {
          return ObjectText(*held);
        } else if constexpr (std::same_as<Held, reflect::Value>) {
          const Type& type = *held.GetType();
          return type.Kind == Kind::Coded ? type.Code.ToText(held.Data()) : NameOf(type);
        } else {
          return VectorText(held);
        }
      },
      _data);
}

bool operator==(const Value& left, const Value& right) {
  // Two empty values are equal, and an object that has gone equals nothing.
  if (!left.HasValue() || !right.HasValue()) return left.HasValue() == right.HasValue();
  return std::visit(
      [](const auto& a, const auto& b) {
        using Held = std::remove_cvref_t<decltype(a)>;
        // No widening takes place here: an int 1 differs from a float 1 and from a long 1.
        if constexpr (!std::same_as<Held, std::remove_cvref_t<decltype(b)>>) {
          return false;
        } else if constexpr (std::same_as<Held, Value::Text>) {
          return *a == *b;
        } else if constexpr (std::same_as<Held, reflect::Value>) {
          const Type* type = a.GetType();
          if (type != b.GetType()) return false;
          // The same record is equal to itself without a comparison. Separate records of a type
          // without Equal are different, even if their members match.
          return a.Data() == b.Data() || (type->Equal != nullptr && type->Equal(a.Data(), b.Data()));
        } else {
          return a == b;
        }
      },
      left._data, right._data);
}

Value Value::ZeroOf(const Type& type) {
  if (const NamedType* named = FindNamed(type)) return named->Zero;
  Value zero;
  // The number is 0 even when the enum has no enumerator for it.
  if (type.Kind == Kind::Enum) zero._data = Enumerator{&type, 0};
  return zero;
}

Value Value::Make(const Type& type, reflect::FunctionRef<void(void*)> fill) {
  Value made = ZeroOf(type);
  // Numbers, vectors and colours have an address within `made`, so `fill` writes straight into the
  // result. For other types the zero has no address, and a temporary object is filled and then
  // read.
  if (void* address = made.Address()) {
    fill(address);
    return made;
  }
  if (!type.CanCreate()) throw std::invalid_argument("A value of type " + NameOf(type) + " cannot be made");
  const std::shared_ptr<void> holder = type.Create();
  fill(holder.get());
  return Read(type, holder.get());
}

Value Value::Read(const Type& type, const void* from) {
  switch (type.Kind) {
    case Kind::Bool: return *static_cast<const bool*>(from);
    case Kind::Integer: {
      const std::int64_t number = type.Number.GetInteger(from);
      // Other integer types become an int when the number fits and a long when it does not: a
      // uint32 of 5 gives an int, one of 3000000000 a long.
      if (type.Id == typeid(std::int64_t) || !std::in_range<std::int32_t>(number)) return number;
      return static_cast<std::int32_t>(number);
    }
    case Kind::Real:
      return type.Number.IsFloat ? Value(*static_cast<const float*>(from)) : Value(type.Number.GetReal(from));
    case Kind::Enum: {
      Value value;
      value._data = Enumerator{&type, static_cast<std::int32_t>(type.Number.GetInteger(from))};
      return value;
    }
    case Kind::Text: return *static_cast<const std::string*>(from);
    case Kind::Reference: return static_cast<engine::Lived*>(type.Reference.Get(from));
    case Kind::Optional: {
      const void* held = type.Optional.Get(from);
      return held == nullptr ? Value() : Read(type.Optional.Element(), held);
    }
    default: break;
  }
  // These are tested before the general copy below, so that they land in their own places in the
  // variant, where As<Vector2>() and its like look for them.
  if (type.Id == typeid(Vector2)) return *static_cast<const Vector2*>(from);
  if (type.Id == typeid(Vector3)) return *static_cast<const Vector3*>(from);
  if (type.Id == typeid(Quaternion)) return *static_cast<const Quaternion*>(from);
  if (type.Id == typeid(Color)) return *static_cast<const Color*>(from);
  // A type that cannot be created or assigned reads as nothing instead of throwing.
  if (!type.CanCreate() || type.Assign == nullptr) return {};
  std::shared_ptr<void> copy = type.Create();
  // The value gets its own copy, so later changes at `from` do not reach it.
  type.Assign(copy.get(), from);
  Value value;
  value._data = reflect::Value(type, std::move(copy));
  return value;
}

bool Value::Write(const Type& type, void* to) const {
  if (type.Kind == Kind::Reference) {
    engine::Lived* object = AsObject();
    return type.Reference.Set(to, object) || !HasValue();
  }
  if (!HasValue() && type.Kind == Kind::Text) {
    static_cast<std::string*>(to)->clear();
    return true;
  }
  const Type* own = GetType();
  // Apart from texts and references, nothing cannot be written, and the target stays as it was.
  if (own == nullptr) return false;
  if (own != &type) {
    if (!ConversionUtils::IsImplicitlyAssignableFrom(type, *own)) return false;
    // AsNumber() is dereferenced without a test, so IsImplicitlyAssignableFrom may accept only
    // numbers and enumerators as the source.
    type.Number.SetReal(to, *AsNumber());
    return true;
  }
  std::visit(
      [&](const auto& held) {
        using Held = std::remove_cvref_t<decltype(held)>;
        if constexpr (std::same_as<Held, Enumerator>) {
          type.Number.SetInteger(to, held.Number);
        } else if constexpr (std::same_as<Held, Text>) {
          *static_cast<std::string*>(to) = *held;
        } else if constexpr (std::same_as<Held, reflect::Value>) {
          type.Assign(to, held.Data());
        } else if constexpr (detail::Plain<Held>) {
          *static_cast<Held*>(to) = held;
        }
      },
      _data);
  return true;
}

bool Value::IsA(const Type& type) const {
  // Nothing fits texts, objects and records, but not the types that always have a value.
  if (!HasValue()) return !IsPlain(type);
  if (engine::Lived* object = AsObject()) return type.Cast != nullptr && type.Cast(object) != nullptr;
  // Unlike Write, this accepts no widening: an int is not a float here.
  return GetType() == &type;
}

}  // namespace Ostrel
