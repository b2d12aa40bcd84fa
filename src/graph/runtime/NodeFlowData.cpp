/*
 * Stores the values of a flow as a list of pairs that is searched from the front. SetAttribute
 * keeps names unique, but the list constructor takes its pairs as they are: with duplicates, reads
 * find the first and RemoveAttribute drops them all.
 */
#include "graph/runtime/NodeFlowData.h"

#include <algorithm>

namespace Ostrel {

const Value* NodeFlowData::Find(std::string_view name) const {
  for (const Attribute& attribute : _attributes) {
    if (attribute.first == name) return &attribute.second;
  }
  return nullptr;
}

Value NodeFlowData::GetAttribute(std::string_view name) const {
  const Value* found = Find(name);
  if (found == nullptr) throw std::out_of_range("The flow has no attribute " + std::string(name));
  return *found;
}

const reflect::Type* NodeFlowData::GetAttributeType(std::string_view name) const {
  const Value* found = Find(name);
  return found == nullptr ? nullptr : found->GetType();
}

void NodeFlowData::SetAttribute(std::string_view name, Value value) {
  if (const Value* found = Find(name)) {
    // Find returns a const pointer into this object's own list, which may be changed here; the
    // attribute keeps its place in the order.
    const_cast<Value&>(*found) = std::move(value);
  } else {
    _attributes.emplace_back(name, std::move(value));
  }
}

void NodeFlowData::RemoveAttribute(std::string_view name) {
  std::erase_if(_attributes, [&](const Attribute& attribute) { return attribute.first == name; });
}

NodeFlowData NodeFlowDataFactory::Create(const engine::Ref<engine::Transform>& target) {
  return {{std::string(NodeFlowDataReservedAttributes::TARGET), target}};
}

}  // namespace Ostrel
