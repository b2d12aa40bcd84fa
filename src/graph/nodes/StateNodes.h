#pragma once
#include "graph/nodes/AnimationNodeBase.h"

namespace Ostrel {

/// Bits: what is kept of an object.
enum class TransformStorageOption : std::int32_t { NONE = 0, ACTIVE = 1, POSITION = 2 };
BOOST_DESCRIBE_ENUM(TransformStorageOption, NONE, ACTIVE, POSITION)

/// One object as it was.
struct TransformStorageData {
  TransformStorageData(const engine::Transform& transform, TransformStorageOption options);
  void Restore(engine::Transform& transform) const;

  TransformStorageOption storageOptionOptionFlag;
  bool active = false;
  engine::Vector3 position{0};  ///< in the world
};

/// Objects as they were, in the order in which they were kept.
struct TransformStorageMap {
  std::vector<std::pair<engine::Ref<engine::Transform>, TransformStorageData>> Entries;

  void Add(engine::Transform& transform, TransformStorageOption options);
  /// All below it, depth first.
  void AddChildren(const engine::Transform& parent, TransformStorageOption options);
  /// Objects that have ended since are passed over.
  void Restore() const;
};

/// A state that movements start from or lead to.
class TransformStorage {
 public:
  void Store(engine::Transform& transform, TransformStorageOption options, bool includeTransform);

 private:
  TransformStorageMap _storage;
  engine::Ref<engine::Transform> _rootTransform;
  TransformStorageOption _storageOptions = TransformStorageOption::NONE;
};
BOOST_DESCRIBE_STRUCT(TransformStorage, (), ())

enum class StorageType : std::int32_t { ATTRIBUTE = 0, VARIABLE = 1 };
BOOST_DESCRIBE_ENUM(StorageType, ATTRIBUTE, VARIABLE)

struct StoreStateNodeModel : RetargetNodeModelBase {
  StorageType storageType = StorageType::VARIABLE;
  std::string storageName;
  Parameter<bool> includeTarget = true;
  bool storeActive = false;
  bool storePosition = false;
};
BOOST_DESCRIBE_STRUCT(StoreStateNodeModel, (RetargetNodeModelBase),
                      (storageType, storageName, includeTarget, storeActive, storePosition))

/// Keeps how an object and all below it are, under a name.
class StoreStateNode : public Node<StoreStateNodeModel, RetargetNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::OTHER, .InputCount = 1, .OutputCount = 1, .Experimental = true};
  TransformStorageOption GetStorageFlag() const;

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct RestoreStateNodeModel : RetargetNodeModelBase {
  StorageType storageType = StorageType::VARIABLE;
  std::string storageName;
};
BOOST_DESCRIBE_STRUCT(RestoreStateNodeModel, (RetargetNodeModelBase), (storageType, storageName))

/// Puts all of them back.
class RestoreStateNode : public Node<RestoreStateNodeModel, RetargetNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::OTHER, .InputCount = 1, .OutputCount = 1, .Experimental = true};

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

struct AnimateToStateNodeModel : AnimationNodeModelBase {
  bool useFrom = false;
  Parameter<std::shared_ptr<TransformStorage>> fromState;
  Parameter<std::shared_ptr<TransformStorage>> toState;

  static TransformStorage Fetch() { return {}; }
};
BOOST_DESCRIBE_STRUCT(AnimateToStateNodeModel, (AnimationNodeModelBase), (useFrom, fromState, toState))

/// Passes the flow on: it moves nothing.
class AnimateToStateNode : public Node<AnimateToStateNodeModel, AnimationNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::ANIMATION, .InputCount = 1, .OutputCount = 1};

 protected:
  OstrelTween::Pointer AnimateOnTarget(const engine::Ref<engine::Transform>&, NodeFlowData&) override {
    return nullptr;
  }
};

}  // namespace Ostrel
