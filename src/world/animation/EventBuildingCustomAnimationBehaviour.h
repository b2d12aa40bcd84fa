#pragma once
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

namespace engine {
class AnimationClip;
class AudioSource;
class ParticleSystem;
class Sprite;
class TimelinePlayer;
}  // namespace engine

/// The launch of an event's building: a clip or a timeline, with particles and sound. Every part may be missing.
class EventBuildingCustomAnimationBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::TimelinePlayer> PlayableDirector;
  engine::Ref<engine::SceneObject> AnimatedObject;
  engine::Ref<engine::AnimationClip> LaunchAnimation;
  /// Only with a clip.
  std::vector<engine::Ref<engine::SceneObject>> ObjectsToHideOnAnimationFinished;
  engine::Ref<engine::ParticleSystem> ParticleSystem;
  engine::Ref<engine::AudioSource> AudioSource;
  engine::Ref<engine::Transform> HudMarkerAnchor;
  engine::Ref<engine::Sprite> LaunchButtonSprite;

  /// Shows the button that launches it.
  void PrepareAnimation();
  void OnLaunch();
  void PlayAnimation();
  void StopAnimation();
  void DisableObjects();
  bool HasLaunched() const { return _hasLaunched; }

 private:
  bool _hasLaunched = false;

  BOOST_DESCRIBE_CLASS(EventBuildingCustomAnimationBehaviour, (),
                       (PlayableDirector, AnimatedObject, LaunchAnimation, ObjectsToHideOnAnimationFinished,
                        ParticleSystem, AudioSource, HudMarkerAnchor, LaunchButtonSprite, PlayAnimation, StopAnimation),
                       (), ())
};

/// A marker with a picture and nothing else, which the player taps to launch something.
void CreateLaunchButton(PresentationContext& context, engine::Transform& anchor,
                        const engine::Ref<engine::Sprite>& sprite, engine::Delegate<> launch);
