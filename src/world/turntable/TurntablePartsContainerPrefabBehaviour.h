#pragma once
#include "engine/graphics/Renderer.h"
#include "engine/world/ParticleSystem.h"
#include "model/values/RewardVO.h"
#include "world/turntable/TurntableBoxBehaviour.h"

/// Holds train parts: it drops and opens in one go.
class TurntablePartsContainerPrefabBehaviour : public TurntableBoxBehaviour {
 public:
  struct OnCollectContainerClickedEvent : IEvent {};
  static constexpr std::int32_t MegaBoxContainerTypeId = 12;

  /// A look that brings its own animation is shown here, in place of the box.
  engine::Ref<engine::Transform> VisualOverride;
  float MegaBoxScale = 1;
  std::vector<engine::Ref<engine::SceneObject>> TurnOffMeshesInCommonContainer;

  void Init(TurntableControls controls, const RewardVO& reward, std::int32_t type);
  void Play() { StartRoutine(DropAndOpen()); }
  // For the events of its animations.
  void SetLastFrame();
  void TurnOffMeshes();

 private:
  static constexpr float _dropAnimationSpeed = 1;

  engine::Routine DropAndOpen();

  BOOST_DESCRIBE_CLASS(TurntablePartsContainerPrefabBehaviour, (TurntableBoxBehaviour),
                       (VisualOverride, MegaBoxScale, TurnOffMeshesInCommonContainer, SetLastFrame, TurnOffMeshes), (),
                       ())
};
