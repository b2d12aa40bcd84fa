/*
 * Steps a particle system by quarters of a second and counts what is alive, then checks the meshes
 * that are made from it for the world and for a canvas. Particles live exactly one second here, so
 * each is seen after four steps and gone after the fifth, and the expected counts follow from the
 * rate. Nothing is emitted until a test calls Play or wakes the object with PlayOnAwake set.
 */
#include <gmock/gmock.h>

#include "engine/core/Random.h"
#include "engine/frame/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/world/Camera.h"
#include "engine/world/ParticleGraphic.h"
#include "engine/world/ParticleRenderer.h"

namespace {

using engine::ParticleStop;
using engine::ParticleSystem;
using engine::SceneObject;
using engine::Vector3;

class ParticleTest : public testing::Test {
 protected:
  ParticleTest() { engine::Random::Seed(1); }
  static ParticleSystem& Add(SceneObject& object) {
    // Adding the component to an active object would wake it with its defaults, so the object
    // sleeps until PlayOnAwake is off.
    object.SetActive(false);
    ParticleSystem& system = object.AddComponent<ParticleSystem>();
    system.PlayOnAwake = false;
    system.Lifetime = {1, 1};
    system.Angle = 0;
    object.SetActive(true);
    return system;
  }
  void Steps(int count) {
    for (int i = 0; i < count; ++i) _engine.Step(0.25);
  }

  engine::Engine _engine;
  ParticleSystem& _system = Add(SceneObject::New("Chimney"));
};

TEST_F(ParticleTest, EmitsUntilItIsStopped) {
  _system.Rate = 8;
  _system.Burst = 3;
  _system.Play();
  Steps(1);
  // A rate of 8 gives 2 in each step, and the burst adds 3 at the start. Later the burst has died
  // and four steps' worth remain, 4 * 2 = 8. After Stop nothing is added while the oldest 2 go,
  // which leaves 6.
  EXPECT_EQ(_system.Particles().size(), 5u);
  Steps(8);
  EXPECT_EQ(_system.Particles().size(), 8u);
  _system.Stop();
  EXPECT_FALSE(_system.IsPlaying());
  Steps(1);
  EXPECT_EQ(_system.Particles().size(), 6u);
  _system.Play();
  _system.Emission = false;
  Steps(4);
  EXPECT_TRUE(_system.Particles().empty());
  EXPECT_TRUE(_system.IsPlaying());
  _system.Emission = true;
  Steps(1);
  // Just the 2 of the rate: the burst belongs to the start, which passed while emission was off.
  EXPECT_EQ(_system.Particles().size(), 2u);
  _system.Stop(true, ParticleStop::StopEmittingAndClear);
  EXPECT_TRUE(_system.Particles().empty());
}

TEST_F(ParticleTest, ASingleRunEndsByItself) {
  _system.Loop = false;
  _system.Duration = 0.5f;
  _system.Rate = 4;
  _system.Play();
  // The run of half a second emits one particle in each of its first two steps. The first is gone
  // in step 5 and the second in step 6, and the system counts as playing until then.
  Steps(5);
  EXPECT_TRUE(_system.IsPlaying());
  EXPECT_EQ(_system.Particles().size(), 1u);
  Steps(1);
  EXPECT_FALSE(_system.IsPlaying());
  _system.MaxParticles = 2;
  _system.Burst = 9;
  _system.Play();
  Steps(1);
  EXPECT_EQ(_system.Particles().size(), 2u);
}

TEST_F(ParticleTest, ChildrenPlayAlong) {
  ParticleSystem& child = Add(SceneObject::New("Sparks", &_system.Object()));
  _system.Play(false);
  EXPECT_FALSE(child.IsPlaying());
  _system.Play();
  Steps(2);
  EXPECT_TRUE(child.IsPlaying());
  _system.Clear();
  EXPECT_TRUE(child.Particles().empty());
  _system.Stop();
  EXPECT_FALSE(child.IsPlaying());
}

TEST_F(ParticleTest, WarmOnesStartInTheMiddle) {
  _system.Prewarm = true;
  _system.Play();
  // No step has been made: Play alone fills the system as if it had been running for a while.
  EXPECT_NEAR(static_cast<double>(_system.Particles().size()), 10, 1);
  _system.Object().SetActive(false);
  EXPECT_FALSE(_system.IsPlaying());
  _system.PlayOnAwake = true;
  _system.Object().SetActive(true);
  EXPECT_TRUE(_system.IsPlaying());
}

TEST_F(ParticleTest, TheyFlyAlongTheAxisAndFaceTheCamera) {
  SceneObject::New("Camera").AddComponent<engine::Camera>().Object().Tag = "MainCamera";
  engine::ParticleRenderer& renderer = _system.Object().AddComponent<engine::ParticleRenderer>();
  _system.GetTransform().SetPosition({5, 0, 0});
  _system.GetTransform().SetEulerAngles({-90, 0, 0});  // upwards
  _system.InWorldSpace = true;
  _system.Burst = 1;
  _system.Rate = 0;
  _system.Speed = {4, 4};
  _system.Size = {2, 2};
  _system.Play();
  Steps(2);
  _system.GetTransform().SetPosition({50, 0, 0});  // what flies stays behind
  const engine::Ref<engine::Mesh> mesh = renderer.GetMesh();
  ASSERT_EQ(mesh->Vertices.size(), 4u);
  EXPECT_EQ(mesh->Indices.size(), 6u);
  // The burst leaves in the first step and flies for the second: 0.25 * 4 = 1 unit up, to (5, 1,
  // 0). With a size of 2 its corners are 1 unit to each side. The mesh is in the system's own
  // coordinates, so the place of the moved system cancels out.
  EXPECT_LT(glm::distance(_system.GetTransform().PointToWorld(mesh->Vertices[0].Position), Vector3(4, 0, 0)), 1e-4);
  EXPECT_LT(glm::distance(_system.GetTransform().PointToWorld(mesh->Vertices[2].Position), Vector3(6, 2, 0)), 1e-4);
}

TEST_F(ParticleTest, NoneReachesBeyondTheRoughBounds) {
  engine::ParticleRenderer& renderer = _system.Object().AddComponent<engine::ParticleRenderer>();
  _system.GetTransform().SetPosition({5, 0, 0});
  _system.GetTransform().SetEulerAngles({-90, 30, 0});
  _system.GetTransform().SetLocalScale({2, 2, 2});
  _system.Angle = 60;
  _system.Size = {1, 3};
  _system.SizeOverLife.Keys = {{0, 1}, {1, 2}};
  for (const bool inWorldSpace : {false, true}) {
    // Positions are kept in the space that was set when the particles left, so the old ones go
    // before it changes.
    _system.Clear();
    _system.InWorldSpace = inWorldSpace;
    _system.Play();
    Steps(3);
    for (const engine::Vertex& corner : renderer.GetMesh()->Vertices) {
      EXPECT_TRUE(_system.RoughBounds().Contains(_system.GetTransform().PointToWorld(corner.Position))) << inWorldSpace;
    }
  }
}

TEST_F(ParticleTest, ACanvasShowsThemInPlaceOfTheWorld) {
  SceneObject& canvas = SceneObject::New("Canvas");
  canvas.AddComponent<engine::Canvas>();
  ParticleSystem& system = Add(SceneObject::New("Glow", &canvas));
  engine::Material material;
  engine::Texture spark(4, 4);
  material.SetTexture("_MainTex", &spark);
  engine::ParticleRenderer& renderer = system.Object().AddComponent<engine::ParticleRenderer>();
  renderer.SetSharedMaterial(&material);
  engine::ParticleGraphic& graphic = system.Object().AddComponent<engine::ParticleGraphic>();
  system.Play();
  Steps(2);
  EXPECT_EQ(graphic.Mesh().Vertices.size(), 4 * system.Particles().size());
  // Without this the comparison above would also hold for no particles and no vertices.
  EXPECT_GT(graphic.Mesh().Vertices.size(), 0u);
  EXPECT_EQ(graphic.MainTexture(), &spark);
  // The graphic has taken over the drawing; a mesh here as well would show the particles twice.
  EXPECT_FALSE(renderer.GetMesh());
}

}  // namespace
