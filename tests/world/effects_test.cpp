/*
 * Checks how the look of the world changes, in two settings. The LooksTest cases play a whole
 * game, move its clock or its model and look at what is then shown. The DrawnWorldTest cases run
 * an engine on a recording device: they build a small scene, step it and compare the calls written
 * down or the state of the components. The clusters they paint pass through one renderer, and a
 * test changes its flags or the device's abilities between frames to see the next frame differ.
 * The cases for curves and for a cluster's working copy need neither game nor engine.
 */
#include <glm/gtc/matrix_transform.hpp>

#include "app/screens/PopupManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "engine/RegisterEngine.h"
#include "engine/graphics/recording/RecordingGraphics.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Layers.h"
#include "engine/world/Camera.h"
#include "engine/world/ParticleSystem.h"
#include "model/communities/CommunityModel.h"
#include "reflect/Json.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "world/camera/CinematicPoint.h"
#include "world/effects/CustomParticleColliderBehaviour.h"
#include "world/effects/GlobalEventMeshSwitcherBehaviour.h"
#include "world/effects/LocationUpgradeParticleGenerator.h"
#include "world/effects/MaterialConfigSwitcherBehaviour.h"
#include "world/effects/ParticleColliderBehaviour.h"
#include "world/effects/ParticleSwitcherBehaviour.h"
#include "world/effects/WaterRootBehaviour.h"
#include "world/localmap/LocalMapLocationBehaviour.h"
#include "world/painter/InstanceRenderer.h"
#include "world/trees/TreesContainer.h"

// Declared by hand here; the DrawnWorldTest constructor calls it before it adds an
// InstanceRenderer to an object.
void RegisterWorldPainter();

namespace {

using engine::Ref;
using engine::SceneObject;
using engine::Vector3;
using engine::Vector4;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

const Vector4 White(1);
const Vector4 Red(1, 0, 0, 1);

// Moves along the ground, with y at 0. The tests tell instances apart by the x they were given.
engine::Matrix4 At(float x, float z = 0) { return glm::translate(engine::Matrix4(1), {x, 0, z}); }

class LooksTest : public GameTest {};

TEST_F(LooksTest, AnEventChangesTheLookUntilItExpires) {
  Game& game = Play(R"({"player": {"PlayerLevel": 6}})");
  // The material is loaded once and read again after the event, so the second colour check shows
  // that a look changes this material in place.
  const auto water = engine::Engine::Get().GetResources().Load<engine::Material>("materials/Water");
  EXPECT_TRUE(game.Shows("Looks/Evening"));
  EXPECT_EQ(water->GetColor("_WaterColorDeep").ToText(), "#4890BCFF");
  game.Presentation().PopupManager->CloseAll();
  game.Wait(1);
  game.Shot("evening");

  game.Find<MaterialConfigSwitcherBehaviour>()->ChangeMaterialConfig("Snow");
  EXPECT_TRUE(game.Shows("Looks/Evening")) << "an unknown look changes nothing";
  // Drops what has been logged up to here, including whatever the unknown name caused.
  _log.Clear();

  // Ten days take the clock past the end of the event, and the frames after it give the switcher
  // time to notice.
  game.Skip(10 * 86400);
  game.Step(31);
  EXPECT_FALSE(game.Shows("Looks/Evening"));
  EXPECT_EQ(engine::Light::Main()->Object().Name, "Day");
  EXPECT_EQ(water->GetColor("_WaterColorDeep").ToText(), "#4E9CC2FF");
}

TEST_F(LooksTest, AToyStepsThroughItsStagesButNotTwiceInASecond) {
  Game& game = Play();
  game.Presentation().ScreenNavigatorManager->NavigateToTransform(&game.Object("Beacon").GetTransform());
  game.Wait(3);
  // A tap counts when a second has passed since the last tap that counted. The tap after 0.5 is
  // ignored, so the beam stays lit; 0.6 later it is 1.1 since the first tap, and the beam goes
  // out. If an ignored tap restarted the second, the third one would be too early.
  for (const auto& [pause, isLit] : {std::pair(0.0, true), {0.5, true}, {0.6, false}, {1.1, true}}) {
    game.Wait(pause);
    game.Tap("Beacon");
    EXPECT_EQ(game.Shows("Beacon/Beam"), isLit) << pause;
  }
  game.Shot("beacon");
}

TEST_F(LooksTest, FlagsOfAnEventThatIsOverStayAtTheirFirstStage) {
  Game& game = Play();
  game.Skip(30 * 86400);
  const auto flags = Stage(game, R"({"Name": "Flags", "Children": [{"Name": "First"}, {"Name": "Last"}], "Components": [
      {"Type": "GlobalEventMeshSwitcherBehaviour", "CommunityId": 1, "Meshes": ["#First", "#Last"]}]})")
                         .GetComponent<GlobalEventMeshSwitcherBehaviour>();
  // Switching the component off and on makes it choose its mesh again, now that the event is over.
  flags->SetEnabled(false);
  flags->SetEnabled(true);
  EXPECT_TRUE(game.Shows("Flags/First"));
  EXPECT_THAT(_log.Faults(), testing::IsEmpty());
}

TEST_F(LooksTest, FlagsShowTheProgressOfThePlayersTeam) {
  Game& game = Play(
      R"({"player": {"PlayerLevel": 5}, "communities": {"SelectedCommunityTeams": [{"CommunityId": 1, "CommunityTeamId": 2}]}})");
  const auto flags = game.Find<GlobalEventMeshSwitcherBehaviour>();
  const auto shown = [&] {
    return std::ranges::count_if(flags->Meshes, [](const auto& flag) { return flag->IsActive(); });
  };
  EXPECT_EQ(shown(), 3) << "the server says 54";
  // The expected counts fit one flag plus one for each full 25 of progress: 0 gives 1, 50 gives 3,
  // 99.9 still gives 4 and 100 gives 5. The server's 54 gives 3 in the same way.
  for (const auto& [progress, count] : {std::pair(0.0f, 1), {50, 3}, {99.9f, 4}, {100, 5}}) {
    // The progress is written straight into the model, so the flags are switched off and on below
    // to make them read it.
    game.Get<ICommunityModel>()->TeamLeaderBoard()->GetPlayerTeam(1, "2")->Progress = progress;
    flags->SetEnabled(false);
    flags->SetEnabled(true);
    EXPECT_EQ(shown(), count) << progress;
  }
}

TEST_F(LooksTest, TheGeneratorGivesEachLocationItsEffectPoints) {
  Play();
  SceneObject& region = SceneObject::New("Region");
  auto& location = SceneObject::New("Mill", &region).AddComponent<LocalMapLocationBehaviour>();
  location.LocationId = 10;
  auto& point = location.Object().AddComponent<CinematicPoint>();
  // The location and its point must exist before Generate runs, because it hands the new points to
  // what it finds. Effects stands beside Mill, so the path expected below shows that the points
  // hang under the generator, in a group named after LocationId 10.
  SceneObject::New("Effects", &region).AddComponent<LocationUpgradeParticleGenerator>().Generate();
  EXPECT_EQ(point.ParticleSwither->Particles.at(0).Positions.back()->Object().Path(),
            "Region/Effects/LocationUpgradeParticles_10/LocationUpgradePoint_10_3");
}

/// Without a game, on a device that writes down what it is asked.
class DrawnWorldTest : public testing::Test {
 protected:
  // The members are already built when this body runs. The types are registered before the first
  // object is made, and the camera is tagged so that the tests can get it from Camera::Main.
  DrawnWorldTest() {
    engine::RegisterEngine();
    RegisterWorldPainter();
    SceneObject& camera = SceneObject::New("Camera");
    camera.Tag = "MainCamera";
    camera.GetTransform().SetPosition({0, 0, -10});
    camera.AddComponent<engine::Camera>();
    _mesh = _engine.GetResources().Load<engine::Mesh>("models/station/parts/Bush");
    _renderer = &SceneObject::New("Painter").AddComponent<Tarlen::InstanceRenderer>();
  }

  // The instances get no colours, and one material serves for both material arguments. The cluster
  // is returned so that a test can change it after the renderer has it.
  Shared<Tarlen::InstanceCluster> Paint(std::vector<engine::Matrix4> places) {
    const auto cluster =
        MakeShared<Tarlen::InstanceCluster>(_mesh, &_material, &_material, Tarlen::Instances{std::move(places), {}});
    _renderer->AddCluster(cluster);
    return cluster;
  }
  /// The calls of the next frame that begin like this.
  std::vector<std::string> Frame(std::string_view kind) {
    // Each call runs a frame of its own and throws away the calls of the one before. The filter
    // works on the recording itself, so two kinds of calls can't be read from the same frame by
    // calling this twice.
    _graphics.Calls.clear();
    _engine.Step();
    std::erase_if(_graphics.Calls, [&](const std::string& call) { return !call.starts_with(kind); });
    return _graphics.Calls;
  }

  // The order of these members matters. The folder must exist before the engine takes its path,
  // and since members are destroyed in reverse, the device and the folder outlive the engine.
  engine::RecordingGraphics _graphics;
  TempFolder _folder;
  engine::Engine _engine{{.DataFolder = _folder.Path()}};
  engine::Material _material;
  Ref<engine::Mesh> _mesh;
  Ref<Tarlen::InstanceRenderer> _renderer;
};

TEST_F(DrawnWorldTest, ZonesSwitchTheEffectsOfWhatPassesThem) {
  using namespace engine::Layers;
  // A smoke zone stops the emission inside and starts it again afterwards; an icebreak zone does
  // the opposite. A vehicle on another layer than the zone, or a zone on the default layer, leaves
  // the particles as they were.
  const struct {
    int Zone, Vehicle;
    bool PlaysInside, PlaysAfterwards;
  } cases[] = {{SmokeCollider, SmokeCollider, false, true},
               {IcebreakCollider, IcebreakCollider, true, false},
               {SmokeCollider, Default, true, true},
               {Default, Default, true, true}};
  for (const auto& each : cases) {
    SceneObject& zone = SceneObject::New("Zone");
    zone.Layer = each.Zone;
    zone.AddComponent<engine::BoxCollider>().IsTrigger = true;
    zone.AddComponent<ParticleColliderBehaviour>();
    SceneObject& vehicle = SceneObject::New("Vehicle");
    vehicle.Layer = each.Vehicle;
    vehicle.AddComponent<engine::BoxCollider>();
    // The particles hang below the vehicle, while the collider is on the vehicle itself, so the
    // zone has to look through the children of what enters it.
    auto& smoke = SceneObject::New("Smoke", &vehicle).AddComponent<engine::ParticleSystem>();
    _engine.Step();
    EXPECT_EQ(smoke.Emission, each.PlaysInside) << each.Zone << each.Vehicle;
    // Nine units to the side take the vehicle out of the box, and the next step reports that it
    // has left.
    vehicle.GetTransform().SetPosition({9, 0, 0});
    _engine.Step();
    EXPECT_EQ(smoke.Emission, each.PlaysAfterwards) << each.Zone << each.Vehicle;
    // Both objects go at once, or the next case would start with the old zone still at the origin.
    zone.DestroyImmediate();
    vehicle.DestroyImmediate();
  }
}

TEST_F(DrawnWorldTest, ACustomZoneReachesOnlyThePartsThatItNames) {
  SceneObject& vehicle = SceneObject::New("Vehicle");
  auto& smoke = SceneObject::New("Smoke", &vehicle).AddComponent<engine::ParticleSystem>();
  auto& steam = SceneObject::New("Steam", &vehicle).AddComponent<engine::ParticleSystem>();
  auto& zone = SceneObject::New("Zone").AddComponent<CustomParticleColliderBehaviour>();
  // The last two flags are the emission inside and afterwards. Sails names a part the vehicle
  // lacks, which must not keep the Steam entry from working; Smoke has no entry and goes on
  // emitting.
  zone.Settings = {{"Sails", "", "", false, false}, {"Steam", "Hiss", "", false, true}};
  zone.ApplySettings(vehicle, true);
  EXPECT_THAT((std::vector{smoke.Emission, steam.Emission}), ElementsAre(true, false));
  zone.ApplySettings(vehicle, false);
  EXPECT_TRUE(steam.Emission && steam.IsPlaying());
}

TEST_F(DrawnWorldTest, WaterBlendsItsEdgeOnlyWhereTheDeviceKeepsDepth) {
  auto& water = SceneObject::New("Water").AddComponent<WaterRootBehaviour>();
  water.UpdateShader();
  // ElementsAre allows one keyword, so the second check below also proves that the ON keyword was
  // taken away. The abilities are read at each UpdateShader, not once at the start.
  EXPECT_THAT(_graphics.GlobalKeywords, ElementsAre("WATER_EDGEBLEND_ON"));
  EXPECT_TRUE(engine::Camera::Main()->DepthTexture);
  _graphics.Abilities.DepthTextures = false;
  water.UpdateShader();
  EXPECT_THAT(_graphics.GlobalKeywords, ElementsAre("WATER_EDGEBLEND_OFF"));
}

TEST_F(DrawnWorldTest, TreesAreDrawnByKindInBatches) {
  SceneObject& points = SceneObject::New("Points");
  // The kind is the name without its last number: Old_Oak_17 belongs to Old_Oak, although the kind
  // has an underscore too.
  for (int i = 0; i < 2500; ++i) SceneObject::New("Old_Oak_" + std::to_string(i), &points);
  SceneObject::New("Pine_1", &points).GetTransform().SetPosition({5, 2, 5});
  Trees trees = *TreesBuilder::Build(&points);
  ASSERT_THAT(trees.Clusters, SizeIs(1));
  // The oaks stand at the origin and the pine at (5, 2, 5). The box reaches 10 above the foot of
  // the pine, hence the 12.
  EXPECT_EQ(trees.Clusters[0].Bounds, engine::Bounds::FromMinMax({0, 0, 0}, {5, 12, 5}));

  LogCapture log;
  trees.InitInstancedMeshes({{"Old_Oak", _mesh}});
  EXPECT_THAT(log.Faults(), ElementsAre(HasSubstr("Tree mesh 'Pine' not found")));
  trees.DrawInstanced(engine::Camera::Main(), &_material, false);
  // Frame empties the recording before it steps, so these draws show that DrawInstanced leaves its
  // work for the next frame. The oaks come in 1023 + 1023 + 454 = 2500, and the pine is drawn in
  // spite of its missing mesh.
  EXPECT_THAT(Frame("Draw"), ElementsAre(EndsWith(" 1023 instances"), HasSubstr(": 1 instance"),
                                         EndsWith(" 1023 instances"), EndsWith(" 454 instances")));
}

TEST_F(DrawnWorldTest, AnUnknownTreeGetsTheFirstMeshOfTheList) {
  LogCapture log;
  engine::Mesh grove;
  TreeBatch batch{.InstancedMeshName = "Cactus"};
  // Pine is listed before Grove, so the test would fail if the fallback were the first name in the
  // alphabet.
  batch.InitInstancedMesh({{"Pine", _mesh}, {"Grove", &grove}});
  EXPECT_EQ(batch.InstancedMesh, _mesh);
}

TEST_F(DrawnWorldTest, AWeakDeviceDrawsAClusterInBatches) {
  Paint(std::vector(2500, At(0)));
  EXPECT_THAT(Frame("Draw"), SizeIs(1));
  // With too few vertex buffers the 2500 instances go out in batches of at most 1023, which leaves
  // 454 for the third. Without the fallback such a device draws nothing.
  _graphics.Abilities.VertexBuffers = 1;
  EXPECT_THAT(Frame("Draw"),
              ElementsAre(EndsWith(" 1023 instances"), EndsWith(" 1023 instances"), EndsWith(" 454 instances")));
  _renderer->enableFallback = false;
  EXPECT_THAT(Frame("Draw"), IsEmpty());
}

TEST_F(DrawnWorldTest, BuffersAreMadeAnewOnlyWhenCullingOrTheCountChanges) {
  engine::ComputeProgram program;
  program.Shader = "Culling";
  const auto cluster = Paint(std::vector(65, At(0)));
  cluster->cullingShader = &program;
  cluster->useCulling = _renderer->autoApplyModifiers = true;
  // 65 instances take two groups, which fits 64 to a group, rounded up. This first frame also
  // makes the buffers, so the next one has none to make.
  EXPECT_THAT(Frame("Dispatch"), ElementsAre("Dispatch Culling: 2 x 1 x 1"));
  EXPECT_TRUE(_material.IsKeywordEnabled("ENABLE_CULLING"));
  EXPECT_THAT(Frame("Make buffer"), IsEmpty());

  cluster->AddInstance(At(1), Red);
  // One more instance makes 66, and a matrix of 16 floats takes 64 bytes.
  EXPECT_THAT(Frame("Make buffer"), testing::Contains("Make buffer: 66 x 64 bytes"));
  cluster->useCulling = false;
  EXPECT_THAT(Frame("Make buffer"), SizeIs(4));
  EXPECT_FALSE(_material.IsKeywordEnabled("ENABLE_CULLING"));
  EXPECT_THAT(Frame("Dispatch"), IsEmpty());
}

TEST_F(DrawnWorldTest, AnAssetIsDrawnAfterTheOwnClustersUntilItIsRemoved) {
  const auto hedges = _engine.GetResources().Load<Tarlen::InstanceClusterAsset>("painted/StationHedges");
  _renderer->AddCluster(hedges);
  const auto own = Paint({At(0)});
  // The asset was added first, yet the search meets the renderer's own cluster before it. The
  // second search passes over that one because it has a single instance.
  EXPECT_EQ(_renderer->FindCluster([](Tarlen::ICluster&) { return true; }), own.get());
  EXPECT_EQ(_renderer->FindCluster([](Tarlen::ICluster& each) { return each.GetCount() > 1; }), hedges.get());
  EXPECT_THAT(Frame("Draw"), SizeIs(2));

  _renderer->RemoveCluster(*hedges);
  EXPECT_FALSE(_renderer->HasCluster(*hedges));
  EXPECT_THAT(Frame("Draw"), SizeIs(1));
}

TEST_F(DrawnWorldTest, AWalkThatIsToldToStopGoesOnWithTheAssets) {
  const auto hedges = _engine.GetResources().Load<Tarlen::InstanceClusterAsset>("painted/StationHedges");
  _renderer->AddCluster(hedges);
  const auto first = Paint({At(0)});
  Paint({At(1)});
  std::vector<const Tarlen::ICluster*> walked;
  _renderer->ForEachCluster([&](Tarlen::ICluster& each) {
    walked.push_back(&each);
    // True means stop. It ends the walk through the own clusters, so the second is left out, but
    // the assets are still visited.
    return true;
  });
  EXPECT_THAT(walked, ElementsAre(first.get(), hedges.get()));
}

TEST(InstanceClusterTest, EditsStayInTheWorkingCopy) {
  auto cluster = reflect::FromJson<Tarlen::InstanceCluster>(R"({"_matrixData": [
    [[1, 0, 0, 0], [0, 1, 0, 0], [0, 0, 1, 0], [7, 0, 0, 1]]]})");
  cluster.AddInstance(At(1), White);
  cluster.AddInstance(At(2), Red);
  // The last instance moves into the gap: 7, 1, 2 becomes 2, 1, and its colour moves with it. An
  // index kept from before a removal may therefore mean another instance.
  cluster.RemoveInstance(0);
  EXPECT_EQ(cluster.GetCount(), 2);
  EXPECT_EQ(cluster.GetInstanceMatrix(0), At(2));
  EXPECT_EQ(cluster.GetInstanceColor(0), Red);
  // Dispose drops the working copy, so the count and the matrix come from the loaded data again.
  cluster.Dispose();
  EXPECT_EQ(cluster.GetCount(), 1);
  EXPECT_EQ(cluster.GetInstanceMatrix(0), At(7));
}

TEST_F(DrawnWorldTest, ModifiersChangeTheInstancesInTheirVolumeUpToTheLastBinsEdge) {
  auto& paint = SceneObject::New("Paint").AddComponent<Tarlen::TRColorModifier>();
  paint.color = {1, 0, 0, 1};
  // The bounds are centred on the object: 4 wide around 2300 reaches from 2298 to 2302, and 2 deep
  // reaches 1 to either side. The instance at (2302, 1) lies on the corner and still counts;
  // 2302.5 is outside.
  paint.bounds = {0, 0, 4, 2};
  paint.GetTransform().SetPosition({2300, 0, 0});
  auto& grow = SceneObject::New("Grow").AddComponent<Tarlen::TRScaleModifier>();
  grow.volumeType = Tarlen::ModifierVolumeType::SPHERE;
  grow.scale = Vector3(3);
  // The doubled scale makes the sphere reach 2 from the origin. Here the edge is outside: 1.99
  // grows and 2 doesn't.
  grow.GetTransform().SetLocalScale(Vector3(2));

  const Tarlen::Instances original{{At(0), At(1.99f), At(2), At(2302, 1), At(2302.5f), At(2500)},
                                   std::vector(6, White)};
  Tarlen::Instances rendered;
  Tarlen::InstanceClusterRenderer renderer;
  // The second pass writes into the same output. A scale of 3 and not 9 shows that it starts from
  // the originals. The empty entry in the list is passed over.
  for (int time = 0; time < 2; ++time) renderer.ApplyModifiers({&paint, nullptr, &grow}, 1000, original, rendered);
  EXPECT_THAT(rendered.Colors, ElementsAre(White, White, White, Red, White, White));
  EXPECT_EQ(rendered.Matrices[1], glm::scale(At(1.99f), Vector3(3)));
  EXPECT_EQ(rendered.Matrices[2], At(2));
}

TEST(CurveTest, BecomesBezierWithWholeSegments) {
  // A Bezier curve needs 3n + 1 points, and those left over are cut: 6 points keep 4, and 8 keep
  // 7.
  for (const auto& [before, after] : {std::pair(0, 0), {3, 1}, {6, 4}, {7, 7}, {8, 7}}) {
    Tarlen::Curve curve;
    curve.points.resize(before);
    curve.SetType(Tarlen::CurveType::BEZIER);
    EXPECT_THAT(curve.points, SizeIs(after));
  }
  Tarlen::Curve curve;
  curve.SetType(Tarlen::CurveType::BEZIER);
  curve.AddPoint({0, 0, 0});
  curve.AddPoint({0, 0, 10});
  EXPECT_THAT(curve.points, ElementsAre(Vector3(0, 0, 0), Vector3(-1, 0, 0), Vector3(-1, 0, 10), Vector3(0, 0, 10)));
  // The control points weigh 3/8 each in the middle, so x is 2 * 3/8 * -1 = -0.75.
  EXPECT_EQ(curve.GetPoint(0.5f), Vector3(-0.75f, 0, 5));
  EXPECT_EQ(curve.GetNormal(0.5f), Vector3(-1, 0, 0));
  curve.AddPoint({0, 0, 20});
  curve.points[4] = {2, 0, 12};
  curve.MirrorAllControlPoints(true);
  // The point is mirrored through its anchor at (0, 0, 10): twice the anchor minus (2, 0, 12) is
  // (-2, 0, 8).
  EXPECT_EQ(curve.points[2], Vector3(-2, 0, 8));
}

TEST(CurveTest, IsWalkedByItsParameterOrByItsLength) {
  Tarlen::Curve curve;
  // Three floats make a point, and the seventh is left over and ignored.
  curve.SetFromFloats(std::vector<float>{0, 0, 0, 10, 0, 0, 7});
  for (const float u : {0.0f, 0.5f, 1.0f}) EXPECT_NEAR(curve.GetUtoTmapping(u), u, 1e-5);
  curve.AddPoint({40, 0, 0});
  // The segments are 10 and 30 long. Half of the parameter is the middle point at 10, while half
  // of the length is 20. A parameter beyond 1 ends at the last point.
  EXPECT_EQ(curve.GetPoint(0.5f).x, 10);
  EXPECT_NEAR(curve.GetUniformPoint(0.5f).x, 20, 0.01);
  EXPECT_EQ(curve.GetPoint(2).x, 40);
}

}  // namespace
