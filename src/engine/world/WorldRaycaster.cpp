/*
 * Casts a ray per active camera, up to its far distance, and appends the hits; they are sorted
 * within one camera, not across cameras.
 */
#include "engine/world/WorldRaycaster.h"

#include "engine/world/Camera.h"
#include "engine/world/Physics.h"

namespace engine {

void WorldRaycaster::Raycast(Vector2 screen, std::vector<RaycastResult>& hits) {
  for (const Ref<Camera>& camera : Camera::Active()) {
    for (const RaycastHit& hit : Physics::RaycastAll(camera->ScreenToRay(screen), camera->Far)) {
      hits.push_back({&hit.Collider->Object(), hit.Distance, hit.Point, hit.Normal});
    }
  }
}

}  // namespace engine
