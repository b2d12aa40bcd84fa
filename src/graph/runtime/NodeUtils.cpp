/*
 * Makes the texts that stand for node classes and their categories.
 */
#include "graph/runtime/NodeUtils.h"

#include "graph/utils/StringExtensions.h"
#include "graph/variables/ReflectionUtils.h"

namespace Ostrel {

std::string NodeUtils::CategoryToString(NodeCategoryType category) {
  std::string name(reflect::TypeOf<NodeCategoryType>().NameOf(static_cast<std::int64_t>(category)));
  // Shifts each character after the first by 32, so "ANIMATION" becomes "Animation". This holds
  // only for names made of capitals; an underscore would become another character.
  for (std::size_t i = 1; i < name.size(); ++i) name[i] = static_cast<char>(name[i] + ('a' - 'A'));
  return name;
}

std::string NodeUtils::GetCategoryLabel(const NodeType& type) {
  const std::string_view label = type.Attributes.Label;
  return StringExtensions::IsBlank(label) ? CategoryToString(type.Attributes.Category) : std::string(label);
}

std::string NodeUtils::GetNodeLabel(const NodeType& type) {
  return std::string(ReflectionUtils::GetTypeNameWithoutAssembly(type.Name));
}

}  // namespace Ostrel
