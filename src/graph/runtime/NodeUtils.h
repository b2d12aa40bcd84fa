#pragma once
#include <string>

#include "graph/runtime/NodeBase.h"

namespace Ostrel {

/// What menus and labels say of node classes.
struct NodeUtils {
  static bool CanHaveMultipleInstances(const NodeType& type) { return !type.Attributes.SingleInstance; }
  static NodeCategoryType GetNodeCategory(const NodeType& type) { return type.Attributes.Category; }
  /// "Animation"
  static std::string CategoryToString(NodeCategoryType category);
  /// The label of the class, else its category.
  static std::string GetCategoryLabel(const NodeType& type);
  /// The class name without its namespace.
  static std::string GetNodeLabel(const NodeType& type);
};

}  // namespace Ostrel
