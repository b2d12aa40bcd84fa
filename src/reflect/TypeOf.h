/*
 * Builds the run-time table of a type from what the compiler knows of it. TypeOf hands MakeType a
 * filler that runs FillCommon for creating, copying and comparing, then Form<T>::Fill for the kind
 * and its accessors. Records pass their Boost.Describe lists through Members, bases before own
 * members. Accessors are lambdas without captures, kept as plain function pointers, so each takes
 * void* and relies on the caller to pass an object of the exact type. An accessor that a type
 * cannot support stays null, and callers must test for that.
 */
#pragma once
#include <array>
#include <bit>
#include <concepts>
#include <initializer_list>
#include <limits>
#include <map>
#include <optional>
#include <set>
#include <unordered_set>

#include "reflect/OrderedMap.h"
#include "reflect/Type.h"

namespace reflect {

/// A value that JSON and tables hold as one text: `T::FromText` says whether the text was good, `ToText` writes it.
template <class T>
concept HasTextForm = requires(const T& value, T& target, std::string_view text) {
  { value.ToText() } -> std::convertible_to<std::string>;
  { T::FromText(text, target) } -> std::same_as<bool>;
};

/// A type that reads and writes its JSON itself, such as an envelope whose content depends on a name inside it.
/// `ReadJson(json, references)` when it may hold references.
template <class T>
concept ReadsReferences = requires(T& target, const boost::json::value& json, const ReadReference* references) {
  target.ReadJson(json, references);
};
template <class T>
concept HasJsonForm = requires(const T& value, T& target, const boost::json::value& json, boost::json::value& out) {
  // Either shape of ReadJson will do, but WriteJson is required with both.
  requires ReadsReferences<T> || requires { target.ReadJson(json); };
  value.WriteJson(out);
};

namespace detail {

/// Types stay for the whole run.
const Type& MakeType(const std::type_info& id, void (*fill)(Type& type));

// Serves bool, integers, reals and enumerations alike, so readers of the table need only the
// double and int64 accessors.
template <class T>
void FillNumber(NumberForm& form) {
  form.GetReal = [](const void* value) { return static_cast<double>(*static_cast<const T*>(value)); };
  // Reals lose their fraction here. An unsigned 64-bit value above the int64 maximum comes out
  // negative, so 2^64-1 reads as -1; IsUnsigned64 marks the types where that can happen.
  form.GetInteger = [](const void* value) { return static_cast<std::int64_t>(*static_cast<const T*>(value)); };
  form.SetReal = [](void* value, double number) { *static_cast<T*>(value) = static_cast<T>(number); };
  form.SetInteger = [](void* value, std::int64_t number) {
    // A number outside the range is refused and the old value stays: 300 or -1 for a uint8_t
    // returns false. Enumerations are checked against their underlying type only, so a number
    // without an enumerator is accepted. Bool and reals skip the check: any non-zero number
    // becomes true, and a float may round, as 16777217 does to 16777216.
    if constexpr (std::is_enum_v<T>) {
      if (!std::in_range<std::underlying_type_t<T>>(number)) return false;
    } else if constexpr (std::integral<T> && !std::same_as<T, bool>) {
      if (!std::in_range<T>(number)) return false;
    }
    *static_cast<T*>(value) = static_cast<T>(number);
    return true;
  };
  form.IsFloat = std::same_as<T, float>;
  form.IsUnsigned64 = std::unsigned_integral<T> && sizeof(T) == 8;
}

template <class Container, class Element>
void FillList(ListForm& form) {
  form.Element = &TypeOf<Element>;
  form.Size = [](const void* list) -> std::size_t { return static_cast<const Container*>(list)->size(); };
  form.Clear = [](void* list) { static_cast<Container*>(list)->clear(); };
  // A vector can reserve, a std::set cannot, so for a set the pointer stays null.
  if constexpr (requires(Container & container) { container.reserve(1); }) {
    form.Reserve = [](void* list, std::size_t size) { static_cast<Container*>(list)->reserve(size); };
  }
  form.Add = [](void* list, FunctionRef<void(void*)> fill) {
    Container& container = *static_cast<Container*>(list);
    // A vector grows first and the new element is filled in place, so if fill throws, the
    // unfinished element stays in the list. A set needs the finished element to find its place, so
    // it is filled outside and then moved in; an equal one already there wins and the new one is
    // dropped. vector<bool> also goes this way, because its emplace_back returns a proxy and not a
    // bool with an address.
    if constexpr (requires { container.emplace_back(); } && !std::same_as<Element, bool>) {
      fill(&container.emplace_back());
    } else {
      Element element{};
      fill(&element);
      container.insert(container.end(), std::move(element));
    }
  };
  form.Each = [](const void* list, FunctionRef<void(const void*)> visit) {
    // For vector<bool> the element is a temporary, so a visitor must not keep the pointer after it
    // returns.
    for (const Element& element : *static_cast<const Container*>(list)) visit(&element);
  };
}

template <class Container, class Key, class Mapped>
void FillMap(MapForm& form) {
  form.Key = &TypeOf<Key>;
  form.Mapped = &TypeOf<Mapped>;
  form.Clear = [](void* map) { static_cast<Container*>(map)->clear(); };
  form.Put = [](void* map, FunctionRef<void(void*)> fillKey, FunctionRef<void(void*)> fill) {
    // The key must be complete before the lookup. In a std::map a key that is already present
    // hands fill the existing value, not a fresh one: putting "a" twice leaves one entry, written
    // over by the second fill.
    Key key{};
    fillKey(&key);
    fill(&(*static_cast<Container*>(map))[key]);
  };
  form.Each = [](const void* map, FunctionRef<void(const void*, const void*)> visit) {
    for (const auto& [key, mapped] : *static_cast<const Container*>(map)) visit(&key, &mapped);
  };
}

template <class Holder, class Element>
void FillOptional(OptionalForm& form) {
  form.Element = &TypeOf<Element>;
  form.Get = [](const void* holder) -> const void* {
    const Holder& value = *static_cast<const Holder*>(holder);
    // For smart pointers this is the address of the object pointed at, not of the holder.
    return value ? static_cast<const void*>(&*value) : nullptr;
  };
  form.Reset = [](void* holder) { static_cast<Holder*>(holder)->reset(); };
  // Without a default constructor, or for an abstract class, nothing can be made here and Emplace
  // stays null; Get and Reset still work.
  if constexpr (std::is_default_constructible_v<Element> && !std::is_abstract_v<Element>) {
    form.Emplace = [](void* holder) -> void* {
      Holder& value = *static_cast<Holder*>(holder);
      // std::optional builds the value inside itself. Smart pointers have no emplace, so a new
      // object is handed to reset, which takes ownership. Either way a value already held is
      // replaced, though other shared_ptr holders keep the old object.
      if constexpr (requires { value.emplace(); }) {
        return &value.emplace();
      } else {
        auto* made = new Element();
        value.reset(made);
        return made;
      }
    };
  }
}

/// Every field list is compiled once for each file that meets it, so what it needs of a type is little: a line for each
/// base, field and method. The rest is here, compiled once.
class Members {
 public:
  explicit Members(Type& type) : _type(type) {}
  /// The base's members come first, but for those that a member of the class hides.
  void AddBase(GetType type, std::ptrdiff_t offset, bool isPublic);
  void AddField(const Field& field);
  void AddMethod(std::string_view name, std::initializer_list<GetType> parameters, GetType result,
                 void (*function)(void*, void* const*, void*), bool isPublic);

 private:
  Type& _type;
  std::size_t _inheritedFields = 0, _inheritedMethods = 0;
};

// Turns a method's result and argument types into a table entry and a call through void pointers.
// Const and non-const methods share it.
template <class Result, class... Arguments>
struct Signature {
  static GetType GetResult() {
    if constexpr (std::is_void_v<Result>) {
      return nullptr;
    } else {
      return &TypeOf<std::remove_cvref_t<Result>>;
    }
  }

  template <auto Method, class Self>
  static void Add(Members& members, const char* name, bool isPublic) {
    // References and const are stripped from the parameters, so `const std::string&` is listed as
    // std::string and the caller passes the address of a std::string.
    members.AddMethod(name, {&TypeOf<std::remove_cvref_t<Arguments>>...}, GetResult(), &Call<Method, Self>, isPublic);
  }

  // One instance per method, with the signature that Method::Function expects. `self` must already
  // point at the Self part of the object; Method::Call adds the offset of the base before coming
  // here.
  template <auto Method, class Self>
  static void Call(void* self, void* const* arguments, void* result) {
    CallWith<Method>(*static_cast<Self*>(self), arguments, result, std::index_sequence_for<Arguments...>());
  }

  // Index numbers the arguments: with two of them the call becomes (self.*Method)(*arguments[0],
  // *arguments[1]), each cast to its own type. They are passed as lvalues, so a by-value parameter
  // takes a copy and a non-const reference writes into the caller's value.
  template <auto Method, class Self, std::size_t... Index>
  static void CallWith(Self& self, [[maybe_unused]] void* const* arguments, [[maybe_unused]] void* result,
                       std::index_sequence<Index...>) {
    if constexpr (std::is_void_v<Result>) {
      (self.*Method)(*static_cast<std::remove_cvref_t<Arguments>*>(arguments[Index])...);
    } else {
      // auto&& with forward moves a result returned by value but copies one returned by lvalue
      // reference, so a getter's object is not emptied. The result is assigned, not constructed,
      // so `result` must point at a living object; null discards it.
      auto&& value = (self.*Method)(*static_cast<std::remove_cvref_t<Arguments>*>(arguments[Index])...);
      if (result != nullptr) *static_cast<std::remove_cvref_t<Result>*>(result) = std::forward<decltype(value)>(value);
    }
  }
};

template <class Pointer>
struct MemberOf;
template <class Class, class Result, class... Arguments>
struct MemberOf<Result (Class::*)(Arguments...)> : Signature<Result, Arguments...> {};
// Const is part of the pointer's type and needs its own match. The table does not record it.
template <class Class, class Result, class... Arguments>
struct MemberOf<Result (Class::*)(Arguments...) const> : Signature<Result, Arguments...> {};
// Data members. A const field is described by the table of its plain type.
template <class Class, class Member>
struct MemberOf<Member Class::*> {
  using Type = std::remove_const_t<Member>;

  /// A pointer to a data member is its offset.
  template <class Self>
  static std::ptrdiff_t OffsetIn(Member Self::*pointer) {
    // The parameter is a pointer into Self, so a member that comes from a base has been converted
    // by now and the offset counts from the start of Self. bit_cast compiles only where such a
    // pointer is as wide as ptrdiff_t, as in the Itanium ABI.
    return std::bit_cast<std::ptrdiff_t>(pointer);
  }
  static constexpr void (*Changed())(void*) {
    // Looks for TellOwner on the field's own type, not on the record; other fields get null and
    // need no call after a write.
    if constexpr (requires(Type & held) { held.TellOwner(); }) {
      return [](void* field) { static_cast<Type*>(field)->TellOwner(); };
    } else {
      return nullptr;
    }
  }
};

template <class T, class Base>
std::ptrdiff_t OffsetOfBase() {
  // Storage is needed for a real address: casting a null pointer to a base gives null again, which
  // would read as offset 0 for every base. No T is constructed. With two plain 8-byte bases the
  // second yields 8.
  alignas(T) static char place[sizeof(T)];
  T* derived = reinterpret_cast<T*>(place);
  return reinterpret_cast<char*>(static_cast<Base*>(derived)) - place;
}

template <class T, class Descriptor>
void AddBase(Members& members) {
  using Base = typename Descriptor::type;
  // A base without a description is passed over, so neither it nor its members reach the table.
  if constexpr (boost::describe::has_describe_members<Base>::value) {
    members.AddBase(&TypeOf<Base>, OffsetOfBase<T, Base>(), (Descriptor::modifiers & boost::describe::mod_public) != 0);
  }
}

template <class T, class Descriptor>
void AddMember(Members& members) {
  using Pointer = std::remove_const_t<decltype(Descriptor::pointer)>;
  constexpr bool IsPublic = (Descriptor::modifiers & boost::describe::mod_public) != 0;
  // The pointer's type tells methods from fields. A static member has an ordinary pointer, fits
  // neither branch and is left out.
  if constexpr (std::is_member_function_pointer_v<Pointer>) {
    MemberOf<Pointer>::template Add<Descriptor::pointer, T>(members, Descriptor::name, IsPublic);
  } else if constexpr (std::is_member_object_pointer_v<Pointer>) {
    using Member = MemberOf<Pointer>;
    members.AddField({Descriptor::name, &TypeOf<typename Member::Type>,
                      Member::template OffsetIn<T>(Descriptor::pointer), IsPublic, Member::Changed()});
  }
}

// The list pointer is null and serves only to deduce the descriptors. The comma fold runs left to
// right, so the order of description is kept.
template <class T, template <class...> class List, class... Descriptor>
void AddBases(Members& members, List<Descriptor...>*) {
  (AddBase<T, Descriptor>(members), ...);
}
template <class T, template <class...> class List, class... Descriptor>
void AddMembers(Members& members, List<Descriptor...>*) {
  (AddMember<T, Descriptor>(members), ...);
}

template <class T>
void FillRecord(Type& type) {
  using namespace boost::describe;
  Members members(type);
  if constexpr (has_describe_bases<T>::value) {
    AddBases<T>(members, static_cast<describe_bases<T, mod_any_access>*>(nullptr));
  }
  // Must follow the bases, since the table promises their members first. The filter does not ask
  // for inherited members, which AddBases has already brought in.
  AddMembers<T>(members, static_cast<describe_members<T, mod_any_access | mod_any_member>*>(nullptr));
  // The span points at the class's static array and copies nothing. Name lookup also reaches into
  // bases, so a class without a list of its own takes its base's, and one with its own hides it.
  if constexpr (requires { T::FormerNames; }) type.FormerNames = T::FormerNames;
}

template <class T>
void FillCommon(Type& type) {
  type.IsAbstract = std::is_abstract_v<T>;
  // A class opts out by naming a type MadeByOwner, even if it has a default constructor. New and
  // Delete are set together because Type::Create hands both to a shared_ptr.
  if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T> &&
                !requires { typename T::MadeByOwner; }) {
    type.New = []() -> void* { return new T(); };
    type.Delete = [](void* made) { delete static_cast<T*>(made); };
  }
  if constexpr (std::is_copy_assignable_v<T>) {
    type.Assign = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
  }
  // Class types get Equal only with a text form or as std::string; records, lists and maps go
  // without even if they have ==. A type with a text form must therefore have ==, or this does not
  // compile.
  if constexpr (!std::is_class_v<T> || HasTextForm<T> || std::same_as<T, std::string>) {
    type.Equal = [](const void* left, const void* right) {
      return *static_cast<const T*>(left) == *static_cast<const T*>(right);
    };
  }
  if constexpr (requires { typename T::ObjectRoot; }) {
    // `root` must have been an ObjectRoot* when it became void*; a pointer to the derived class
    // would be misread wherever the two addresses differ.
    type.Cast = [](void* root) -> void* { return dynamic_cast<T*>(static_cast<typename T::ObjectRoot*>(root)); };
  }
}

}  // namespace detail

// The order of the tests decides the kind. Bool is also integral and must come first; a type with
// its own JSON form wins over a text form, and both win over a plain record. A type that fits
// nothing stays Opaque.
template <class T>
struct Form {
  static void Fill(Type& type) {
    if constexpr (std::same_as<T, bool>) {
      type.Kind = Kind::Bool;
      detail::FillNumber<T>(type.Number);
    } else if constexpr (std::integral<T>) {
      type.Kind = Kind::Integer;
      detail::FillNumber<T>(type.Number);
    } else if constexpr (std::floating_point<T>) {
      type.Kind = Kind::Real;
      detail::FillNumber<T>(type.Number);
    } else if constexpr (std::is_enum_v<T>) {
      type.Kind = Kind::Enum;
      detail::FillNumber<T>(type.Number);
      if constexpr (boost::describe::has_describe_enumerators<T>::value) {
        boost::mp11::mp_for_each<boost::describe::describe_enumerators<T>>([&](auto item) {
          type.Enumerators.push_back({item.name, static_cast<std::int64_t>(item.value)});
        });
      }
    } else if constexpr (std::same_as<T, std::string>) {
      type.Kind = Kind::Text;
    } else if constexpr (std::same_as<T, boost::json::value>) {
      // Read and Write stay null here, which sets the plain JSON value apart from a type that
      // reads itself.
      type.Kind = Kind::Json;
    } else if constexpr (HasJsonForm<T>) {
      type.Kind = Kind::Json;
      type.Json.Read = [](void* value, const boost::json::value& json, const ReadReference* references) {
        // A type that offers both forms of ReadJson gets the one with references.
        if constexpr (ReadsReferences<T>) {
          static_cast<T*>(value)->ReadJson(json, references);
        } else {
          static_cast<T*>(value)->ReadJson(json);
        }
      };
      type.Json.Write = [](const void* value, boost::json::value& json) {
        static_cast<const T*>(value)->WriteJson(json);
      };
      // The kind stays Json, but a described type still lists its fields and methods.
      if constexpr (boost::describe::has_describe_members<T>::value && !std::is_union_v<T>) detail::FillRecord<T>(type);
    } else if constexpr (HasTextForm<T>) {
      type.Kind = Kind::Coded;
      type.Code.ToText = [](const void* value) -> std::string { return static_cast<const T*>(value)->ToText(); };
      type.Code.FromText = [](std::string_view text, void* value) {
        return T::FromText(text, *static_cast<T*>(value));
      };
      // FromNumber is optional; without it the pointer stays null and numbers are not accepted.
      if constexpr (requires(T & target) {
                      { T::FromNumber(0.0, target) } -> std::same_as<bool>;
                    }) {
        type.Code.FromNumber = [](double number, void* value) {
          return T::FromNumber(number, *static_cast<T*>(value));
        };
      }
      if constexpr (boost::describe::has_describe_members<T>::value && !std::is_union_v<T>) detail::FillRecord<T>(type);
    } else if constexpr (boost::describe::has_describe_members<T>::value && !std::is_union_v<T>) {
      type.Kind = Kind::Record;
      detail::FillRecord<T>(type);
    }
  }
};

template <class Element, class Allocator>
struct Form<std::vector<Element, Allocator>> {
  static void Fill(Type& type) {
    type.Kind = Kind::List;
    detail::FillList<std::vector<Element, Allocator>, Element>(type.List);
  }
};

template <class Element, class Less>
struct Form<std::set<Element, Less>> {
  static void Fill(Type& type) {
    type.Kind = Kind::List;
    detail::FillList<std::set<Element, Less>, Element>(type.List);
  }
};

template <class Key, class Mapped, class Less>
struct Form<std::map<Key, Mapped, Less>> {
  static void Fill(Type& type) {
    type.Kind = Kind::Map;
    detail::FillMap<std::map<Key, Mapped, Less>, Key, Mapped>(type.Map);
  }
};

template <class Key, class Mapped, class Hash>
struct Form<OrderedMap<Key, Mapped, Hash>> {
  static void Fill(Type& type) {
    type.Kind = Kind::Map;
    detail::FillMap<OrderedMap<Key, Mapped, Hash>, Key, Mapped>(type.Map);
  }
};

template <class Element>
struct Form<std::optional<Element>> {
  static void Fill(Type& type) {
    type.Kind = Kind::Optional;
    detail::FillOptional<std::optional<Element>, Element>(type.Optional);
  }
};

// A pointer to const is described by the plain type, so a new object can be filled before its
// holders see it as const. Assign copies the pointer, so both holders then share one object.
template <class Element>
struct Form<std::shared_ptr<Element>> {
  static void Fill(Type& type) {
    type.Kind = Kind::Optional;
    detail::FillOptional<std::shared_ptr<Element>, std::remove_const_t<Element>>(type.Optional);
  }
};

template <class Element>
struct Form<std::unique_ptr<Element>> {
  static void Fill(Type& type) {
    type.Kind = Kind::Optional;
    detail::FillOptional<std::unique_ptr<Element>, std::remove_const_t<Element>>(type.Optional);
  }
};

/// A wrapper that names a type `DescribedAs` begins with a value of it and counts as that value.
template <class T>
const Type& TypeOf() {
  // The wrapper gets no table of its own. Accessors cast its address straight to the DescribedAs
  // type, hence the rule that the value comes first.
  if constexpr (requires { typename T::DescribedAs; }) {
    return TypeOf<typename T::DescribedAs>();
  } else {
    // The static is set once, and later calls return the same object; Type's == compares addresses
    // and depends on that. Fillers store the address of TypeOf for nested types and do not call
    // it, because a type that contains itself would otherwise re-enter this initialisation, which
    // is undefined.
    static const Type& type = detail::MakeType(typeid(T), [](Type& made) {
      detail::FillCommon<T>(made);
      Form<T>::Fill(made);
    });
    return type;
  }
}

// What nearly every field list names is compiled once.
extern template const Type& TypeOf<bool>();
extern template const Type& TypeOf<int>();
extern template const Type& TypeOf<float>();
extern template const Type& TypeOf<std::string>();
extern template const Type& TypeOf<std::vector<int>>();
extern template const Type& TypeOf<std::vector<std::string>>();

}  // namespace reflect
