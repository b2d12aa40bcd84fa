#pragma once
#include "engine/animation/ClipPlayer.h"
#include "engine/core/Delegate.h"

/// Plays one clip on any object and calls back at its end.
namespace SimpleAnimationExtensions {

/// A missing object and a missing or empty clip are warned about and count as played at once.
void Animate(const engine::Ref<engine::SceneObject>& object, const engine::Ref<engine::AnimationClip>& clip,
             engine::Delegate<> onComplete = {});
/// Puts the object into the clip's first pose, which it also takes whenever it plays its default clip.
void OverwriteDefaultAnimationValues(const engine::Ref<engine::SceneObject>& object,
                                     const engine::Ref<engine::AnimationClip>& clip);
/// The clip goes on, and nobody hears of its end.
void CancelAnimationCallback(engine::SceneObject& object);
void CancelAnimation(engine::SceneObject& object);
bool IsAnimating(const engine::Ref<engine::SceneObject>& object);

}  // namespace SimpleAnimationExtensions

/// The player that SimpleAnimationExtensions adds to an object.
class SimpleAnimationBehaviour : public engine::ClipPlayer {
 public:
  SimpleAnimationBehaviour() { PlayAutomatically = false; }

  void PlayAnimation(const engine::Ref<engine::AnimationClip>& clip, engine::Delegate<> onComplete);
  void OverwriteDefaultAnimationValues(const engine::Ref<engine::AnimationClip>& clip);
  bool IsAnimationPlaying() const { return _isPlaying; }
  void CancelAnimationCallback();
  void CancelAnimation();
  /// The event at the end of every prepared clip.
  void ActionCaller_Internal();

  /// A clip that was asked for while the object slept has not played.
  void Awake() override { ActionCaller_Internal(); }

 private:
  engine::Delegate<> _onComplete;
  bool _isPlaying = false;
  std::int32_t _lastDefaultValueWriteFrame = -1;

  BOOST_DESCRIBE_CLASS(SimpleAnimationBehaviour, (engine::ClipPlayer), (ActionCaller_Internal), (), ())
};
