/*
 * Puts whistles on the station's platforms. A new whistle is tried as soon as its event comes,
 * without waiting for the next poll. TakePlace marks a random available platform as occupied, and
 * it stays so until the marker is gone.
 */
#include "world/whistles/WhistleManagerBehaviour.h"

#include "engine/core/Random.h"
#include "world/rails/AIAssignmentBehaviour.h"
#include "world/station/PlayerStationPlatformBehaviour.h"
#include "world/trains/WorldTrainsBehaviour.h"

void WhistleManagerBehaviour::Start() { RegisterEvent<&WhistleManagerBehaviour::OnWhistleAdded>(); }

void WhistleManagerBehaviour::OnWhistleAdded(const WhistleModel::OnWhistleAddedEvent& event) {
  const bool isOurs = event.WhistleData->Category() == std::to_string(static_cast<int>(Category()));
  // One refused here is not lost, since the polling in Update finds it later.
  if (isOurs && IsActiveAndEnabled()) TryInstantiateWhistle(event.WhistleData);
}

WhistleHostBehaviour::Anchor WhistleManagerBehaviour::TakePlace() {
  // A copy, so that filtering leaves the configured pairs whole.
  std::vector<PlatformAnchorPair> available = PlatformAnchorPairs;
  std::erase_if(available, [](const PlatformAnchorPair& pair) { return !pair.Platform->IsAvailable(); });
  if (available.empty()) return {};
  const PlatformAnchorPair& pair = engine::Random::Element(available);
  pair.Platform->IsEmpty = false;
  return pair.MarkerTransform;
}

void WhistleManagerBehaviour::OnCollected(const Anchor&) {
  WorldTrainsBehaviour& trains = *WorldTrainsBehaviour::Instance;
  // When none is free no train comes, but the reward has been given by then.
  for (const auto& assignment : WhistleAIAssignements) {
    if (trains.IsAssignmentFree(*assignment))
      return trains.SpawnWhistleTrain(assignment, SpawnableVehicleDefinitionIds);
  }
}

// No sooner: an anchor has one marker, and the next whistle would get the one that is fading away.
void WhistleManagerBehaviour::OnMarkerGone(const Anchor& anchor) {
  for (const PlatformAnchorPair& pair : PlatformAnchorPairs) {
    if (pair.MarkerTransform == anchor) pair.Platform->IsEmpty = true;
  }
}
