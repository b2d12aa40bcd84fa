/*
 * Answers questions about types by filtering or sorting a list of all registered ones, and
 * shortens type names. The list is a local copy, so the registry keeps its own order.
 */
#include "graph/variables/ReflectionUtils.h"

#include <algorithm>

#include "reflect/Catalogue.h"

namespace Ostrel {
namespace {

using reflect::Type;

template <class Wanted>
std::vector<const Type*> Select(const Wanted& isWanted) {
  std::vector<const Type*> types = reflect::RegisteredTypes();
  std::erase_if(types, [&](const Type* type) { return !isWanted(*type); });
  return types;
}

}  // namespace

std::vector<const Type*> ReflectionUtils::GetAllTypes() {
  std::vector<const Type*> types = reflect::RegisteredTypes();
  const auto key = [](const Type* type) {
    const std::string_view name = type->ShortName();
    // Splits "Ostrel::Variable" into "Ostrel::" and "Variable", so types group by namespace before
    // their names count. Without a namespace the first part is empty and sorts to the front.
    return std::pair(std::string_view(type->Name).substr(0, type->Name.size() - name.size()), name);
  };
  std::sort(types.begin(), types.end(), [&](const Type* left, const Type* right) { return key(left) < key(right); });
  return types;
}

std::vector<const Type*> ReflectionUtils::GetAllTypes(const Type& wanted) {
  return Select([&](const Type& type) { return type.IsA(wanted) && !type.IsAbstract; });
}

std::vector<const Type*> ReflectionUtils::GetAllTypesImplementingInterface(const Type& interface) {
  // IsA holds for the interface itself too, hence the second test.
  return Select([&](const Type& type) { return type.IsA(interface) && type != interface; });
}

std::string_view ReflectionUtils::GetTypeNameWithoutAssembly(std::string_view name) {
  // Without a "." rfind gives npos, and adding 1 wraps it to 0: the whole name goes on.
  return reflect::ShortNameOf(name.substr(name.rfind('.') + 1));
}

}  // namespace Ostrel
