/*
 * Orbits the camera around a clicked object. Each LateUpdate picks a target, notes its position,
 * reads wheel and middle button into distance and angles, and then eases towards the resulting
 * place.
 */
#include "world/camera/MouseOrbitImproved.h"

#include "engine/frame/Time.h"
#include "engine/input/Input.h"
#include "engine/ui/EventSystem.h"
#include "engine/world/Camera.h"
#include "engine/world/Physics.h"

using engine::Input;
using engine::Vector3;
using engine::Time::FrameTime;

void MouseOrbitImproved::LateUpdate() {
  if (Input::Get()[engine::MouseButton::Left].WentDown && !IsTouchOverUi()) PickTarget();
  // The last position outlives the target, so the camera keeps circling that spot once it is gone.
  if (Target) _lastTargetPos = Target->Position();
  ReadMouse();
  const Vector3 goal = _lastTargetPos - engine::FromEuler({xRot, yRot, 0}) * Vector3(0, 0, Distance);
  // Covers a share of the remaining way: 20% in a frame of 0.02 s. The clamp stops frames longer
  // than 0.1 s from overshooting.
  const Vector3 position = glm::mix(GetTransform().Position(), goal, engine::Clamp01(10 * FrameTime()));
  GetTransform().SetPosition(position);
  // Aims from the eased position rather than the goal, so the target stays centred while the
  // camera catches up.
  GetTransform().SetRotation(engine::LookRotation(_lastTargetPos - position));
}

void MouseOrbitImproved::PickTarget() {
  const engine::Ray ray = GetComponent<engine::Camera>()->ScreenToRay(Input::Get().MousePosition);
  // A click that hits nothing keeps the current target.
  if (const auto hit = engine::Physics::Raycast(ray)) Target = &hit->Collider->GetTransform();
}

void MouseOrbitImproved::ReadMouse() {
  Input& input = Input::Get();
  if (std::abs(input.Scroll.y) > 0.01f) {
    Distance = std::clamp(Distance + input.Scroll.y * ZoomSpeed, MinZoomDistance, MaxZoomDistance);
  }
  if (!input[engine::MouseButton::Middle].IsDown) return;
  // Between 2 and 80 degrees the goal stays above the target and short of straight overhead, where
  // the heading would be lost.
  xRot = std::clamp(xRot - input.MouseDelta.y * SpeedY * FrameTime(), 2.0f, 80.0f);
  yRot += input.MouseDelta.x * SpeedX * FrameTime();
}

bool MouseOrbitImproved::IsTouchOverUi() {
  const engine::Ref<engine::EventSystem> events = engine::EventSystem::Current();
  // Without an event system nothing counts as UI, and clicks go to the world.
  return events && std::ranges::any_of(events->RaycastAll(Input::Get().MousePosition), [](const auto& hit) {
           return hit.Object->Layer == engine::Layers::UI || hit.Object->GetTransform().AsRect() != nullptr;
         });
}
