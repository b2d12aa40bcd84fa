/*
 * Tests a ray against each registered collider in turn and sorts the hits by distance. Raycast
 * takes the front of the full RaycastAll result, so it costs as much.
 */
#include "engine/world/Physics.h"

#include <algorithm>

#include "engine/world/Colliders.h"

namespace engine::Physics {

std::vector<RaycastHit> RaycastAll(const Ray& ray, float maxDistance, LayerMask layers) {
  std::vector<RaycastHit> hits;
  for (const Colliders::Place& place : Colliders::Get().Places()) {
    // The shift binds before the &: a mask of 8 accepts layer 3, because 8 >> 3 is 1.
    if ((layers >> place.Collider->Object().Layer & 1) == 0) continue;
    if (const std::optional<RaycastHit> hit = place.Collider->Raycast(ray, maxDistance)) hits.push_back(*hit);
  }
  // Hits at equal distance keep the order of Places.
  std::stable_sort(hits.begin(), hits.end(),
                   [](const RaycastHit& left, const RaycastHit& right) { return left.Distance < right.Distance; });
  return hits;
}

std::optional<RaycastHit> Raycast(const Ray& ray, float maxDistance, LayerMask layers) {
  const std::vector<RaycastHit> hits = RaycastAll(ray, maxDistance, layers);
  if (hits.empty()) return {};
  return hits.front();
}

}  // namespace engine::Physics
