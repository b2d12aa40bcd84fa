/*
 * Checks ray casts, trigger events and pointer picking against small scenes built in code. The
 * tests place colliders through Box, then either cast rays directly, without running a frame, or
 * call _engine.Step and read what Gate has noted in heard. A collider moved between two steps
 * counts at its new place in the second one. The list is a global that outlives a single test, so
 * the fixture's constructor empties it.
 */
#include "engine/world/Physics.h"

#include <gmock/gmock.h>

#include "engine/animation/RegisterMotion.h"
#include "engine/frame/Engine.h"
#include "engine/frame/Screen.h"
#include "engine/ui/EventSystem.h"
#include "engine/world/Camera.h"

namespace {

using engine::BoxCollider;
using engine::Collider;
using engine::RaycastHit;
using engine::SceneObject;
using engine::Vector3;
using testing::ElementsAre;

std::vector<std::string> heard;

class Gate : public engine::Component, public engine::ITriggerHandler {
 public:
  void OnTriggerEnter(Collider& other) override { heard.push_back(other.Object().Name + " in"); }
  void OnTriggerExit(Collider& other) override { heard.push_back(other.Object().Name + " out"); }
};

class PhysicsTest : public testing::Test {
 protected:
  PhysicsTest() { heard.clear(); }
  static BoxCollider& Box(const std::string& name, Vector3 place, Vector3 size = Vector3(2)) {
    BoxCollider& box = SceneObject::New(name).AddComponent<BoxCollider>();
    box.Size = size;
    box.GetTransform().SetPosition(place);
    return box;
  }

  engine::Engine _engine;
};

TEST_F(PhysicsTest, RaysFindTheNearestByLayer) {
  Box("Near", {0, 0, 10}).Object().Layer = 3;
  Box("Far", {0.5f, 0, 20});
  BoxCollider& turned = Box("Turned", {0, 0, 30}, {10, 1, 1});
  // Scaled by 2, the box measures 20 by 2 by 2. Turned by 45 degrees, its near face is met 1 / cos
  // 45 = sqrt(2) before the centre, so at about 28.59 and beyond the limit of 20 tried below.
  turned.GetTransform().SetEulerAngles({0, 45, 0});
  turned.GetTransform().SetLocalScale(Vector3(2));
  Box("Aside", {5, 0, 10});
  // Stands nearest, with its front at 4, but on a layer that a usual cast skips. So it is missing
  // from the list, and the cast limited to 5 finds nothing, as Near begins at 9.
  Box("Zone", {0, 0, 5}).Object().Layer = engine::Layers::IgnoreRaycast;
  const engine::Ray ray{{0, 0, 0}, {0, 0, 1}};
  std::vector<std::string> names;
  for (const RaycastHit& hit : engine::Physics::RaycastAll(ray)) names.push_back(hit.Collider->Object().Name);
  EXPECT_THAT(names, ElementsAre("Near", "Far", "Turned"));

  // Taking bit 3 out of the mask hides Near. Far is then met at its front face, 20 - 1 = 19, as
  // the ray passes 0.5 beside its centre and the half width is 1.
  const std::optional<RaycastHit> hit = engine::Physics::Raycast(ray, 100, engine::Physics::UsualLayers & ~(1u << 3));
  EXPECT_EQ(hit->Collider->Object().Name, "Far");
  EXPECT_FLOAT_EQ(hit->Distance, 19);
  EXPECT_EQ(hit->Point, Vector3(0, 0, 19));
  EXPECT_EQ(hit->Normal, Vector3(0, 0, -1));
  EXPECT_NEAR(turned.Raycast(ray)->Distance, 30 - std::sqrt(2.0f), 1e-4);
  EXPECT_FALSE(turned.Raycast(ray, 20));
  EXPECT_FALSE(engine::Physics::Raycast(ray, 5));
  EXPECT_FALSE(engine::Physics::Raycast({{0, 0, 0}, {0, 0, -1}}));
}

TEST_F(PhysicsTest, RaysFallOnTheGround) {
  engine::Mesh mesh;
  for (const Vector3 corner : {Vector3(0, 0, 0), Vector3(0, 0, 10), Vector3(10, 5, 10), Vector3(10, 5, 0)}) {
    mesh.Vertices.push_back({corner});
  }
  mesh.Indices = {0, 1, 2, 0, 2, 3};
  mesh.Changed();
  engine::MeshCollider& ground = SceneObject::New("Ground").AddComponent<engine::MeshCollider>();
  ground.Mesh = &mesh;
  ground.GetTransform().SetPosition({100, 1, 0});
  // The ray comes down at 106 - 100 = 6 along the mesh's own x. The slope rises 5 over 10, so it
  // is 3 high there, and the object's height of 1 makes 4. At 99 the ray passes outside the edge.
  const std::optional<RaycastHit> hit = ground.Raycast({{106, 1000, 8}, {0, -1, 0}}, 1000);
  EXPECT_NEAR(hit->Point.y, 4, 1e-3);
  EXPECT_GT(hit->Normal.y, 0);
  EXPECT_FALSE(ground.Raycast({{99, 1000, 8}, {0, -1, 0}}, 1000));
}

TEST_F(PhysicsTest, TriggersHearWhoComesAndGoes) {
  BoxCollider& zone = Box("Zone", {0, 0, 0}, {4, 4, 20});
  zone.IsTrigger = true;
  zone.GetTransform().SetEulerAngles({0, 45, 0});
  zone.Object().AddComponent<Gate>();
  BoxCollider& train = Box("Train", {7, 0, -7});  // in the box along the axes, but beside the turned one
  // Along the axes the turned zone reaches (2 + 10) / sqrt(2) = 8.5 to each side, which takes in
  // the train at 7 and -7. Its centre is 9.9 away from the zone's long axis, though, so they do
  // not touch.
  _engine.Step();
  EXPECT_THAT(heard, ElementsAre());
  train.GetTransform().SetPosition({5, 0, 5});
  _engine.Step();
  // The train is still inside, and a further step must not report it again.
  _engine.Step();
  EXPECT_THAT(heard, ElementsAre("Train in"));
  zone.GetTransform().SetPosition({0, 50, 0});
  _engine.Step();
  EXPECT_THAT(heard, ElementsAre("Train in", "Train out"));
}

TEST_F(PhysicsTest, EveryEnterIsFollowedByOneExit) {
  BoxCollider& zone = Box("Zone", {0, 0, 0});
  zone.IsTrigger = true;
  zone.Object().AddComponent<Gate>();
  BoxCollider& train = Box("Train", {1, 0, 0});
  // The first three switch off and on again before the next step, which would then see no change,
  // so the exit must be told at the moment of switching off. Destroy stands last because the train
  // is gone afterwards.
  const std::function<void()> endings[] = {
      [&] { train.Object().SetActive(false), train.Object().SetActive(true); },
      [&] { train.SetEnabled(false), train.SetEnabled(true); },
      [&] { zone.Object().SetActive(false), zone.Object().SetActive(true); },
      [&] { train.Object().Destroy(); },
  };
  for (const std::function<void()>& end : endings) {
    heard.clear();
    _engine.Step();
    EXPECT_THAT(heard, ElementsAre("Train in"));
    end();
    // A destroyed object stays in place until a frame frees it, and its exit comes with that step.
    if (train.Object().IsDestroyed()) _engine.Step();
    EXPECT_THAT(heard, ElementsAre("Train in", "Train out"));
  }
}

TEST_F(PhysicsTest, ThePointerFindsWorldObjectsThroughTheCamera) {
  engine::RegisterMotion();
  engine::Screen::SetSize(800, 400);
  SceneObject::New("Camera").AddComponent<engine::Camera>().FieldOfView = 90;
  // With 90 degrees over a height of 400, 200 pixels from the middle are a slope of 1. The point
  // 500 lies 100 to the right, a slope of 0.5, and that line runs through both centres. The point
  // 300 looks to the left, where nothing stands.
  Box("Train", {10, 0, 20});
  Box("Hill", {20, 0, 40});
  engine::EventSystem& events = SceneObject::New("Events").AddComponent<engine::EventSystem>();
  std::vector<std::string> names;
  for (const engine::RaycastResult& hit : events.RaycastAll({500, 200})) names.push_back(hit.Object->Name);
  EXPECT_THAT(names, ElementsAre("Train", "Hill"));
  EXPECT_TRUE(events.RaycastAll({300, 200}).empty());
}

}  // namespace
