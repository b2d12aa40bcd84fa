#pragma once
#include "engine/animation/BoundClip.h"

namespace engine {

/// A clip in play on an object: pose and events follow its time. Without a clip only the time moves.
class ClipRun {
 public:
  ClipRun() = default;
  ClipRun(const Ref<AnimationClip>& clip, SceneObject& root);

  /// Moves on, also backwards; applies the pose, then calls the events on the way. They may end whoever holds this.
  void Move(float seconds, WrapMode wrap);
  void ApplyPose(WrapMode wrap) const;

  /// In seconds; runs on past the end and below 0.
  float Time = 0;

 private:
  void CallEvents(float from, float to, bool repeats) const;

  Ref<AnimationClip> _clip;
  Ref<SceneObject> _root;
  BoundClip _curves;
  bool _hasMoved = false;
};

}  // namespace engine
