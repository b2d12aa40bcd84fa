#pragma once
#include <boost/describe.hpp>
#include <boost/mp11.hpp>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "reflect/FunctionRef.h"

namespace boost::json {
class value;
}

/// One run-time table per type, made from its field list (BOOST_DESCRIBE_STRUCT or BOOST_DESCRIBE_CLASS).
/// JSON, game-data rows, scenes, graphs and log masks are ordinary functions over this table.
namespace reflect {

enum class Kind {
  Bool,
  Integer,    ///< every whole number, through Number
  Real,       ///< float and double, through Number
  Enum,       ///< through Number; names only when the enumeration is described
  Text,       ///< std::string
  Coded,      ///< a value with a text form of its own (instants, durations, ids), through Code
  Record,     ///< a described struct or class
  List,       ///< vector, set, array
  Map,        ///< map by text, number or coded key
  Optional,   ///< std::optional, std::shared_ptr, std::unique_ptr: a value or none
  Reference,  ///< engine::Ref: points at something the scene owns
  Json,       ///< boost::json::value, taken as it stands, or a type that reads and writes itself
  Opaque,     ///< nothing is known but its name
};

struct Type;
using GetType = const Type& (*)();

/// Finds what a reference in a file names; throws when there is no such thing.
using ReadReference = FunctionRef<void(const boost::json::value& json, const Type& type, void* reference)>;

struct Field {
  std::string_view Name;
  GetType Type = nullptr;
  std::ptrdiff_t Offset = 0;  ///< in its record
  bool IsPublic = true;
  /// For a field whose owner hears of changes: who has written it while the record is in use calls this.
  void (*Changed)(void* field) = nullptr;

  void* Address(void* record) const { return static_cast<char*>(record) + Offset; }
  const void* AddressIn(const void* record) const { return static_cast<const char*>(record) + Offset; }
};

struct Method {
  std::string_view Name;
  std::vector<GetType> Parameters;
  GetType Result = nullptr;  ///< none for void
  void (*Function)(void* self, void* const* arguments, void* result) = nullptr;
  bool IsPublic = true;
  std::ptrdiff_t Offset = 0;  ///< of the base that brings it

  /// Arguments point at values of exactly the parameter types; result at one of the result type, or nowhere.
  void Call(void* self, void* const* arguments, void* result) const {
    Function(static_cast<char*>(self) + Offset, arguments, result);
  }
};

/// What older files call a field. A class lists them as `static constexpr reflect::FormerName FormerNames[]`.
struct FormerName {
  std::string_view Old;
  std::string_view Now;
};

struct Enumerator {
  std::string_view Name;
  std::int64_t Value = 0;
};

struct NumberForm {
  double (*GetReal)(const void* value) = nullptr;
  std::int64_t (*GetInteger)(const void* value) = nullptr;
  void (*SetReal)(void* value, double number) = nullptr;
  bool (*SetInteger)(void* value, std::int64_t number) = nullptr;  ///< false when it does not fit
  bool IsFloat = false;                                            ///< 32-bit real: shorter texts
  bool IsUnsigned64 = false;
};

struct CodeForm {
  std::string (*ToText)(const void* value) = nullptr;
  bool (*FromText)(std::string_view text, void* value) = nullptr;
  bool (*FromNumber)(double number, void* value) = nullptr;  ///< none when numbers are not accepted
};

struct ListForm {
  GetType Element = nullptr;
  std::size_t (*Size)(const void* list) = nullptr;
  void (*Clear)(void* list) = nullptr;
  void (*Reserve)(void* list, std::size_t size) = nullptr;  ///< none when the list cannot
  void (*Add)(void* list, FunctionRef<void(void* element)> fill) = nullptr;
  void (*Each)(const void* list, FunctionRef<void(const void* element)> visit) = nullptr;
};

struct MapForm {
  GetType Key = nullptr;
  GetType Mapped = nullptr;
  void (*Clear)(void* map) = nullptr;
  void (*Put)(void* map, FunctionRef<void(void* key)> fillKey, FunctionRef<void(void* mapped)> fill) = nullptr;
  void (*Each)(const void* map, FunctionRef<void(const void* key, const void* mapped)> visit) = nullptr;
};

struct OptionalForm {
  GetType Element = nullptr;
  const void* (*Get)(const void* holder) = nullptr;  ///< none when empty
  void* (*Emplace)(void* holder) = nullptr;
  void (*Reset)(void* holder) = nullptr;
};

struct ReferenceForm {
  const std::type_info* Target = nullptr;
  /// `object` is an engine::Lived*; false when it is no target of this reference.
  bool (*Set)(void* reference, void* object) = nullptr;
  void* (*Get)(const void* reference) = nullptr;
};

struct JsonForm {
  /// References are none outside scenes and assets.
  void (*Read)(void* value, const boost::json::value& json, const ReadReference* references) = nullptr;
  void (*Write)(const void* value, boost::json::value& json) = nullptr;
};

struct Type {
  std::string Name;  ///< as in C++: "TrainModel::OnTrainAdded"
  reflect::Kind Kind = Kind::Opaque;
  std::type_index Id = typeid(void);

  std::vector<GetType> Bases;
  std::vector<Field> Fields;    ///< those of the bases first
  std::vector<Method> Methods;  ///< likewise
  std::vector<Enumerator> Enumerators;
  std::span<const FormerName> FormerNames;

  NumberForm Number;
  CodeForm Code;
  ListForm List;
  MapForm Map;
  OptionalForm Optional;
  ReferenceForm Reference;
  JsonForm Json;

  void* (*New)() = nullptr;  ///< none when it needs arguments or an owner
  void (*Delete)(void* made) = nullptr;
  void (*Assign)(void* to, const void* from) = nullptr;          ///< none when the type cannot be copied
  bool (*Equal)(const void* left, const void* right) = nullptr;  ///< none without ==
  /// For a class of a family whose base names itself `ObjectRoot`: the object as this class, none when it is no such
  /// thing.
  void* (*Cast)(void* root) = nullptr;

  bool IsAbstract = false;
  bool CanCreate() const { return New != nullptr; }
  std::shared_ptr<void> Create() const { return {New(), Delete}; }

  /// The name without namespace and enclosing class.
  std::string_view ShortName() const;
  const Field* FindField(std::string_view name) const;
  const Method* FindMethod(std::string_view name) const;
  /// The enumerator's name, or none for a value without one.
  std::string_view NameOf(std::int64_t value) const;
  bool IsA(const Type& base) const;

  friend bool operator==(const Type& left, const Type& right) { return &left == &right; }
};

/// The name of a type as C++ writes it, without "struct", "class" and spaces.
std::string NameOf(const std::type_info& type);

template <class T>
const Type& TypeOf();

/// How a type is described. Specialise it for a kind of type that the lists below do not know (see engine/core/Ref.h).
template <class T>
struct Form;

/// A value of any described type.
class Value {
 public:
  Value() = default;
  Value(const Type& type, std::shared_ptr<void> data) : _type(&type), _data(std::move(data)) {}
  template <class T>
  static Value Of(T value) {
    return Value(TypeOf<T>(), std::make_shared<T>(std::move(value)));
  }

  explicit operator bool() const { return _data != nullptr; }
  const Type* GetType() const { return _type; }
  void* Data() const { return _data.get(); }
  template <class T>
  std::shared_ptr<T> Share() const {
    return std::shared_ptr<T>(_data, As<T>());
  }
  /// The value when it is exactly a T, else none.
  template <class T>
  T* As() const {
    return _type != nullptr && _type->Id == typeid(T) ? static_cast<T*>(_data.get()) : nullptr;
  }

 private:
  const Type* _type = nullptr;
  std::shared_ptr<void> _data;
};

/// Gives `value` as a value of `type`: the same one, or numbers, enumerations and texts turned into each other.
/// Empty when it has no such form.
Value Convert(const Value& value, const Type& type);

/// Calls a listed method by name with converted arguments; throws std::invalid_argument naming type, method and
/// argument.
Value Call(const Type& type, void* self, std::string_view method, std::span<const Value> arguments);

/// Types that content and servers may name. Each room lists its own in one function.
void Register(const Type& type);
template <class T>
void Register() {
  Register(TypeOf<T>());
}
/// The registered type of this full name, or of this short name when only one has it; or none.
const Type* FindType(std::string_view name);
/// The registered type of an object, none when nobody registered its class.
const Type* FindType(std::type_index id);
std::vector<const Type*> RegisteredTypes();

}  // namespace reflect

#include "reflect/TypeOf.h"
