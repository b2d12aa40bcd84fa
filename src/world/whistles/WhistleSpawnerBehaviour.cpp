/*
 * Runs one place for a buoy. Being enabled stands for being taken, so the place is emptied by
 * disabling it, and OnDisable then removes the buoy and its marker.
 */
#include "world/whistles/WhistleSpawnerBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/effects/MarkerManager.h"
#include "app/presentation/WhistleHandlerManager.h"
#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "engine/resources/Resources.h"
#include "model/definitions/GenericAudioClip.h"

void WhistleSpawnerBehaviour::Start() {
  Context()->WhistleHandlerManager->RegisterSpawner(*this);
  SetEnabled(false);
}

void WhistleSpawnerBehaviour::OnDisable() {
  if (!_currentWhistleInstance) return;
  // The field is cleared first, so a further OnDisable returns at once.
  std::exchange(_currentWhistleInstance, nullptr)->Destroy();
  if (Context()) Context()->MarkerManager->DestroyMarker(GetTransform());
  SetEnabled(false);  // also when it is only its region that is hidden
}

void WhistleSpawnerBehaviour::InstantiateWhistlePrefab() {
  if (Prefabs.empty()) {
    return Log::Error("Cant instantiate whistle prefab at " + Object().Name + " because list of prefabs is empty!");
  }
  _currentWhistleInstance = &engine::Instantiate(*engine::Random::Element(Prefabs), &Object());
}

void WhistleSpawnerBehaviour::WhistleAnimation() {
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::whistle);
  const auto animator =
      _currentWhistleInstance ? _currentWhistleInstance->GetComponentInChildren<engine::Animator>() : nullptr;
  // Without a buoy or an animator there is no dive to wait for, and the place is freed
  // immediately.
  if (!animator) return DestroyWhistle();
  animator->SetTrigger("DiveOut");
  StartRoutine(DestroyAfterDive(animator));
}

engine::Routine WhistleSpawnerBehaviour::DestroyAfterDive(engine::Ref<engine::Animator> animator) {
  while (animator && !animator->IsInState("Buoy_Destroy")) co_await engine::NextFrame();
  // A null animator means that the buoy went during the dive; by now the place may hold another.
  if (animator) DestroyWhistle();
}
