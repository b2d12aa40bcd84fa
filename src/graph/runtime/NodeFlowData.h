#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/scene/Transform.h"
#include "graph/runtime/Value.h"

namespace Ostrel {

/// Named values, as parameters and expressions read them.
class IAttributeDataCollection {
 public:
  virtual ~IAttributeDataCollection() = default;
  virtual bool HasAttribute(std::string_view name) const = 0;
  /// The name must be there.
  virtual Value GetAttribute(std::string_view name) const = 0;
};

/// Attribute names that the engine itself uses.
struct NodeFlowDataReservedAttributes {
  static constexpr std::string_view TARGET = "target";  ///< the transform that the flow acts on
  static constexpr std::string_view CONTROLLER = "controller";
  static constexpr std::string_view EVENT = "event";  ///< the name of the event that started the flow
};

/// What travels along the connections of a graph: a few named values. Every node works on a copy of its own; objects
/// and records in it are shared.
class NodeFlowData : public IAttributeDataCollection {
 public:
  using Attribute = std::pair<std::string, Value>;

  NodeFlowData() = default;
  /// `NodeFlowData{{"delay", 0.2f}, {"item", transform}}`
  NodeFlowData(std::initializer_list<Attribute> attributes) : _attributes(attributes) {}

  /// The input port through which the flow reached the node that holds this copy.
  int inputIndex = 0;

  bool HasAttribute(std::string_view name) const override { return Find(name) != nullptr; }
  Value GetAttribute(std::string_view name) const override;
  /// Throws when the name is missing or its value is no T.
  template <class T>
  T GetAttribute(std::string_view name) const {
    return Expect<T>(GetAttribute(name), name);
  }
  /// None when the name is missing or holds nothing.
  const reflect::Type* GetAttributeType(std::string_view name) const;
  void SetAttribute(std::string_view name, Value value);
  void RemoveAttribute(std::string_view name);

  /// In the order in which they were added.
  auto begin() const { return _attributes.begin(); }
  auto end() const { return _attributes.end(); }

 private:
  const Value* Find(std::string_view name) const;

  std::vector<Attribute> _attributes;  // a handful: a search is faster than a table, and so is the copy
};

struct NodeFlowDataFactory {
  static NodeFlowData Create() { return {}; }
  static NodeFlowData Create(const engine::Ref<engine::Transform>& target);
  static NodeFlowData Create(std::initializer_list<NodeFlowData::Attribute> attributes) { return attributes; }
};

}  // namespace Ostrel
