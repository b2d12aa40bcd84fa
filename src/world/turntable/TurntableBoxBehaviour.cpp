/*
 * Gives container classes the shared steps of a box's visit: pack, change the look, hold the
 * stage, drop, release the stage. Pack has to come first, because holding and releasing use the
 * stored rotor and camera unchecked.
 */
#include "world/turntable/TurntableBoxBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/ContainerPartsBehaviour.h"
#include "app/presentation/PresentationContext.h"
#include "engine/animation/ClipPlayer.h"
#include "model/definitions/ContainerTypeDefinition.h"
#include "world/animation/AnimationControllerBehaviour.h"
#include "world/animation/AnimationEventVFXBehaviour.h"
#include "world/turntable/TurntableCameraBehaviour.h"
#include "world/turntable/TurntableRotorBehaviour.h"

void TurntableBoxBehaviour::Pack(TurntableControls controls, const RewardVO& reward) {
  _controls = std::move(controls);
  // Packing again replaces the earlier articles. Reward items of other kinds are not kept.
  _articles.clear();
  for (const ItemVO& item : reward) {
    if (item.Id == ItemType::Article) _articles.push_back(item.ToArticle());
  }
}

// The result is also null when the prefab can't be loaded; the meshes change only after a
// successful load.
engine::Ref<ContainerPartsBehaviour> TurntableBoxBehaviour::ReplaceMeshesByType(std::int32_t type) {
  const auto definition = Context()->Definitions().Find<ContainerTypeDefinition>(type);
  if (!definition || definition->AssetName.empty()) return {};
  const auto look = AssetManager::LoadPrefab<ContainerPartsBehaviour>("Game/Containers/" + definition->AssetName);
  if (look) ReplaceMeshes(*look);
  return look;
}

void TurntableBoxBehaviour::ReplaceMeshes(const ContainerPartsBehaviour& look) {
  // The order must match BoxMeshFilters, as sides are paired by index. Fewer than six filters make
  // at() throw.
  const std::array meshes{look.Right, look.Left, look.Back, look.Front, look.Bottom, look.Top};
  for (std::size_t side = 0; side < meshes.size(); ++side) BoxMeshFilters.at(side)->Mesh = meshes[side];
}

void TurntableBoxBehaviour::HoldStage() {
  _controls.Rotor->DisableInput();
  _controls.Rotor->SetDefaultRotation();
  _controls.Camera->DisableInput();
}

void TurntableBoxBehaviour::StopLoopingParticleControllers() {
  for (const auto& particles : ParticleControllers) particles->StopLooping();
}

void TurntableBoxBehaviour::ReleaseStage() {
  StopLoopingParticleControllers();
  _controls.Rotor->EnableInput();
  _controls.Camera->EnableInput();
  _controls.Camera->ZoomIn();
}

float TurntableBoxBehaviour::Drop(float speed) {
  // The speed is set before playing so that the drop runs at it from its first moment.
  DropAnimationController->SetSpeedMultiplier(speed);
  DropAnimationController->Play();
  return DropAnimationController->LongestAnimationDelay();
}
