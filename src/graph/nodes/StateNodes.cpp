/*
 * Records the active state and world position of objects and puts them back later. StoreStateNode
 * walks the target's tree into a TransformStorageMap and keeps it by shared pointer under a name,
 * in the flow's attributes or the graph's variables. RestoreStateNode looks up the same name in
 * the same kind of place and replays the entries. Both nodes therefore need matching storageType
 * and storageName, and the store has to run first.
 */
#include "graph/nodes/StateNodes.h"

#include "graph/runtime/OstrelGraph.h"
#include "graph/variables/ConversionUtils.h"

namespace Ostrel {

using Target = engine::Ref<engine::Transform>;
using Storage = std::shared_ptr<TransformStorageMap>;

// Only the chosen aspects are read; the others keep their defaults, and the stored flags tell
// Restore to leave those alone.
TransformStorageData::TransformStorageData(const engine::Transform& transform, TransformStorageOption options)
    : storageOptionOptionFlag(options) {
  if (FlagsUtils::IsSet(options, TransformStorageOption::ACTIVE)) active = transform.Object().IsActiveSelf();
  if (FlagsUtils::IsSet(options, TransformStorageOption::POSITION)) position = transform.Position();
}

void TransformStorageData::Restore(engine::Transform& transform) const {
  // Without this test, an object stored for its position only would be switched off by the default
  // false.
  if (FlagsUtils::IsSet(storageOptionOptionFlag, TransformStorageOption::ACTIVE)) transform.Object().SetActive(active);
  if (FlagsUtils::IsSet(storageOptionOptionFlag, TransformStorageOption::POSITION)) transform.SetPosition(position);
}

void TransformStorageMap::Add(engine::Transform& transform, TransformStorageOption options) {
  Entries.emplace_back(&transform, TransformStorageData(transform, options));
}

// Each child is added before its own children: for a parent with B, which holds C, and then D, the
// order is B, C, D. The parent itself is not included.
void TransformStorageMap::AddChildren(const engine::Transform& parent, TransformStorageOption options) {
  for (const engine::SceneObject* child : parent.Object().Children()) {
    Add(child->GetTransform(), options);
    AddChildren(child->GetTransform(), options);
  }
}

// Runs parents first, as they were added. Positions are in the world, so a parent moved after its
// child would carry the child away from its restored place.
void TransformStorageMap::Restore() const {
  for (const auto& [transform, data] : Entries) {
    if (transform) data.Restore(*transform);
  }
}

void TransformStorage::Store(engine::Transform& transform, TransformStorageOption options, bool includeTransform) {
  // Starts afresh, so a second call replaces the earlier state rather than adding to it.
  _storage = {};
  _rootTransform = &transform;
  _storageOptions = options;
  if (includeTransform) _storage.Add(transform, options);
  _storage.AddChildren(transform, options);
}

// Combines the two settings as bits: both on give 1 | 2 = 3. With both off the objects are still
// recorded, but restoring them changes nothing.
TransformStorageOption StoreStateNode::GetStorageFlag() const {
  TransformStorageOption flags = TransformStorageOption::NONE;
  if (Model().storeActive) FlagsUtils::Set(flags, TransformStorageOption::ACTIVE);
  if (Model().storePosition) FlagsUtils::Set(flags, TransformStorageOption::POSITION);
  return flags;
}

void StoreStateNode::ExecuteOnTarget(const Target& target, NodeFlowData& flowData) {
  StoreStateNodeModel& model = Model();
  // A new map for each run, so a holder of an earlier one keeps its state unchanged.
  const auto storage = std::make_shared<TransformStorageMap>();
  if (GetParameterValue(model.includeTarget, flowData)) storage->Add(*target, GetStorageFlag());
  storage->AddChildren(*target, GetStorageFlag());
  if (model.storageType == StorageType::ATTRIBUTE) {
    flowData.SetAttribute(model.storageName, storage);
    return ExecuteEnd(flowData);
  }
  OstrelVariables& variables = Graph().variables();
  const Variable* known = variables.GetVariable(model.storageName);
  // A variable of another type is left as it is, and the flow stops with an error.
  if (known != nullptr && known->GetVariableType() != TypeOfValue<Storage>()) {
    return SetError("Cannot store data to existing variable of incompatible type " + NameOf(known->GetVariableType()));
  }
  variables.SetVariable(model.storageName, storage);
  ExecuteEnd(flowData);
}

// The target is unused: what gets restored is the set of objects recorded in the storage.
void RestoreStateNode::ExecuteOnTarget(const Target&, NodeFlowData& flowData) {
  const RestoreStateNodeModel& model = Model();
  const bool isVariable = model.storageType == StorageType::VARIABLE;
  Value stored;
  if (isVariable) {
    const Variable* variable = Graph().variables().GetVariable(model.storageName);
    if (variable != nullptr) stored = variable->GetValue();
  } else if (flowData.HasAttribute(model.storageName)) {
    stored = flowData.GetAttribute(model.storageName);
  }
  // A missing name, an empty value and a value of another type all become null here, and so give
  // the same "not found" error.
  const Storage storage = stored.As<Storage>().value_or(nullptr);
  if (storage == nullptr) {
    return SetError((isVariable ? "Storage variable " : "Storage attribute ") + model.storageName + " not found.");
  }
  // The storage is only read, so the same state can be restored again.
  storage->Restore();
  ExecuteEnd(flowData);
}

}  // namespace Ostrel
