/*
 * Describes a rocket, its clip and effect, and the marker that launches them. Launching itself
 * stays private, while playing and stopping are described for reflection beside the fields.
 */
#pragma once
#include <vector>

#include "world/localmap/scenery/RegionQuestScenery.h"

namespace engine {
class AnimationClip;
class ParticleSystem;
class Sprite;
}  // namespace engine

/// Offers one launch when the quest has been claimed in full.
class RegionQuestButtonBehaviour : public RegionQuestScenery {
 public:
  engine::Ref<engine::SceneObject> Rocket;
  engine::Ref<engine::AnimationClip> LaunchAnimation;
  // Optional: playing and stopping pass over it when it is not set.
  engine::Ref<engine::ParticleSystem> ParticleSystem;
  std::vector<engine::Ref<engine::SceneObject>> ObjectsToHideAfterLaunch;
  // Without an anchor no launch marker is made.
  engine::Ref<engine::Transform> HudMarkerAnchor;
  engine::Ref<engine::Sprite> LaunchButtonSprite;

  void OnEnable() override;
  void PlayAnimation();
  void StopAnimation();

 private:
  void Launch();
  void HideObjects();

  // Not among the described members, so a newly created object starts unlaunched.
  bool _hasLaunched = false;

  BOOST_DESCRIBE_CLASS(RegionQuestButtonBehaviour, (RegionQuestScenery),
                       (Rocket, LaunchAnimation, ParticleSystem, ObjectsToHideAfterLaunch, HudMarkerAnchor,
                        LaunchButtonSprite, PlayAnimation, StopAnimation),
                       (), ())
};
