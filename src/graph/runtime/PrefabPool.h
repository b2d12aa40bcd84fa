#pragma once
#include <vector>

#include "engine/scene/Transform.h"

namespace Ostrel {

/// Instances of one template that are used again and again. One that ends with its parent while it lies here is
/// forgotten.
class PrefabPool {
 public:
  explicit PrefabPool(engine::Ref<engine::Transform> prefab) : _prefab(std::move(prefab)) {}

  /// The instance that came back last, else a new one at the root of the scene; active. `otherPrefab` takes over when
  /// the template of the pool has gone.
  engine::Ref<engine::Transform> Get(const engine::Ref<engine::Transform>& otherPrefab = {});
  /// Switches it off and keeps it where it stands in the tree. One that lies here already stays as it is.
  void Return(const engine::Ref<engine::Transform>& instance);
  /// Destroys all that lie here, at once.
  void Clean();

 private:
  std::vector<engine::Ref<engine::Transform>> _pool;
  engine::Ref<engine::Transform> _prefab;
};

/// A template that the configuration lists for a pool.
struct PrefabInfo {
  std::string name;
  bool enablePooling = false;
  int count = 0;
  bool prewarm = false;

  static PrefabInfo GetDefault() { return {.name = "default", .count = 1}; }
};
BOOST_DESCRIBE_STRUCT(PrefabInfo, (), (name, enablePooling, count, prewarm))

}  // namespace Ostrel
