/*
 * Gives the controllers their common helpers: the test whether the player may move the camera, and
 * the way from a point on the screen to a point on a level plane. Both plane lookups send a ray
 * through the screen point and share MeetLevel.
 */
#include "world/camera/CameraController.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/InputManager.h"
#include "framework/logging/Log.h"

using engine::Vector3;

namespace {
/// The error's last mark tells the two callers apart in a log.
Vector3 MeetLevel(const engine::Ray& ray, float height, char mark) {
  // Starts at 0, so a miss that leaves it untouched is logged and yields the ray's origin.
  float distance = 0;
  if (!engine::Meets(ray, engine::Plane({0, 1, 0}, -height), distance)) {
    Log::Error(
        std::string("Failed to compute intersection between camera ray and reference plane. Make sure the camera "
                    "Axes are set up correctly") +
        mark);
  }
  return ray.At(distance);
}
}  // namespace

bool CameraController::IsInputEnabled() const { return Active && _context->InputManager->IsCameraMovable(); }

Vector3 CameraController::GetPlaneIntersectionPoint(engine::Vector2 screenPosition) const {
  return MeetLevel(_camera.ScreenToRay(screenPosition), 0, '!');
}

Vector3 CameraController::GetPlaneIntersectionPoint(engine::Vector2 screenPosition, float cameraAltitude) const {
  engine::Ray ray = _camera.ScreenToRay(screenPosition);
  // Bends level and rising rays slightly down so that they meet the plane: a level one, 10 above
  // it, lands about 1000 units away.
  if (ray.Direction.y >= _maxRayY) ray.Direction = engine::Normalize({ray.Direction.x, _maxRayY, ray.Direction.z});
  // At least 1 below the origin, so the plane stays under the camera.
  return MeetLevel(ray, ray.Origin.y - std::max(cameraAltitude, 1.0f), '.');
}
