#pragma once
#include "engine/graphics/Renderer.h"
#include "engine/world/ParticleSystem.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/RewardVO.h"
#include "world/turntable/ITurntableContainerPrefabUI.h"

class AnimationControllerBehaviour;
class AnimationEventVFXBehaviour;
class ContainerPartsBehaviour;
class PresentationContext;
class TurntableCameraBehaviour;
class TurntableRotorBehaviour;

/// What a container drives while it drops and opens.
struct TurntableControls {
  engine::Ref<ITurntableContainerPrefabUI> UI;
  engine::Ref<TurntableRotorBehaviour> Rotor;
  engine::Ref<TurntableCameraBehaviour> Camera;
};

/// A box that drops onto the turntable, in the look of its type.
class TurntableBoxBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<AnimationControllerBehaviour> DropAnimationController;
  std::vector<engine::Ref<AnimationEventVFXBehaviour>> ParticleControllers;
  /// Right, left, back, front, bottom, top.
  std::vector<engine::Ref<engine::MeshFilter>> BoxMeshFilters;

 protected:
  void Pack(TurntableControls controls, const RewardVO& reward);
  /// Gives the type's look; none when it has none, and the template's meshes stay.
  engine::Ref<ContainerPartsBehaviour> ReplaceMeshesByType(std::int32_t type);
  /// Takes rotor and camera from the player, and gives them back.
  void HoldStage();
  void ReleaseStage();
  /// Gives the seconds until it has landed.
  float Drop(float speed);

  TurntableControls _controls;
  std::vector<ArticleVO> _articles;

 private:
  void ReplaceMeshes(const ContainerPartsBehaviour& look);
  void StopLoopingParticleControllers();

  BOOST_DESCRIBE_CLASS(TurntableBoxBehaviour, (), (DropAnimationController, ParticleControllers, BoxMeshFilters), (),
                       ())
};
