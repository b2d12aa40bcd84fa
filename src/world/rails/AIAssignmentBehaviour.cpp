#include "world/rails/AIAssignmentBehaviour.h"

#include <algorithm>

#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "world/rails/NavigationPaths.h"

namespace {

bool HasReached(const engine::Ref<PresentationContext>& context, std::int32_t level) {
  return level <= 1 || context->GetModel<IPlayerModel>()->Level() >= level;
}

}  // namespace

bool AIAssignmentPointBehaviour::IsAvailable() const { return HasReached(Context(), AvailableFromPlayerLevel); }

void AIAssignmentBehaviour::Init(const std::shared_ptr<NavigationPaths>& paths) {
  if (_paths) return;
  _paths = paths;
  UsedCount = 0;
  _spawn = Bind(SpawnPoint);
  _spawnStops = Bind(SpawnStopWaypoints);
  _split = Bind(SplitPoint);
  _stops = Bind(StopPoints);
  _stopDespawns = Bind(StopDespawnWaypoints);
  _despawn = Bind(DespawnPoint);
}

NavigationLocationPoint* AIAssignmentBehaviour::Bind(const Point& point) const {
  if (!point || _paths->LocationPoints.empty()) return nullptr;
  NavigationLocationPoint& closest = _paths->FindClosestLocationPoint(point->GetTransform().Position());
  closest.AssignmentPointBehaviour = point;
  return &closest;
}

AIAssignmentBehaviour::GraphPoints AIAssignmentBehaviour::Bind(const std::vector<Point>& points) const {
  GraphPoints bound;
  for (const Point& point : points) bound.push_back(Bind(point));
  return bound;
}

bool AIAssignmentBehaviour::IsAvailable() const { return HasReached(Context(), AvailableFromPlayerLevel); }

bool AIAssignmentBehaviour::NeedUserInteraction() const {
  return std::ranges::any_of(StopPoints, [](const Point& stop) { return stop && stop->WaitsForUser(); });
}

void AIPlayerStationAssignmentAutoEnableBehaviour::Awake() {
  GetComponent<AIAssignmentBehaviour>()->AvailableFromPlayerLevel =
      Context()->Definitions().GetPlayerStationRailUnlockLevelByRailIndex(RailIndex);
}
