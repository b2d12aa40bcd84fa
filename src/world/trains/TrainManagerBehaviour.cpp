/*
 * Picks routes for the trains of a region and builds the scene objects that run on them. A search
 * by direction or purpose filters the assignments with Select and, when nothing fits, lets
 * Fallbacks widen the choice step by step. Awake has to come first, since it finds the navigation
 * manager and fills the assignment list if content left it empty. CreateTrainInstance then hangs
 * the new train below this object.
 */
#include "world/trains/TrainManagerBehaviour.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/core/Random.h"
#include "world/camera/CameraBehaviour.h"
#include "world/rails/NavigationManagerBehaviour.h"
#include "world/station/TrainInstanceBehaviour.h"
#include "world/trains/AITrainBehaviour.h"
#include "world/trains/AIWorldTrain.h"

namespace {

using Assignment = TrainManagerBehaviour::Assignment;

// On a tie the first in the list wins, so the order of the assignments matters. An empty list
// gives null.
Assignment LeastUsed(const std::vector<Assignment>& assignments) {
  const auto found = std::ranges::min_element(assignments, {}, [](const Assignment& each) { return each->UsedCount; });
  return found == assignments.end() ? nullptr : *found;
}

std::string NameOf(auto value) { return boost::describe::enum_to_string(value, "?"); }

}  // namespace

void TrainManagerBehaviour::Awake() {
  _navigationManager = GetComponent<NavigationManagerBehaviour>();
  if (AiAssignmentsBehaviour.empty())
    AiAssignmentsBehaviour = Object().GetComponentsInChildren<AIAssignmentBehaviour>(true);
  ClearNavigationCaches();
}

// The camera of the station is replaced with its grounds.
void TrainManagerBehaviour::Update() {
  // Climbs from this object towards the root and stops at the first camera found, which is
  // therefore the nearest. While RegionCamera is set, the loop ends at once.
  for (const engine::SceneObject* above = &Object(); above != nullptr && !RegionCamera; above = above->Parent()) {
    RegionCamera = above->GetComponentInChildren<CameraBehaviour>();
  }
}

float TrainManagerBehaviour::RandomMaxMoveSpeed(float multiplier) {
  // The multiplier scales only the base, not the random part: 1 gives 50 to 70, 3 gives 150 to
  // 170.
  return DefaultMaxMoveSpeed * multiplier + engine::Random::Range(0.0f, RandomMaxSpeedAddition);
}

std::vector<Assignment> TrainManagerBehaviour::Select(
    const std::function<bool(const AIAssignmentBehaviour&)>& fits) const {
  std::vector<Assignment> selected = AiAssignmentsBehaviour;
  std::erase_if(selected, [&](const Assignment& each) { return !fits(*each); });
  return selected;
}

// Availability no longer counts here. General assignments of the right direction come first;
// failing those, the whole list is returned, whatever its directions.
std::vector<Assignment> TrainManagerBehaviour::Fallbacks(const std::string& wanted, Direction direction) const {
  Log::Error("AI assignmentBehaviour not found! Searching by arrival or departure type! (" + wanted + ")");
  const std::vector<Assignment> general = Select([&](const AIAssignmentBehaviour& each) {
    return (each.Purpose == TrainPurposeEnum::Job || each.Purpose == TrainPurposeEnum::None) && each.Serves(direction);
  });
  if (!general.empty()) return general;
  Log::Error("AI assignmentBehaviour not found! Using random AI assignmentBehaviour!");
  return AiAssignmentsBehaviour;
}

Assignment TrainManagerBehaviour::FindAIAssignment(Direction direction) const {
  auto candidates = Select([&](const auto& each) { return each.IsAvailable() && each.Serves(direction); });
  if (candidates.empty()) candidates = Fallbacks(NameOf(direction), direction);
  // Comes after the fallback so that its choices are filtered too. If only reserved assignments
  // remain, the result is null.
  std::erase_if(candidates, [](const Assignment& each) { return each->IsReservedForSpecialVehicles; });
  return LeastUsed(candidates);
}

// Takes an assignment of the location even if it is not available; only the use count decides
// between several.
Assignment TrainManagerBehaviour::FindAIAssignment(std::int32_t locationId) const {
  const auto candidates = Select([&](const auto& each) { return each.LocationId == locationId; });
  if (!candidates.empty()) return LeastUsed(candidates);
  Log::Error(
      fmt::format("AI assignmentBehaviour not found! Using random AI assignment! (Location id: {})", locationId));
  return LeastUsed(AiAssignmentsBehaviour);
}

Assignment TrainManagerBehaviour::FindAIAssignment(TrainPurposeEnum purpose, Direction direction) const {
  auto candidates =
      Select([&](const auto& each) { return each.IsAvailable() && each.Purpose == purpose && each.Serves(direction); });
  if (candidates.empty()) {
    candidates = Fallbacks("Purpose: " + NameOf(purpose) + ", Arrival or departure: " + NameOf(direction), direction);
  }
  // Reserved assignments stay in the draw, unlike in the search by direction alone. The list is
  // empty only if the region has no assignments at all.
  return candidates.empty() ? nullptr : engine::Random::Element(candidates);
}

engine::SceneObject& TrainManagerBehaviour::CreateTrainInstance(std::vector<std::string> vehicles,
                                                                const TrainData& trainData, AIWorldTrain& worldTrain) {
  const std::string name =
      fmt::format("Id:{} Location:{} Hash:{:X}", trainData.Session->InstanceId,
                  trainData.GetLocationId(worldTrain.Context().GameModel()), engine::Random::Range(0, 65535));
  engine::SceneObject& object = engine::SceneObject::New(name, &Object());
  auto& train = object.AddComponent<AITrainBehaviour>();
  object.AddComponent<TrainInstanceBehaviour>();
  train.VehiclesPrefabs = std::move(vehicles);
  train.Init(this, &worldTrain);
  train.SwitchCargo(trainData.IsEmpty() ? AITrainBehaviour::CargoState::Hidden : AITrainBehaviour::CargoState::Visible,
                    0);
  return object;
}

void TrainManagerBehaviour::ClearNavigationCaches() {
  if (_navigationManager && _navigationManager->Paths) _navigationManager->Paths->ClearDestroyedNavigationCaches();
}

void TrainManagerBehaviour::Debug_ClearNavigationCaches() {
  if (_navigationManager && _navigationManager->Paths) _navigationManager->Paths->ClearNavigationCaches();
}
