#pragma once
#include <string_view>
#include <vector>

#include "reflect/Type.h"

namespace Ostrel {

/// Questions to the program's type registry.
struct ReflectionUtils {
  /// By full name, or by short name when only one has it; none when no such type is registered.
  static const reflect::Type* GetTypeByName(std::string_view name) { return reflect::FindType(name); }
  /// All registered types, by namespace and then by name; those without a namespace come first.
  static std::vector<const reflect::Type*> GetAllTypes();
  /// The classes that can be made and count as this type.
  static std::vector<const reflect::Type*> GetAllTypes(const reflect::Type& type);
  /// Every type that has the interface among its bases, abstract ones included.
  static std::vector<const reflect::Type*> GetAllTypesImplementingInterface(const reflect::Type& interface);
  /// What follows the last "." or "::" of a name.
  static std::string_view GetTypeNameWithoutAssembly(std::string_view name);
};

}  // namespace Ostrel
