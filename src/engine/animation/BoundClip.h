#pragma once
#include <functional>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// A clip whose curves have found their fields below an object. What is not there is logged and left out; what ends
/// later is passed over.
class BoundClip {
 public:
  BoundClip() = default;
  BoundClip(const Ref<AnimationClip>& clip, SceneObject& root);
  /// Puts the pose of this time on the object.
  void Apply(float time) const;

  struct BoundField {
    Ref<Lived> Owner;
    std::function<void(float value)> Write;  ///< only while the owner lives
  };

 private:
  Ref<AnimationClip> _clip;
  std::vector<BoundField> _fields;  ///< one for each curve
};

/// Puts the pose of this time on the object, once.
void Sample(const Ref<AnimationClip>& clip, SceneObject& root, float time);

}  // namespace engine
