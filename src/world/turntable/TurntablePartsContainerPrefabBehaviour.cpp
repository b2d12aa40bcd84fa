/*
 * Runs the box of train parts, which opens by itself on landing. Init packs the reward, picks the
 * look and the size and shows the box; Play then starts DropAndOpen, which holds the stage during
 * the fall, shows the articles and gives the input back. There is no flag to wait for, so the
 * length of the drop animation alone sets the pace.
 */
#include "world/turntable/TurntablePartsContainerPrefabBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/presentation/ContainerPartsBehaviour.h"
#include "app/presentation/PresentationContext.h"
#include "engine/animation/ClipPlayer.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainModel.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "world/animation/AnimationControllerBehaviour.h"
#include "world/turntable/ITurntableContainerPrefabUI.h"
#include "world/turntable/TurntableCameraBehaviour.h"

void TurntablePartsContainerPrefabBehaviour::Init(TurntableControls controls, const RewardVO& reward,
                                                  std::int32_t type) {
  Pack(std::move(controls), reward);
  if (const auto look = ReplaceMeshesByType(type); look && look->GetComponent<engine::ClipPlayer>()) {
    engine::Instantiate(look, &VisualOverride->Object()).GetTransform().SetLocalScale(engine::Vector3(1));
    // Leaves VisualOverride as the one active child, which also switches it on if the prefab had
    // it off.
    for (engine::SceneObject* child : Object().Children()) child->SetActive(child == &VisualOverride->Object());
  }
  GetTransform().SetLocalScale(engine::Vector3(type == MegaBoxContainerTypeId ? MegaBoxScale : 1));
  Object().SetActive(true);
  _controls.UI->HideCloseButton();
}

// Touches only the speed multiplier of the drop animation.
void TurntablePartsContainerPrefabBehaviour::SetLastFrame() { DropAnimationController->SetSpeedMultiplier(1); }

void TurntablePartsContainerPrefabBehaviour::TurnOffMeshes() {
  for (const auto& object : TurnOffMeshesInCommonContainer) object->SetActive(false);
}

engine::Routine TurntablePartsContainerPrefabBehaviour::DropAndOpen() {
  const engine::Ref<ITurntableContainerPrefabUI> ui = _controls.UI;
  HoldStage();
  ui->HideLoadingPanel();
  // The single wait of the routine: all that follows happens in the same frame.
  co_await engine::Seconds(Drop(_dropAnimationSpeed));

  Context()->SoundManager->PlayAudioClip(GenericAudioClip::container_open);
  ui->HideRoulettePanel();
  ui->HideCloseButton();
  ui->ShowArticles(_articles, true);
  TriggerEvent(OnCollectContainerClickedEvent{});
  ui->OnContainerOpened();
  ReleaseStage();
  _controls.Camera->SetMaxZoom(0);
}
