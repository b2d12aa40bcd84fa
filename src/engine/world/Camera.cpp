/*
 * Keeps the list of switched-on cameras and turns points between the world and the screen. Connect
 * and Disconnect maintain that list in a service of the engine, and Main and Active choose from it
 * by tag and by depth. Draw makes its camera the current one while the listeners and the given
 * function run. WorldToScreen and ScreenToWorld share the same slope and pixel scale, so for
 * points in front of the camera one undoes the other.
 */
#include "engine/world/Camera.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/frame/Engine.h"
#include "engine/frame/Screen.h"
#include "engine/log/Logger.h"

namespace engine {
namespace {

struct Cameras {
  std::vector<Camera*> Active;  ///< in the order in which they were switched on
  Ref<Camera> Current;
  Listeners<Camera&> BeforeDraw;
};

Cameras& TheCameras() { return Engine::Get().Service<Cameras>(); }

/// Half the height of what is seen at a distance of 1.
float Slope(const Camera& camera) { return std::tan(glm::radians(camera.FieldOfView) / 2); }

}  // namespace

void Camera::Connect() { TheCameras().Active.push_back(this); }
void Camera::Disconnect() { std::erase(TheCameras().Active, this); }

Ref<Camera> Camera::Main() {
  for (Camera* camera : TheCameras().Active) {
    if (camera->Object().Tag == "MainCamera") return camera;
  }
  return {};
}

std::vector<Ref<Camera>> Camera::Active() {
  std::vector<Camera*> cameras = TheCameras().Active;
  // Stable, so that cameras of equal Depth keep the order in which they were switched on. It sorts
  // a copy, because Main depends on the order of the shared list.
  std::stable_sort(cameras.begin(), cameras.end(),
                   [](const Camera* left, const Camera* right) { return left->Depth < right->Depth; });
  return {cameras.begin(), cameras.end()};
}

Ref<Camera> Camera::Current() { return TheCameras().Current; }
Listeners<Camera&>& Camera::BeforeDraw() { return TheCameras().BeforeDraw; }

void Camera::Draw(reflect::FunctionRef<void()> draw) {
  Cameras& cameras = TheCameras();
  // Set before the listeners hear of it, so that they already find this camera through Current.
  cameras.Current = this;
  cameras.BeforeDraw.Call(*this);
  Guard([this] { return Describe() + " Draw"; }, draw);
  cameras.Current = nullptr;
}

int Camera::PixelWidth() const { return Screen::Width(); }
int Camera::PixelHeight() const { return Screen::Height(); }
Rect Camera::PixelRect() const { return {0, 0, static_cast<float>(PixelWidth()), static_cast<float>(PixelHeight())}; }
float Camera::Aspect() const { return static_cast<float>(PixelWidth()) / static_cast<float>(PixelHeight()); }

Matrix4 Camera::ViewMatrix() const {
  const Transform& transform = GetTransform();
  // The inverse of the object's pose: first back by its position, then back by its rotation. The
  // object's scale is left out.
  return glm::mat4_cast(glm::conjugate(transform.Rotation())) * glm::translate(Matrix4(1), -transform.Position());
}

Matrix4 Camera::ProjectionMatrix() const {
  return glm::perspectiveLH_NO(glm::radians(FieldOfView), Aspect(), Near, Far);
}

Vector3 Camera::WorldToScreen(Vector3 point) const {
  const Vector3 seen = ViewMatrix() * Vector4(point, 1);
  const Vector2 half = Vector2(PixelWidth(), PixelHeight()) / 2.0f;
  // Pixels per world unit at this depth. With a height of 720 and a field of view of 60, a depth
  // of 10 gives 360 / (0.577 * 10), about 62. A depth of 0 is replaced to avoid dividing by it;
  // behind the camera z is negative and the picture mirrored, so callers must look at z.
  const float scale = half.y / (Slope(*this) * (seen.z == 0 ? 1e-6f : seen.z));
  return {half.x + seen.x * scale, half.y + seen.y * scale, seen.z};
}

Vector3 Camera::ScreenToWorld(Vector3 point) const {
  const Vector2 half = Vector2(PixelWidth(), PixelHeight()) / 2.0f;
  const Vector2 side = (Vector2(point) - half) * (Slope(*this) * point.z / half.y);
  return GetTransform().Position() + GetTransform().Rotation() * Vector3(side, point.z);
}

Vector3 Camera::ScreenToNearPlane(Vector2 point) const { return ScreenToWorld({point, Near}); }

Ray Camera::ScreenToRay(Vector2 point) const {
  const Vector3 origin = ScreenToNearPlane(point);
  return {origin, glm::normalize(origin - GetTransform().Position())};
}

}  // namespace engine
