#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

namespace engine {
class Animator;
}

/// A place in a region where a whistle's buoy can float. It is enabled while it holds one.
class WhistleSpawnerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// Each with an animator whose trigger "DiveOut" leads to the state "Buoy_Destroy".
  std::vector<engine::Ref<engine::SceneObject>> Prefabs;
  std::int32_t RegionId = 0;

  void Start() override;
  void OnDisable() override;

  void InstantiateWhistlePrefab();
  void SpawnWhistle() { InstantiateWhistlePrefab(); }
  /// The buoy dives; then the place is free.
  void WhistleAnimation();
  void DestroyWhistle() { SetEnabled(false); }

 private:
  engine::Routine DestroyAfterDive(engine::Ref<engine::Animator> animator);

  engine::Ref<engine::SceneObject> _currentWhistleInstance;

  BOOST_DESCRIBE_CLASS(WhistleSpawnerBehaviour, (), (Prefabs, RegionId, SpawnWhistle), (), ())
};
