/*
 * Runs a box that holds a train, from its landing to the moment it stands open. Init stores the
 * controls and the reward, hides the locomotive and dresses the box. Play then starts the
 * DropAndOpen routine, which drops the box, waits for a tap and calls Open. The tap handler and
 * the routine meet in _containerOpened: the handler sets it and the routine polls it once a frame.
 * Init has to come before Play, because the routine reaches the screen, the camera and the rotor
 * through _controls.
 */
#include "world/turntable/TurntableContainerPrefabBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/presentation/ContainerPartsBehaviour.h"
#include "app/presentation/PresentationContext.h"
#include "engine/animation/ClipPlayer.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainModel.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "world/animation/AnimationControllerBehaviour.h"
#include "world/animation/AnimationEventVFXBehaviour.h"
#include "world/turntable/ITurntableContainerPrefabUI.h"
#include "world/turntable/TurntableCameraBehaviour.h"
#include "world/turntable/TurntableRotorBehaviour.h"

void LoopVehicleAnimation(const engine::SceneObject& vehicle) {
  const auto player = vehicle.GetComponent<engine::ClipPlayer>();
  // A vehicle without a clip player simply stands still.
  if (!player) return;
  player->Wrap = engine::WrapMode::Loop;
  player->Play();
}

void TurntableContainerParticleSelectorBehaviour::SwitchParticlesByRarity(Rarity containerRarity) {
  // An object without a particle system of its own is left as it is. The comparison relies on
  // Rarity values growing with rarity: with a minimum of Epic, a Legendary train switches the
  // object on and a Rare one switches it off.
  if (GetComponent<engine::ParticleSystem>()) Object().SetActive(containerRarity >= MinimalRequiredRarity);
}

void TurntableContainerPrefabBehaviour::Init(TurntableControls controls, std::int32_t trainId, std::int32_t type,
                                             engine::Ref<engine::SceneObject> locomotive, const RewardVO& reward) {
  // Pack takes over the controls, so from here on they must be read from _controls and not from
  // the parameter.
  Pack(std::move(controls), reward);
  _locomotive = std::move(locomotive);
  // With auto open the flag is true from the start, so the wait in DropAndOpen ends at its first
  // check.
  _containerOpened = _controls.UI->IsAutoOpen();
  if (_locomotive) _locomotive->SetActive(false);
  ContainerCollider->Object().SetActive(false);

  const auto open = engine::Bind<&TurntableContainerPrefabBehaviour::OnContainerClick>(this);
  ContainerCollider->OnClick.Set(open);
  _controls.UI->SetFullscreenTapToOpenOnClickListener(open);

  ReplaceMeshesByType(type);
  Object().SetActive(true);
  SwitchParticleSystems(trainId);
  _controls.UI->HideCloseButton();
  _controls.UI->GetTrainInfoPanel()->Init(trainId, {.AllowNewTrainBadge = true});
}

auto TurntableContainerPrefabBehaviour::ReplacementsFor(Rarity rarity) const -> const ParticleReplacements& {
  switch (rarity) {
    case Rarity::Rare: return RareParticleReplacements;
    case Rarity::Epic: return EpicParticleReplacements;
    case Rarity::Legendary: return LegendaryParticleReplacements;
    default: return CommonParticleReplacements;
  }
}

void TurntableContainerPrefabBehaviour::SwitchParticleSystems(std::int32_t trainId) {
  // The train has to be in the model. SwitchToNextContainer looks it up before it makes a box for
  // it.
  const Rarity rarity = Context()->GetModel<ITrainModel>()->GetById(trainId)->Definition->Rarity;
  ReplaceParticles(ReplacementsFor(rarity));
  for (const auto& root : ParticlesRoots) SwitchParticlesOnRoot(*root, rarity);
}

void TurntableContainerPrefabBehaviour::ReplaceParticles(const ParticleReplacements& replacements) {
  for (const ParticleReplacement& entry : replacements) {
    // The indices pick a channel and then a slot in it: an entry with 1 and 0 fills the first slot
    // of the second channel. Slots that no entry names keep what they had.
    auto& channel = ReplaceParticlesIn->VfxList.at(entry.VfxChannelIndex);
    channel.ParticleSystemAssets.at(entry.ParticleSystemIndex) = entry.Replacement;
  }
}

void TurntableContainerPrefabBehaviour::SwitchParticlesOnRoot(const engine::Transform& root, Rarity rarity) {
  for (const engine::SceneObject* child : root.Object().Children()) {
    if (const auto selector = child->GetComponent<TurntableContainerParticleSelectorBehaviour>()) {
      selector->SwitchParticlesByRarity(rarity);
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
  // Taps count from the start of the fall. One made in the air sets the flag early, and the box
  // opens as soon as it has landed.
  ContainerCollider->Object().SetActive(true);
  co_await engine::Seconds(Drop(_dropAnimationSpeed));

  DropAnimationController->SetSpeedMultiplier(_waitAnimationSpeed);
  ui->ShowTapToOpenText();
  while (!_containerOpened) co_await engine::NextFrame();

  Open();
  // Nobody reads what is in it before the lid is off.
  co_await engine::Seconds(_unveilSeconds);
  ui->ShowTrainInfoPanel();
  ui->ShowArticles(_articles, false);
  co_await engine::Seconds(OpenAnimationController->LongestAnimationDelay() - _unveilSeconds);

  ReleaseStage();
  _controls.Camera->SwitchToNormalState();
  _controls.Rotor->PingRotation();
  co_await engine::Seconds(_admireSeconds);

  ui->OnContainerOpened();
  if (_locomotive) LoopVehicleAnimation(*_locomotive);
}

void TurntableContainerPrefabBehaviour::Open() {
  ITurntableContainerPrefabUI& ui = *_controls.UI;
  if (_locomotive) _locomotive->SetActive(true);
  ui.HideTapToOpenText();
  ui.DeactivateFullscreenTapToOpenButton();
  OpenAnimationController->SetSpeedMultiplier(_openAnimationSpeed);
  OpenAnimationController->Play();
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::container_open);
  ui.HideCloseButton();
  TriggerEvent(OnCollectContainerClickedEvent{});
  ui.ShowContainerList();
  ui.HideRoulettePanel();
}
