#pragma once
#include <array>
#include <cstdint>
#include <string_view>

namespace Ostrel {

/// How menus group the nodes.
enum class NodeCategoryType : std::int32_t {
  CREATION = 0,
  EVENT = 1,
  ANIMATION = 2,
  MODIFIER = 3,
  LOGIC = 4,
  OTHER = 5,
  GRAPH = 6,
  HIDDEN = 7,
  OBSOLETE = 8
};
BOOST_DESCRIBE_ENUM(NodeCategoryType, CREATION, EVENT, ANIMATION, MODIFIER, LOGIC, OTHER, GRAPH, HIDDEN, OBSOLETE)

/// What every node of a class shares. A class states it as `static constexpr NodeAttributes Attributes`; one that does
/// not has those of its base.
struct NodeAttributes {
  NodeCategoryType Category = NodeCategoryType::OTHER;
  std::string_view Label = {};  ///< of the menu group; empty for the category's own name
  int InputCount = 0;
  int OutputCount = 0;
  /// Names of the output ports, which connections may use in place of their numbers.
  std::array<std::string_view, 2> OutputLabels = {};
  bool SingleInstance = false;  ///< at most one in a graph
  bool Experimental = false;
  bool Obsolete = false;
};

/// For a class that differs from its base in this alone.
constexpr NodeAttributes AsExperimental(NodeAttributes attributes) {
  attributes.Experimental = true;
  return attributes;
}
constexpr NodeAttributes AsObsolete(NodeAttributes attributes) {
  attributes.Obsolete = true;
  return attributes;
}

}  // namespace Ostrel
