/*
 * Checks the camera's way between world and pixels, the choice of the main camera and the
 * announcement of drawing. The fixture fixes the screen at 800 by 400, and the expected pixels
 * rest on that size. Add makes an object with a camera, whose tag and depth the tests on selection
 * vary.
 */
#include "engine/world/Camera.h"

#include <gmock/gmock.h>

#include "engine/frame/Engine.h"
#include "engine/frame/Screen.h"

namespace {

using engine::Camera;
using engine::Ref;
using engine::SceneObject;
using engine::Vector3;
using engine::Vector4;

// Compares by the distance between the two points, so the tolerance covers all three axes
// together.
void ExpectNear(Vector3 found, Vector3 expected, float tolerance = 1e-2f) {
  EXPECT_LT(glm::length(found - expected), tolerance) << found.x << " " << found.y << " " << found.z << " instead of "
                                                      << expected.x << " " << expected.y << " " << expected.z;
}

class CameraTest : public testing::Test {
 protected:
  CameraTest() { engine::Screen::SetSize(800, 400); }
  Camera& Add(const std::string& tag, int depth = 0) {
    SceneObject& object = SceneObject::New("Camera");
    object.Tag = tag;
    Camera& camera = object.AddComponent<Camera>();
    camera.Depth = depth;
    return camera;
  }

  engine::Engine _engine;
};

TEST_F(CameraTest, ProjectsToPixelsAndBack) {
  Camera& camera = Add("");
  camera.FieldOfView = 90;
  camera.GetTransform().SetLocalPosition({0, 10, 0});
  camera.GetTransform().SetLocalEulerAngles({0, 90, 0});  // looks along x, z is to its left
  camera.GetTransform().SetLocalScale(Vector3(3));
  ExpectNear(camera.WorldToScreen({10, 10, 0}), {400, 200, 10});
  // With 90 degrees the view is 10 high on each side at distance 10, so 200 pixels cover 10 units.
  // 5 up and 5 to the right are 100 pixels each from the centre (400, 200). The scale of 3 must
  // not count.
  ExpectNear(camera.WorldToScreen({10, 15, -5}), {500, 300, 10});
  ExpectNear(camera.ScreenToWorld({500, 300, 10}), {10, 15, -5});
  ExpectNear(camera.ScreenToNearPlane({400, 400}), {0.3f, 10.3f, 0});
  const engine::Ray ray = camera.ScreenToRay({500, 300});
  // The ray may begin away from the camera, so the part already covered is taken off the full
  // distance to the point.
  ExpectNear(ray.At(glm::length(Vector3(10, 5, -5)) - glm::length(ray.Origin - Vector3(0, 10, 0))), {10, 15, -5});

  float distance = 0;
  EXPECT_TRUE(Meets(camera.ScreenToRay({400, 100}), engine::Plane(), distance));
  // 100 pixels below the centre is a slope of one half, so from height 10 the ray meets the ground
  // 20 ahead.
  ExpectNear(camera.ScreenToRay({400, 100}).At(distance), {20, 0, 0});
  EXPECT_FALSE(Meets(camera.ScreenToRay({400, 300}), engine::Plane(), distance));
  for (const engine::Plane& plane : camera.FrustumPlanes()) {
    EXPECT_GT(plane.DistanceTo({10, 15, -5}), 0);
    // Of two points far behind and far ahead, at least one must lie outside each plane.
    EXPECT_LT(std::min(plane.DistanceTo({-1e4, 10, 0}), plane.DistanceTo({1e4, 10, 0})), 0);
  }

  // The matrices say the same as the pixels.
  const Vector4 clip = camera.ProjectionMatrix() * camera.ViewMatrix() * Vector4(10, 15, -5, 1);
  // The same point in a range from -1 to 1: (500 - 400) / 400 = 0.25 and (300 - 200) / 200 = 0.5.
  ExpectNear(Vector3(clip) / clip.w, {0.25f, 0.5f, 0.9406f}, 1e-3f);
}

TEST_F(CameraTest, TheMainCameraIsActiveAndTagged) {
  EXPECT_FALSE(Camera::Main());
  Add("");
  Camera& first = Add("MainCamera", 5);
  Camera& second = Add("MainCamera", -1);
  EXPECT_EQ(Camera::Main(), &first);
  first.SetEnabled(false);
  EXPECT_EQ(Camera::Main(), &second);
  // The untagged camera is older but has depth 0; Active puts the lower depth of -1 first.
  EXPECT_EQ(Camera::Active().front(), &second);
  second.Object().DestroyImmediate();
  // The untagged camera is still active, yet never stands in as the main one.
  EXPECT_FALSE(Camera::Main());
}

TEST_F(CameraTest, DrawingIsAnnouncedWithItsCamera) {
  Camera& camera = Add("");
  std::vector<Ref<Camera>> heard;
  Camera::BeforeDraw().Add([&](Camera& drawing) { heard.push_back(&drawing); });
  camera.Draw([&] { heard.push_back(Camera::Current()); });
  EXPECT_THAT(heard, testing::ElementsAre(&camera, &camera));
  // The current camera is set only while Draw runs.
  EXPECT_FALSE(Camera::Current());
}

}  // namespace
