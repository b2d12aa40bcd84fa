/*
 * Puts a region's whistles on buoys. A random empty spawner is enabled and given a buoy, and its
 * transform serves as the anchor, which later leads back to the spawner when the whistle is
 * collected or cancelled.
 */
#include "world/whistles/WhistleHandlerBehaviour.h"

#include "app/presentation/WhistleHandlerManager.h"
#include "engine/core/Random.h"
#include "world/whistles/WhistleSpawnerBehaviour.h"

// The spawners have emptied themselves when the region was hidden.
void WhistleHandlerBehaviour::OnEnable() {
  ForgetWhistles();
  Context()->WhistleHandlerManager->RegisterHandler(*this);
}

void WhistleHandlerBehaviour::OnDestroy() {
  if (Context()) Context()->WhistleHandlerManager->ClearSpawners(RegionId);
}

WhistleHostBehaviour::Anchor WhistleHandlerBehaviour::TakePlace() {
  const WhistleHandlerManager::Spawners empty = Context()->WhistleHandlerManager->GetEmptySpawners(RegionId);
  // An empty anchor makes the base create no marker; the whistle is tried again at a later update.
  if (empty.empty()) return {};
  WhistleSpawnerBehaviour& spawner = *engine::Random::Element(empty);
  spawner.SetEnabled(true);
  spawner.InstantiateWhistlePrefab();
  return &spawner.GetTransform();
}

void WhistleHandlerBehaviour::OnCollected(const Anchor& anchor) {
  anchor->Object().GetComponent<WhistleSpawnerBehaviour>()->WhistleAnimation();
}

void WhistleHandlerBehaviour::OnCancelled(const Anchor& anchor) {
  anchor->Object().GetComponent<WhistleSpawnerBehaviour>()->SetEnabled(false);
}
