#pragma once
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"

/// A component that wants to hear of its way in and out of the pool.
class IPoolable {
 public:
  virtual ~IPoolable() = default;
  virtual void OnRetrieveFromPool() = 0;
  virtual void OnReturnToPool() = 0;
};

/// Copies of templates that are used again: panels fill their lists with them. Parked ones wait below an inactive
/// object, which ends with its scene. An instance goes back with the template that it came from.
class ObjectPool {
 public:
  /// The one returned last, or a new copy; as last child, with scale 1.
  template <std::derived_from<engine::Component> T>
  static T& RetrieveInstanceFromPool(engine::Transform& parent, const engine::Ref<T>& prefab) {
    return static_cast<T&>(Retrieve(parent.Object(), *prefab, [](engine::SceneObject& copy) -> engine::Component& {
      return *copy.GetComponent<T>();
    }));
  }

  /// One that is gone is ignored.
  template <std::derived_from<engine::Component> T>
  static void ReturnInstanceToPool(const engine::Ref<T>& instance, const engine::Ref<T>& prefab) {
    if (instance) Return(*instance, *prefab);
  }
  template <class Instances, std::derived_from<engine::Component> T>
  static void ReturnInstancesToPool(const Instances& instances, const engine::Ref<T>& prefab) {
    for (const auto& instance : instances) ReturnInstanceToPool<T>(instance, prefab);
  }
  /// All active ones of this class on the parent and below it.
  template <std::derived_from<engine::Component> T>
  static void ReturnChildrenInstancesToPool(const engine::Transform& parent, const engine::Ref<T>& prefab) {
    ReturnInstancesToPool(parent.Object().GetComponentsInChildren<T>(), prefab);
  }
  /// With the inactive ones, for a list that may be hidden.
  template <std::derived_from<engine::Component> T>
  static void ReturnAllChildrenInstancesToPool(const engine::Transform& parent, const engine::Ref<T>& prefab) {
    ReturnInstancesToPool(parent.Object().GetComponentsInChildren<T>(true), prefab);
  }

 private:
  using FindInCopy = engine::Component& (*)(engine::SceneObject& copy);
  static engine::Component& Retrieve(engine::SceneObject& parent, engine::Component& prefab, FindInCopy find);
  static void Return(engine::Component& instance, const engine::Component& prefab);
};
