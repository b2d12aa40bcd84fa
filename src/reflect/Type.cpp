/*
 * Builds type descriptions, finds them by name or id, and converts values and calls methods
 * through them. MakeType creates a Type and lets a fill function describe it, with Members
 * collecting bases, fields and methods. Register enters a Type into one shared registry, which
 * FindType searches. Call uses Convert to bring each argument to the parameter's type before
 * passing it on as an untyped pointer.
 */
#include "reflect/Type.h"

#include <boost/core/demangle.hpp>
#include <cmath>
#include <stdexcept>
#include <unordered_map>

#include "reflect/Catalogue.h"
#include "reflect/ParseNumber.h"

namespace reflect {
namespace {

// Holds pointers, and Names also keeps views into each Type's Name, so a registered Type must stay
// in place and keep its name.
struct Registry {
  std::vector<const Type*> Types;
  Catalogue<Type> Names;
  std::unordered_map<std::type_index, const Type*> ById;
};

// Created on first use, so registration also works from static initialisers, whatever their order.
Registry& TheRegistry() {
  static Registry registry;
  return registry;
}

template <class Item>
const Item* FindByName(const std::vector<Item>& items, std::string_view name) {
  for (const Item& item : items) {
    if (item.Name == name) return &item;
  }
  return nullptr;
}

bool IsNumber(const Type& type) {
  return type.Kind == Kind::Integer || type.Kind == Kind::Real || type.Kind == Kind::Enum || type.Kind == Kind::Bool;
}

bool SetFromText(const Type& type, const std::string& text, void* target) {
  if (type.Kind == Kind::Coded) return type.Code.FromText(text, target);
  if (type.Kind == Kind::Real) {
    const std::optional<double> number = ParseNumber<double>(text);
    if (number) type.Number.SetReal(target, *number);
    return number.has_value();
  }
  if (!IsNumber(type)) return false;
  // Only these exact words are special; other text goes on to the number parse below.
  if (type.Kind == Kind::Bool && (text == "true" || text == "false")) {
    return type.Number.SetInteger(target, text == "true" ? 1 : 0);
  }
  // Names go before numbers, so an enum accepts both a listed name and a text such as "3".
  if (const Enumerator* named = FindByName(type.Enumerators, text)) return type.Number.SetInteger(target, named->Value);
  const std::optional<std::int64_t> number = ParseNumber<std::int64_t>(text);
  return number && type.Number.SetInteger(target, *number);
}

// sourceType must be a number kind, which Convert checks before calling.
bool SetFromNumber(const Type& type, const Type& sourceType, const void* source, void* target) {
  if (type.Kind == Kind::Coded) {
    return type.Code.FromNumber != nullptr && type.Code.FromNumber(sourceType.Number.GetReal(source), target);
  }
  if (!IsNumber(type)) return false;
  if (sourceType.Kind == Kind::Real) {
    const double number = sourceType.Number.GetReal(source);
    if (type.Kind == Kind::Real) {
      type.Number.SetReal(target, number);
      return true;
    }
    // Negated so that NaN is refused too. The limit lies just below 2^63, about 9.223e18, beyond
    // which the cast would be undefined.
    if (!(std::abs(number) < 9.2e18)) return false;
    // The cast drops the fraction: 2.9 becomes 2, where reading JSON would refuse it.
    return type.Number.SetInteger(target, static_cast<std::int64_t>(number));
  }
  if (type.Kind == Kind::Real) {
    type.Number.SetReal(target, sourceType.Number.GetReal(source));
    return true;
  }
  return type.Number.SetInteger(target, sourceType.Number.GetInteger(source));
}

}  // namespace

namespace detail {

const Type& MakeType(const std::type_info& id, void (*fill)(Type& type)) {
  // Not freed here, so the returned reference stays valid.
  auto* made = new Type();
  made->Name = reflect::NameOf(id);
  made->Id = id;
  fill(*made);
  return *made;
}

// Copies the base's members, shifting their offsets: a field at 8 in a base at 16 ends up at 24. A
// member stays public only if the inheritance is public as well.
void Members::AddBase(GetType get, std::ptrdiff_t offset, bool isPublic) {
  const Type& base = get();
  _type.Bases.push_back(get);
  for (Field field : base.Fields) {
    field.Offset += offset;
    field.IsPublic = field.IsPublic && isPublic;
    _type.Fields.push_back(field);
  }
  for (Method method : base.Methods) {
    method.Offset += offset;
    method.IsPublic = method.IsPublic && isPublic;
    _type.Methods.push_back(std::move(method));
  }
  // Everything listed so far counts as inherited, so bases must be added before the type's own
  // members.
  _inheritedFields = _type.Fields.size();
  _inheritedMethods = _type.Methods.size();
}

/// Takes out the inherited member of this name, if there is one.
template <class Item>
void Hide(std::vector<Item>& items, std::size_t& inherited, std::string_view name) {
  for (std::size_t i = 0; i < inherited; ++i) {
    if (items[i].Name != name) continue;
    // The next item moves into place i, so i steps back to look there again. The loop goes on
    // because several bases may share the name.
    items.erase(items.begin() + static_cast<std::ptrdiff_t>(i--));
    --inherited;
  }
}

void Members::AddField(const Field& field) {
  Hide(_type.Fields, _inheritedFields, field.Name);
  // Own fields go behind the inherited ones, so the first _inheritedFields entries remain the ones
  // that Hide may remove.
  _type.Fields.push_back(field);
}

void Members::AddMethod(std::string_view name, std::initializer_list<GetType> parameters, GetType result,
                        void (*function)(void*, void* const*, void*), bool isPublic) {
  // Hides inherited methods only. Own overloads of one name all stay listed, but FindMethod
  // returns the first.
  Hide(_type.Methods, _inheritedMethods, name);
  _type.Methods.push_back({name, parameters, result, function, isPublic});
}

}  // namespace detail

std::string NameOf(const std::type_info& type) { return boost::core::demangle(type.name()); }

std::string_view Type::ShortName() const { return ShortNameOf(Name); }

const Field* Type::FindField(std::string_view name) const {
  // Current names win, so a field that reuses a former name is found before the renamed one.
  if (const Field* field = FindByName(Fields, name)) return field;
  for (const FormerName& former : FormerNames) {
    if (former.Old == name) return FindByName(Fields, former.Now);
  }
  return nullptr;
}
const Method* Type::FindMethod(std::string_view name) const { return FindByName(Methods, name); }

// Empty when no enumerator has the value; of several with the same value the first listed wins.
std::string_view Type::NameOf(std::int64_t value) const {
  for (const Enumerator& item : Enumerators) {
    if (item.Value == value) return item.Name;
  }
  return {};
}

bool Type::IsA(const Type& base) const {
  if (*this == base) return true;
  for (const GetType get : Bases) {
    if (get().IsA(base)) return true;
  }
  return false;
}

// An empty result means that the conversion failed. A value already of the wanted type, or an
// empty one, is returned as it is.
Value Convert(const Value& value, const Type& type) {
  if (!value || *value.GetType() == type) return value;
  const Type& source = *value.GetType();
  if (!type.CanCreate()) return {};
  Value result(type, type.Create());
  bool done = false;
  if (source.Kind == Kind::Text) {
    done = SetFromText(type, *value.As<std::string>(), result.Data());
  } else if (source.Kind == Kind::Reference && type.Kind == Kind::Reference) {
    void* object = source.Reference.Get(value.Data());
    // A null reference converts to any reference type that can be created; otherwise Set decides
    // whether the object fits.
    done = object == nullptr || type.Reference.Set(result.Data(), object);
  } else if (type.Kind == Kind::Text && source.Kind == Kind::Coded) {
    *result.As<std::string>() = source.Code.ToText(value.Data());
    done = true;
  } else if (IsNumber(source)) {
    done = SetFromNumber(type, source, value.Data(), result.Data());
  }
  return done ? result : Value();
}

// self must point to an object of the given type; through void* this cannot be checked.
Value Call(const Type& type, void* self, std::string_view name, std::span<const Value> arguments) {
  const auto fail = [&](const std::string& what) {
    throw std::invalid_argument(type.Name + "." + std::string(name) + ": " + what);
  };
  const Method* method = type.FindMethod(name);
  // fail throws, so method is not null below.
  if (method == nullptr) fail("no such method is listed");
  if (method->Parameters.size() != arguments.size()) {
    fail(std::to_string(method->Parameters.size()) + " arguments expected, " + std::to_string(arguments.size()) +
         " given");
  }
  // Keeps the converted arguments alive until the call is over, as pointers only refers to their
  // data.
  std::vector<Value> converted;
  std::vector<void*> pointers;
  for (std::size_t i = 0; i < arguments.size(); ++i) {
    const Type& parameter = method->Parameters[i]();
    converted.push_back(Convert(arguments[i], parameter));
    if (!converted.back()) fail("argument " + std::to_string(i + 1) + " is no " + parameter.Name);
    pointers.push_back(converted.back().Data());
  }
  // With no result type, or one that cannot be created, the method gets a null result address and
  // the caller an empty Value.
  if (method->Result == nullptr || !method->Result().CanCreate()) {
    method->Call(self, pointers.data(), nullptr);
    return {};
  }
  Value result(method->Result(), method->Result().Create());
  method->Call(self, pointers.data(), result.Data());
  return result;
}

void Register(const Type& type) {
  Registry& registry = TheRegistry();
  // A second type of the same full name is ignored altogether, which keeps the three tables in
  // agreement.
  if (!registry.Names.Add(type.Name, type)) return;
  registry.ById.emplace(type.Id, &type);
  registry.Types.push_back(&type);
}

const Type* FindType(std::string_view name) { return TheRegistry().Names.Find(name); }

const Type* FindType(std::type_index id) {
  const Registry& registry = TheRegistry();
  const auto found = registry.ById.find(id);
  return found == registry.ById.end() ? nullptr : found->second;
}

// Returns a copy, so registering more types does not disturb a caller who is walking it.
std::vector<const Type*> RegisteredTypes() { return TheRegistry().Types; }

}  // namespace reflect
