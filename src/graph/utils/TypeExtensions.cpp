/*
 * Gives types readable names and recognises properties among a type's listed methods. Both
 * accessor tests step from a method's name to its partner's by adding or dropping "Set", and
 * ArePair then compares the two signatures. A method that a base also has is left out first,
 * unless inheritance is asked for.
 */
#include "graph/utils/TypeExtensions.h"

#include <algorithm>
#include <utility>

#include "graph/variables/ReflectionUtils.h"

namespace Ostrel {
namespace {

// Compares names alone, so a base method of the same name with other parameters counts too.
bool ComesFromBase(const reflect::Type& type, const reflect::Method& method) {
  return std::any_of(type.Bases.begin(), type.Bases.end(),
                     [&](reflect::GetType base) { return base().FindMethod(method.Name) != nullptr; });
}

/// Whether these two read and write one value.
bool ArePair(const reflect::Method* getter, const reflect::Method* setter) {
  // A failed FindMethod arrives here as null and simply means that there is no pair.
  return getter != nullptr && setter != nullptr && getter->Parameters.empty() && getter->Result != nullptr &&
         setter->Parameters.size() == 1 && getter->Result() == setter->Parameters[0]();
}

}  // namespace

std::string TypeExtensions::GetReadableTypeName(const reflect::Type& type) {
  const auto generic = [&](std::initializer_list<const reflect::Type*> parts) {
    std::string name(type.ShortName());
    // Without a "<" find gives npos, and min then keeps the whole name.
    name.resize(std::min(name.size(), name.find('<')));
    // The first part gets "<" and each later one ",": a map of int to int ends as "map<int,int>".
    for (char before = '<'; const reflect::Type* part : parts) {
      name += std::exchange(before, ',') + GetReadableTypeName(*part);
    }
    return name + ">";
  };
  if (type.Kind == reflect::Kind::List) return generic({&type.List.Element()});
  if (type.Kind == reflect::Kind::Map) return generic({&type.Map.Key(), &type.Map.Mapped()});
  if (type.Kind == reflect::Kind::Optional) return generic({&type.Optional.Element()});
  return std::string(ReflectionUtils::GetTypeNameWithoutAssembly(NameOf(type)));
}

bool MethodInfoExtensions::IsSetAccessor(const reflect::Type& type, const reflect::Method& method,
                                         bool includeInheritance) {
  if (!method.Name.starts_with("Set") || (!includeInheritance && ComesFromBase(type, method))) return false;
  // "SetSize" looks for "Size".
  return ArePair(type.FindMethod(method.Name.substr(3)), &method);
}

bool MethodInfoExtensions::IsGetAccessor(const reflect::Type& type, const reflect::Method& method,
                                         bool includeInheritance) {
  if (!includeInheritance && ComesFromBase(type, method)) return false;
  return ArePair(&method, type.FindMethod("Set" + std::string(method.Name)));
}

}  // namespace Ostrel
