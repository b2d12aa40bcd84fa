/*
 * Puts the work that both kinds of box share next to the two boxes that use it. Pack stores the
 * controls and picks the articles out of the reward, ReplaceMeshesByType gives the box its look,
 * and HoldStage and ReleaseStage enclose the time in which the player cannot turn or zoom. Each
 * box has an Init that prepares it and a DropAndOpen routine that plays it. The train box waits
 * for a tap between drop and opening, while the parts box goes straight through. Both need Init
 * first, since the routines work on _controls and _articles.
 */
#include "world/turntable/TurntableContainers.h"

#include "app/managers/AssetManager.h"
#include "app/managers/SoundManager.h"
#include "app/presentation/ContainerPartsBehaviour.h"
#include "app/presentation/PresentationContext.h"
#include "engine/animation/ClipPlayer.h"
#include "model/definitions/ContainerTypeDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/trains/TrainModel.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "world/animation/AnimationControllerBehaviour.h"
#include "world/animation/AnimationEventVFXBehaviour.h"
#include "world/turntable/TurntableCameraBehaviour.h"
#include "world/turntable/TurntableRotorBehaviour.h"

void LoopVehicleAnimation(const engine::SceneObject& vehicle) {
  const auto player = vehicle.GetComponent<engine::ClipPlayer>();
  if (!player) return;
  player->Wrap = engine::WrapMode::Loop;
  player->Play();
}

void TurntableContainerParticleSelectorBehaviour::SwitchParticlesByRarity(Rarity containerRarity) {
  if (GetComponent<engine::ParticleSystem>()) Object().SetActive(containerRarity >= MinimalRequiredRarity);
}

// Has to run before anything that uses _controls. The articles are cleared first, so packing a box
// again does not add to the earlier reward.
void TurntableBoxBehaviour::Pack(TurntableControls controls, const RewardVO& reward) {
  _controls = std::move(controls);
  _articles.clear();
  for (const ItemVO& item : reward) {
    // Only articles are kept for showing; other items of the reward are passed over here.
    if (item.Id == ItemType::Article) _articles.push_back(item.ToArticle());
  }
}

// Returns the look it used, or none when the type is unknown, names no asset or the asset cannot
// be loaded. In those cases the box keeps the meshes it has, so the result must be tested before
// use.
engine::Ref<ContainerPartsBehaviour> TurntableBoxBehaviour::ReplaceMeshesByType(std::int32_t type) {
  const auto definition = Context()->Definitions().Find<ContainerTypeDefinition>(type);
  if (!definition || definition->AssetName.empty()) return {};
  const auto look = AssetManager::LoadPrefab<ContainerPartsBehaviour>("Game/Containers/" + definition->AssetName);
  if (!look) return {};
  // The order is a contract with BoxMeshFilters: entry 0 is the right side, 1 the left, and so on
  // up to 5 for the top. The prefab needs six filters in this same order, or sides would swap
  // their meshes.
  const std::array meshes{look->Right, look->Left, look->Back, look->Front, look->Bottom, look->Top};
  for (std::size_t side = 0; side < meshes.size(); ++side) BoxMeshFilters.at(side)->Mesh = meshes[side];
  return look;
}

// Every routine that calls this must get to ReleaseStage, which gives the input back. If a box is
// removed halfway, ShowVehicle enables the input again for the next vehicle.
void TurntableBoxBehaviour::HoldStage() {
  _controls.Rotor->DisableInput();
  _controls.Rotor->SetDefaultRotation();
  _controls.Camera->DisableInput();
}

void TurntableBoxBehaviour::ReleaseStage() {
  for (const auto& particles : ParticleControllers) particles->StopLooping();
  _controls.Rotor->EnableInput();
  _controls.Camera->EnableInput();
  _controls.Camera->ZoomIn();
}

// Returns the seconds the caller has to wait for the landing. The speed is set before the
// animation starts and before its delay is read.
float TurntableBoxBehaviour::Drop(float speed) {
  DropAnimationController->SetSpeedMultiplier(speed);
  DropAnimationController->Play();
  return DropAnimationController->LongestAnimationDelay();
}

void TurntableContainerPrefabBehaviour::Init(TurntableControls controls, std::int32_t trainId, std::int32_t type,
                                             engine::Ref<engine::SceneObject> locomotive, const RewardVO& reward) {
  Pack(std::move(controls), reward);
  _locomotive = std::move(locomotive);
  // Decides whether a tap is needed at all: when the flag starts as true, the waiting loop is
  // passed without a frame's delay.
  _containerOpened = _controls.UI->IsAutoOpen();
  if (_locomotive) _locomotive->SetActive(false);
  ContainerCollider->Object().SetActive(false);

  const auto open = engine::Bind<&TurntableContainerPrefabBehaviour::OnContainerClick>(this);
  ContainerCollider->OnClick.Add(open);
  _controls.UI->SetFullscreenTapToOpenOnClickListener(open);

  ReplaceMeshesByType(type);
  Object().SetActive(true);
  SwitchParticleSystems(Context()->GetModel<ITrainModel>()->GetById(trainId)->Definition->Rarity);
  _controls.UI->HideCloseButton();
  _controls.UI->GetTrainInfoPanel()->Init(trainId, true, false);
}

auto TurntableContainerPrefabBehaviour::ReplacementsFor(Rarity rarity) const -> const ParticleReplacements& {
  switch (rarity) {
    case Rarity::Rare: return RareParticleReplacements;
    case Rarity::Epic: return EpicParticleReplacements;
    case Rarity::Legendary: return LegendaryParticleReplacements;
    default: return CommonParticleReplacements;
  }
}

void TurntableContainerPrefabBehaviour::SwitchParticleSystems(Rarity rarity) {
  for (const ParticleReplacement& entry : ReplacementsFor(rarity)) {
    ReplaceParticlesIn->VfxList.at(entry.VfxChannelIndex).ParticleSystemAssets.at(entry.ParticleSystemIndex) =
        entry.Replacement;
  }
  for (const auto& root : ParticlesRoots) {
    // Only objects with a selector are touched, so particles meant for every rarity need none.
    for (const engine::SceneObject* child : root->Object().Children()) {
      if (const auto selector = child->GetComponent<TurntableContainerParticleSelectorBehaviour>()) {
        selector->SwitchParticlesByRarity(rarity);
      }
    }
  }
}

void TurntableContainerPrefabBehaviour::Play() {
  Object().SetActive(true);
  StartRoutine(DropAndOpen());
}

engine::Routine TurntableContainerPrefabBehaviour::DropAndOpen() {
  const engine::Ref<ITurntableContainerPrefabUI> ui = _controls.UI;
  HoldStage();
  _controls.Camera->SwitchToOpenContainerState();
  ui->HideLoadingPanel();
  ui->ActivateFullscreenTapToOpenButton();
  ui->HideCloseButton();
  ui->HideContainerList();
  // The collider is live while the box still falls, so an early tap is remembered in the flag and
  // opens the box on landing.
  ContainerCollider->Object().SetActive(true);
  co_await engine::Seconds(Drop(_dropAnimationSpeed));

  DropAnimationController->SetSpeedMultiplier(_waitAnimationSpeed);
  ui->ShowTapToOpenText();
  while (!_containerOpened) co_await engine::NextFrame();

  Open();
  // Read after Open has set the speed and started the animation. The stage stays held until the
  // lid has finished moving.
  co_await engine::Seconds(OpenAnimationController->LongestAnimationDelay());

  ReleaseStage();
  _controls.Camera->SwitchToNormalState();
  _controls.Rotor->PingRotation();
  co_await engine::Seconds(_admireSeconds);

  ui->OnContainerOpened();
  if (_locomotive) LoopVehicleAnimation(*_locomotive);
}

void TurntableContainerPrefabBehaviour::Open() {
  ITurntableContainerPrefabUI& ui = *_controls.UI;
  // The locomotive was hidden in Init so that it would not show before the lid moves.
  if (_locomotive) _locomotive->SetActive(true);
  ui.HideTapToOpenText();
  ui.DeactivateFullscreenTapToOpenButton();
  OpenAnimationController->SetSpeedMultiplier(_openAnimationSpeed);
  OpenAnimationController->Play();
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::container_open);
  ui.ShowTrainInfoPanel();
  ui.HideCloseButton();
  ui.ShowArticles(_articles, false);
  TriggerEvent(OnCollectContainerClickedEvent{});
  ui.ShowContainerList();
  ui.HideRoulettePanel();
}

void TurntablePartsContainerPrefabBehaviour::Init(TurntableControls controls, const RewardVO& reward,
                                                  std::int32_t type) {
  Pack(std::move(controls), reward);
  // A look with a clip player is more than a set of meshes: it is placed whole under
  // VisualOverride and the other children are hidden. VisualOverride must be a direct child of
  // this object, or the loop would leave nothing visible. A look without one has already done its
  // part by lending its meshes.
  if (const auto look = ReplaceMeshesByType(type); look && look->GetComponent<engine::ClipPlayer>()) {
    engine::Instantiate(look, &VisualOverride->Object()).GetTransform().SetLocalScale(engine::Vector3(1));
    for (engine::SceneObject* child : Object().Children()) child->SetActive(child == &VisualOverride->Object());
  }
  // Type 12 gets MegaBoxScale and all others 1. With a MegaBoxScale of 1.5, type 12 stands half as
  // large again.
  GetTransform().SetLocalScale(engine::Vector3(type == MegaBoxContainerTypeId ? MegaBoxScale : 1));
  Object().SetActive(true);
  _controls.UI->HideCloseButton();
}

engine::Routine TurntablePartsContainerPrefabBehaviour::DropAndOpen() {
  const engine::Ref<ITurntableContainerPrefabUI> ui = _controls.UI;
  HoldStage();
  ui->HideLoadingPanel();
  co_await engine::Seconds(Drop(_dropAnimationSpeed));

  Context()->SoundManager->PlayAudioClip(GenericAudioClip::container_open);
  ui->HideRoulettePanel();
  ui->HideCloseButton();
  ui->ShowArticles(_articles, true);
  TriggerEvent(OnCollectContainerClickedEvent{});
  ui->OnContainerOpened();
  ReleaseStage();
  // Comes after ReleaseStage, which zooms in. The limit stays on the camera until the stage is
  // entered again and sets it to 1.
  _controls.Camera->SetMaxZoom(0);
}
