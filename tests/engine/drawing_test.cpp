/*
 * Runs the whole engine one frame at a time and checks what it draws, in two ways. CallsTest
 * records the graphics calls of a frame and compares their text, while PixelTest renders to a
 * hidden display of 128 by 128 and reads pixels back. Both can build a scene from WorldTest's
 * camera and squares; a test then changes something, calls Step and looks at the result. With the
 * camera ten units away a unit is about 11 pixels, so squares at x -2 and 2 have their middles
 * near pixels 42 and 86.
 */
#include <gmock/gmock.h>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/RegisterEngine.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/FramePainter.h"
#include "engine/graphics/InstancedDraw.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/MeshFile.h"
#include "engine/graphics/RenderSettings.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/graphics/SpriteAtlas.h"
#include "engine/graphics/opengl/OpenGLGraphics.h"
#include "engine/graphics/recording/RecordingGraphics.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/window/Display.h"
#include "engine/world/Camera.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using engine::Color;
using engine::Color32;
using engine::Matrix4;
using engine::SceneObject;
using engine::Vector3;
using testing::Contains;
using testing::HasSubstr;
using testing::Not;

/// From -1 to 1, facing a viewer who looks along z.
std::unique_ptr<engine::Mesh> MakeSquare() {
  auto mesh = std::make_unique<engine::Mesh>();
  mesh->Name = "Square";
  // Lower left, upper left, upper right, lower right: clockwise as seen by the camera at -z, and
  // both triangles keep that turn. The other way round the squares would show it their backs and
  // not be drawn.
  mesh->Vertices = {{{-1, -1, 0}}, {{-1, 1, 0}}, {{1, 1, 0}}, {{1, -1, 0}}};
  mesh->Indices = {0, 1, 2, 2, 3, 0};
  mesh->Changed();
  return mesh;
}

Matrix4 At(float x, float y, float z = 0) { return glm::translate(Matrix4(1), Vector3(x, y, z)); }

// The order of the members matters: folder and log capture are made before the engine and go after
// it. Scene objects get the mesh and the material by address, so the fixture keeps both for the
// whole test.
class WorldTest : public testing::Test {
 protected:
  WorldTest() {
    engine::RegisterEngine();
    _material.Name = "Paint";
  }

  engine::Camera& AddCamera() {
    engine::Camera& camera = SceneObject::New("Camera").AddComponent<engine::Camera>();
    camera.GetTransform().SetPosition({0, 0, -10});
    camera.Background = {0, 0, 1, 1};
    return camera;
  }
  // All squares share one mesh and one material, which is what lets them be joined into one draw
  // call. A test that needs a difference replaces either through the returned renderer.
  engine::MeshRenderer& AddSquare(Vector3 place) {
    SceneObject& object = SceneObject::New("Square");
    object.GetTransform().SetPosition(place);
    object.AddComponent<engine::MeshFilter>().Mesh = _square.get();
    auto& renderer = object.AddComponent<engine::MeshRenderer>();
    renderer.SetSharedMaterial(&_material);
    return renderer;
  }

  TempFolder _data;
  LogCapture _log;
  engine::Engine _engine{{.DataFolder = _data.Path()}};
  std::unique_ptr<engine::Mesh> _square = MakeSquare();
  engine::Material _material{"World"};
};

/// Looks at the calls.
class CallsTest : public WorldTest {
 protected:
  // Clears the record first, so the result holds this frame alone. It is a reference into the
  // recorder, and the next Step changes it.
  const std::vector<std::string>& Step() {
    _graphics.Calls.clear();
    _engine.Step();
    return _graphics.Calls;
  }
  engine::RecordingGraphics _graphics;
};

/// Looks at the pixels, without a display.
class PixelTest : public WorldTest {
 protected:
  static constexpr int Size = 128;

  Color32 PixelAt(int x, int y) { return engine::Graphics::Get().Capture()->GetTexel(x, y); }

  engine::Display _display{{.Width = Size, .Height = Size, .Hidden = true}};
};

TEST_F(CallsTest, EqualThingsAreDrawnInOneCall) {
  engine::RenderSettings::Get().Shadows = engine::ShadowQuality::Off;
  AddCamera();
  AddSquare({-2, 0, 0});
  AddSquare({2, 0, 0});
  // Behind the camera at z -10, so it is left out and the shared call counts 2 instances instead
  // of 3.
  AddSquare({0, 0, -50});
  engine::MeshRenderer& own = AddSquare({0, 2, 0});
  own.OwnMaterial().Name = "Own";
  // The calls of this first frame are dropped; the exact list below is that of the frame after it.
  Step();
  EXPECT_THAT(Step(), testing::ElementsAre("View", "Clear #0000FFFF", "Draw Square/0 with Paint: 2 instances",
                                           "Draw Square/0 with Own: 1 instance", "View", "Present"));
  own.SetEnabled(false);
  EXPECT_THAT(Step(), testing::Not(Contains(HasSubstr("Own"))));
}

// The squares are 11, 15 and 19 units from the camera, added from the nearest on. The opaque one
// is drawn first although it is farthest. The transparent ones follow from 15 to 11, because each
// blends with what is already behind it.
TEST_F(CallsTest, ClearThingsComeLastFromTheFarthest) {
  AddCamera();
  engine::Material glass("World");
  glass.Name = "Glass";
  glass.Blending = engine::Blending::Transparent;
  std::unique_ptr<engine::Mesh> near = MakeSquare();
  near->Name = "Near";
  engine::MeshRenderer& first = AddSquare({0, 0, 1});
  first.GetComponent<engine::MeshFilter>()->Mesh = near.get();
  first.SetSharedMaterial(&glass);
  AddSquare({0, 0, 5}).SetSharedMaterial(&glass);
  AddSquare({0, 0, 9});
  std::vector<std::string> draws = Step();
  std::erase_if(draws, [](const std::string& call) { return !call.starts_with("Draw"); });
  EXPECT_THAT(draws, testing::ElementsAre(HasSubstr("Paint"), HasSubstr("Square/0 with Glass"), HasSubstr("Near/0")));
}

TEST_F(CallsTest, WhatDissolvesUnseenIsGoneInTheNextPicture) {
  auto& painter = _engine.Service<engine::FramePainter>();
  painter.Dissolve(1);
  EXPECT_THAT(Step(), Contains(HasSubstr("Overlay kept picture")));
  painter.IsPaused = true;
  Step();
  painter.IsPaused = false;
  EXPECT_THAT(Step(), Not(Contains(HasSubstr("Overlay kept picture"))));
}

TEST_F(CallsTest, ASkinBendsWithItsJoints) {
  SceneObject& body = SceneObject::New("Body");
  auto& skin = body.AddComponent<engine::SkinnedMeshRenderer>();
  EXPECT_FALSE(skin.GetMesh());
  const auto square = MakeSquare();
  SceneObject& sail = SceneObject::New("Sail");
  sail.GetTransform().SetPosition({5, 0, 0});
  std::vector<engine::Ref<SceneObject>> joints;
  for (const float x : {-1.0f, 1.0f}) {
    joints.push_back(&SceneObject::New("Joint", &sail));
    joints.back()->GetTransform().SetLocalPosition({x, 1, 0});
  }
  // The component is added while the object is inactive, so that mesh and joints are set when it
  // wakes. Where the joints stand then is the rest pose, and moving them later bends the mesh.
  sail.SetActive(false);
  auto& bending = sail.AddComponent<engine::SkinnedMeshRenderer>();
  bending.Mesh = square.get();
  bending.Joints = joints;
  sail.SetActive(true);
  joints[1]->GetTransform().SetLocalPosition({1, 3, 0});
  _engine.Step();
  const std::vector<engine::Vertex>& bent = bending.GetMesh()->Vertices;
  // The joints rest on the two upper corners. Corner 1 stays with the left joint, corner 2 rises
  // by 2 with the right one. Corner 3 starts at y -1 and would reach 1 if it followed the right
  // joint wholly, so an end between 0 and 1 means that this joint has more than half of the
  // weight. The sail's own x of 5 does not show in these positions.
  EXPECT_EQ(bent[1].Position, Vector3(-1, 1, 0));
  EXPECT_EQ(bent[2].Position, Vector3(1, 3, 0));
  EXPECT_GT(bent[3].Position.y, 0);
  EXPECT_LT(bent[3].Position.y, 1);
}

TEST_F(PixelTest, ShowsFrontSidesInTheirColour) {
  AddCamera();
  _material.SetColor("_Color", {1, 0.5f, 0, 1});
  engine::RenderSettings::Get().Ambient = Color();
  AddSquare({-2, 0, 0});
  // Turned by half a circle it shows its back, so the blue background remains at its middle.
  AddSquare({2, 0, 0}).GetTransform().SetEulerAngles({0, 180, 0});
  _engine.Step();
  EXPECT_EQ(PixelAt(42, 64), Color32(255, 128, 0));
  EXPECT_EQ(PixelAt(86, 64), Color32(0, 0, 255));
}

TEST_F(PixelTest, ThingsThrowShadows) {
  AddCamera();
  // Ambient and sun add up to 1 where the light reaches the wall. In the shadow 0.2 is left, about
  // 51 of 255, well below the bound of 80.
  engine::RenderSettings::Get().Ambient = {0.2f, 0.2f, 0.2f, 1};
  SceneObject::New("Sun").AddComponent<engine::Light>().Color = {0.8f, 0.8f, 0.8f, 1};
  engine::MeshRenderer& wall = AddSquare({0, 0, 5});
  wall.GetTransform().SetLocalScale({6, 6, 1});
  // It is not in the picture, yet its shadow falls on the middle of the wall. At the wall's
  // distance of 15 a unit is about 7 pixels, so pixel 30 is some 4.6 units to the left: still on
  // the wall, but clear of a shadow that reaches 1 unit to each side.
  AddSquare({0, 0, -12});  // behind the camera
  _engine.Step();
  EXPECT_LT(PixelAt(64, 64).R, 80);
  EXPECT_GT(PixelAt(30, 64).R, 200);
  wall.ReceiveShadows = false;
  _engine.Step();
  EXPECT_GT(PixelAt(64, 64).R, 200);
  wall.ReceiveShadows = true;
  engine::RenderSettings::Get().Shadows = engine::ShadowQuality::Off;
  _engine.Step();
  EXPECT_GT(PixelAt(64, 64).R, 200);
}

TEST_F(PixelTest, DrawsAHundredThousandAtOnce) {
  AddCamera();
  engine::RenderSettings::Get().Ambient = Color();
  engine::InstancedDraw draw{.Mesh = _square.get(), .Material = &_material};
  std::vector<engine::Vector4> colors;
  for (int i = 0; i < 100000; ++i) {
    // The column is i % 1000 and the row i / 1000 in whole numbers: 12345 gives column 345 at x
    // -1.55 and row 12 at y -3.8. The mesh is 2 wide and high, so each scaled piece is twice as
    // large as the step to the next, and no background shows between them.
    draw.Places.push_back(glm::scale(At(static_cast<float>(i % 1000) / 100 - 5, static_cast<float>(i / 1000) / 10 - 5),
                                     Vector3(0.01f, 0.1f, 1)));
    colors.emplace_back(i % 1000 < 500 ? 1 : 0, 1, 0, 1);
  }
  draw.Properties.SetVectorArray("_Color", colors);
  engine::DrawInstanced(draw);
  _engine.Step();
  EXPECT_EQ(PixelAt(30, 64), Color32(255, 255, 0));
  EXPECT_EQ(PixelAt(100, 64), Color32(0, 255, 0));
  _engine.Step();
  EXPECT_EQ(PixelAt(30, 64), Color32(0, 0, 255)) << "a draw counts for one frame";
}

TEST_F(PixelTest, AShaderWithoutAFileIsNamedAtEachStart) {
  AddCamera();
  AddSquare({0, 0, 0});
  _material.Shader = "Nowhere";
  // A start lasts three frames here, but the log may grow by one fault per start, not per frame.
  // ForgetFault is what lets the next round report the same shader again.
  for (std::size_t starts = 1; starts <= 2; ++starts) {
    for (int frame = 0; frame < 3; ++frame) _engine.Step();
    EXPECT_THAT(_engine.GetResources().Fault(), HasSubstr("shaders/Nowhere.glsl"));
    EXPECT_EQ(_log.Faults().size(), starts);
    _engine.GetResources().ForgetFault();
  }
}

/// The device decides which instances it draws.
TEST_F(PixelTest, CullsOnTheDevice) {
  const engine::Camera& camera = AddCamera();
  engine::RenderSettings::Get().Ambient = Color();
  engine::Graphics& graphics = engine::Graphics::Get();
  // Places 1 and 3 are in view, 0 is behind the camera and 2 is far to the side. As the first is
  // hidden, drawing just the first two places would miss the square at x -2: the draw has to go
  // through the list of visible ones.
  const std::vector<Matrix4> places{At(0, 0, -500), At(2, 0), At(9000, 0), At(-2, 0)};
  const auto matrices = graphics.MakeBuffer(places.size(), sizeof(Matrix4));
  const auto colors = graphics.MakeBuffer(places.size(), sizeof(engine::Vector4));
  const auto visible = graphics.MakeBuffer(places.size(), sizeof(std::uint32_t), engine::BufferUse::Append);
  const auto arguments = graphics.MakeBuffer(1, 5 * sizeof(std::uint32_t), engine::BufferUse::Arguments);
  matrices->SetData(places);
  colors->SetData(std::vector<engine::Vector4>(4, {0, 1, 0, 1}));
  arguments->SetData(std::vector<std::uint32_t>{6, 4, 0, 0, 0});

  engine::ComputeProgram culling;
  culling.Shader = "Culling";
  culling.SetBuffer("_matrixBuffer", matrices.get());
  culling.SetBuffer("_visibilityBuffer", visible.get());
  culling.SetMatrix("_cullingMatrix", camera.ProjectionMatrix() * camera.ViewMatrix());
  culling.SetFloat("_cullingDistance", 100);
  culling.SetFloat("_batchOffset", 0);
  // The shader appends behind the counter, so it has to be zero before Dispatch, or older entries
  // would be counted too.
  visible->SetCounter(0);
  graphics.Dispatch(culling, 1);
  // The offset of 4 is in bytes and meets the second number, the instance count: 6, 4 becomes 6,
  // 2.
  visible->CopyCounterTo(*arguments, 4);
  EXPECT_EQ(arguments->GetData<std::uint32_t>()[1], 2);

  _material.EnableKeyword("GPU_INSTANCES");
  _material.EnableKeyword("ENABLE_CULLING");
  engine::InstancedDraw draw{.Mesh = _square.get(), .Material = &_material};
  draw.Properties.SetBuffer("_matrixBuffer", matrices.get());
  draw.Properties.SetBuffer("_colorBuffer", colors.get());
  draw.Properties.SetBuffer("_visibilityBuffer", visible.get());
  draw.Arguments = arguments.get();
  draw.Around = {{0, 0, 0}, {5, 5, 5}};
  // The draw holds the addresses of mesh, material and buffers, which must therefore live until
  // Step has drawn them.
  engine::DrawInstanced(draw);
  _engine.Step();
  EXPECT_EQ(PixelAt(42, 64), Color32(0, 255, 0));
  EXPECT_EQ(PixelAt(86, 64), Color32(0, 255, 0));
  EXPECT_EQ(PixelAt(64, 64), Color32(0, 0, 255));
}

class CanvasPixelTest : public PixelTest {
 protected:
  CanvasPixelTest() { _canvas.AddComponent<engine::Canvas>(); }

  // Anchors and pivot all lie in the parent's origin corner, so X and Y are distances from there.
  // For a child of the canvas they are the same coordinates that PixelAt takes.
  engine::Image& AddBox(SceneObject& parent, engine::Rect place, Color color) {
    SceneObject& object = SceneObject::New("Box", &parent);
    object.GetTransform().AsRect()->SetAnchoring(
        {{0, 0}, {0, 0}, {0, 0}, {place.X, place.Y}, {place.Width, place.Height}});
    auto& image = object.AddComponent<engine::Image>();
    image.Color = color;
    return image;
  }

  SceneObject& _canvas = SceneObject::New("Canvas");
};

TEST_F(CanvasPixelTest, LaterSiblingsLieAboveAndMasksCut) {
  const Color red{1, 0, 0, 1};
  AddBox(_canvas, {0, 0, 60, 60}, {0, 0, 1, 1});
  engine::Image& window = AddBox(_canvas, {40, 0, 40, 60}, {0, 1, 0, 1});
  window.Object().AddComponent<engine::Mask>();
  // The window begins at x 40, so on the canvas this box covers x 20 to 50 and y 10 to 40. The
  // mask cuts it at 40: pixels 30 and 39 show the blue box, 42 is red at y 20 and the window's
  // green at y 5.
  AddBox(window.Object(), {-20, 10, 30, 30}, red);
  _engine.Step();
  EXPECT_EQ(PixelAt(30, 20), Color32(0, 0, 255));
  EXPECT_EQ(PixelAt(42, 5), Color32(0, 255, 0));
  EXPECT_EQ(PixelAt(42, 20), Color32(red));
  EXPECT_EQ(PixelAt(39, 20), Color32(0, 0, 255)) << "left of the mask";
  EXPECT_EQ(PixelAt(100, 100), Color32(0, 0, 0));
}

TEST_F(CanvasPixelTest, FramesKeepTheirCorners) {
  const auto texture = std::make_shared<engine::Texture>(6, 6);
  std::vector<Color32> texels(36, Color32(0, 255, 0));
  for (const std::size_t corner : {0, 1, 6, 7}) texels[corner] = Color32(255, 0, 0);
  texture->SetTexels(texels);
  texture->Smooth = false;
  engine::Sprite sprite(texture);
  sprite.Border = {2, 2, 2, 2};
  engine::Image& image = AddBox(_canvas, {10, 10, 100, 100}, Color());
  image.Sprite = &sprite;
  // Slicing keeps the border of 2 texels at 2 pixels and stretches the rest. If all 6 texels were
  // stretched over 100 pixels, the red corner would be 33 pixels wide and pixel 13 would be red.
  image.Kind = engine::ImageType::Sliced;
  _engine.Step();
  EXPECT_EQ(PixelAt(11, 11), Color32(255, 0, 0));
  EXPECT_EQ(PixelAt(13, 11), Color32(0, 255, 0));
  EXPECT_EQ(PixelAt(100, 100), Color32(0, 255, 0));
}

TEST_F(CanvasPixelTest, ALowFrameKeepsItsEdgeBetweenItsCorners) {
  const auto texture = std::make_shared<engine::Texture>(24, 24);
  std::vector<Color32> texels(24 * 24, Color32(0, 255, 0));
  for (std::size_t row = 0; row < 24; ++row) texels[row * 24] = Color32(255, 0, 0);
  texture->SetTexels(texels);
  engine::Sprite sprite(texture);
  sprite.Border = {2, 2, 2, 2};
  // A height of 8 leaves 4 pixels between the corners for the 20 texels of the middle. Even
  // squeezed like that, the red edge of one texel must not take on any green from beside it.
  engine::Image& image = AddBox(_canvas, {10, 10, 60, 8}, Color());
  image.Sprite = &sprite;
  image.Kind = engine::ImageType::Sliced;
  _engine.Step();
  for (int y = 10; y < 18; ++y) EXPECT_EQ(PixelAt(10, y), Color32(255, 0, 0)) << y;
}

/// A dark cover with a hole: it tells the shader where with its vertices.
class Cover : public engine::Graphic {
 public:
  engine::Vector3 Hole;
  engine::Vector4 Middle;
  bool IsCircle = false;
  void Populate(engine::MeshBuilder& mesh) override {
    mesh.AddQuad(GetRect().LocalRect(), {0, 0, 1, 1}, *Color);
    for (engine::Vertex& corner : mesh.Vertices) {
      // The normal carries the shape instead of a direction. For the rounded hole it is equal at
      // all corners and so reaches each pixel unchanged; for the circle x and y are the corner's
      // position, which is interpolated to the place of the pixel.
      corner.Normal = IsCircle ? Vector3(corner.Position.x, corner.Position.y, Hole.z) : Hole;
      corner.SecondCoordinates = Middle;
    }
  }
  BOOST_DESCRIBE_CLASS(Cover, (), (), (), ())
};

TEST_F(CanvasPixelTest, CoversHaveHoles) {
  AddBox(_canvas, {0, 0, 128, 128}, {0, 1, 0, 1});
  auto& cover = SceneObject::New("Cover", &_canvas).AddComponent<Cover>();
  cover.GetRect().SetAnchoring({{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {0, 0}});
  cover.Color = Color{1, 0, 0, 1};
  cover.Material = _engine.GetResources().Load<engine::Material>("materials/RoundedHole");
  // The hole is 60 by 20 around pixel 74, 64, so it spans 44 to 104 and 54 to 74, with a corner
  // radius of 8. Pixel 102, 73 is inside that box, but 6 and 7 pixels from the middle of the
  // corner's circle at 96, 66, and so about 9.2 away.
  cover.Hole = {60, 20, 8};
  cover.Middle = {10, 0, 0, 0};
  _engine.Step();
  EXPECT_EQ(PixelAt(74, 64), Color32(0, 255, 0));
  EXPECT_EQ(PixelAt(102, 64), Color32(0, 255, 0));
  EXPECT_EQ(PixelAt(102, 73), Color32(255, 0, 0)) << "the corner is round";
  EXPECT_EQ(PixelAt(74, 76), Color32(255, 0, 0));
  cover.Material = _engine.GetResources().Load<engine::Material>("materials/CircularHole");
  cover.IsCircle = true;
  cover.Hole.z = 20;
  _engine.Step();
  EXPECT_EQ(PixelAt(74, 82), Color32(0, 255, 0));
  EXPECT_EQ(PixelAt(74, 86), Color32(255, 0, 0));
}

/// Letters are as dark as their colour wherever the text stands: no pixel is shared with its neighbour.
TEST_F(CanvasPixelTest, TextIsSharpBetweenPixels) {
  AddBox(_canvas, {0, 0, 128, 128}, Color());
  SceneObject& object = SceneObject::New("Text", &_canvas);
  auto& text = object.AddComponent<engine::Text>();
  text.Value = "HHH";
  text.Size = 40;
  text.Color = Color{0, 0, 0, 1};
  text.Alignment = engine::TextAlignment::Center;
  text.GetRect().SetSizeDelta({120, 60});
  const auto soft = [&](float shift) {
    text.GetRect().SetAnchoredPosition({0, shift});
    _engine.Step();
    const auto picture = engine::Graphics::Get().Capture();
    int count = 0;
    for (int x = 0; x < Size; ++x) {
      for (int y = 0; y < Size; ++y) {
        const int value = picture->GetTexel(x, y).R;
        if (value > 20 && value < 235) ++count;
      }
    }
    return count;
  };
  // Zero soft pixels would make the comparisons below hold for a text that is not drawn. Equal
  // counts mean that the text is set to whole pixels: otherwise the level edges of the letters
  // would turn into grey rows.
  const int whole = soft(0);
  EXPECT_GT(whole, 0);
  EXPECT_EQ(soft(0.5f), whole);
  EXPECT_EQ(soft(0.3f), whole);
}

TEST_F(CallsTest, UnchangedCanvasesStayOnTheDevice) {
  SceneObject& canvas = SceneObject::New("Canvas");
  canvas.AddComponent<engine::Canvas>();
  auto& image = SceneObject::New("Image", &canvas).AddComponent<engine::Image>();
  EXPECT_THAT(Step(), Contains("Upload Canvas"));
  EXPECT_THAT(Step(), testing::AllOf(Contains(HasSubstr("Draw Canvas")), testing::Not(Contains("Upload Canvas"))));
  image.Color = Color{1, 0, 0, 1};
  EXPECT_THAT(Step(), Contains("Upload Canvas"));
}

TEST_F(PixelTest, TheGalleryShowsItsElements) {
  _engine.GetScenes().Load("ElementGallery");
  _engine.Step();
  _engine.Step();
  EXPECT_THAT(_log.Faults(), testing::IsEmpty());
  EXPECT_GT(PixelAt(64, 64).R, 200) << "the panel";
}

TEST_F(PixelTest, EveryMaterialCanBeDrawn) {
  AddCamera().DepthTexture = true;
  for (const engine::Ref<engine::Material>& material : _engine.GetResources().LoadAll<engine::Material>("materials")) {
    if (material->IsKeywordEnabled("GPU_INSTANCES")) continue;  // drawn from buffers only: see CullsOnTheDevice
    AddSquare({0, 0, 0}).SetSharedMaterial(material);
    _engine.Step();
    EXPECT_THAT(_log.Faults(), testing::IsEmpty()) << material->Path;
    // Switched on after the first material and left on. The squares stay in the scene, so
    // materials tried before are drawn again with it in the next round.
    engine::Graphics::Get().GlobalKeywords.insert("WATER_EDGEBLEND_ON");
  }
}

TEST_F(PixelTest, ReadsModelsAsModellingProgramsWriteThem) {
  AddCamera();
  engine::RenderSettings::Get().Ambient = Color();
  // Counter-clockwise for a viewer at -z, who has x on his left there.
  const auto mesh = engine::ReadMesh("v 1 -1 0 1 0 0\nv -1 -1 0 1 0 0\nv 0 1 0 1 0 0\nf 1 2 3\n");
  // The model gives colours but no normals, so the normal follows from the turn of the corners:
  // (-2, 0, 0) x (-1, 2, 0) = (0, 0, -4), towards the camera.
  EXPECT_NEAR(mesh->Vertices[0].Normal.z, -1, 0.001f);
  AddSquare({0, 0, 0}).GetComponent<engine::MeshFilter>()->Mesh = mesh.get();
  _engine.Step();
  EXPECT_EQ(PixelAt(64, 64), Color32(255, 0, 0));
  // A corner beyond the three given, a number with a tail and one too large for an integer: each
  // must be refused.
  for (const char* face : {"1 2 4", "1 2 3x", "1/99999999999999999999 2 3"})
    EXPECT_ANY_THROW(engine::ReadMesh(std::string("v 1 1 1\nv 2 1 1\nv 1 2 1\nf ") + face)) << face;
}

TEST_F(PixelTest, PicturesOfAFolderShareATexture) {
  engine::SpriteAtlas atlas;
  atlas.Folder = "Sprites/Icons";
  const Color32 corner = _engine.GetResources().Load<engine::Sprite>("Sprites/Icons/Coin")->Texture->GetTexel(64, 100);
  atlas.OnLoad();
  const engine::Ref<engine::Sprite> coin = atlas.GetSprite("Coin");
  ASSERT_TRUE(coin);
  EXPECT_EQ(coin->Texture, atlas.GetSprite("Train")->Texture);
  EXPECT_EQ(
      coin->Texture->GetTexel(static_cast<int>(coin->Rectangle.X) + 64, static_cast<int>(coin->Rectangle.Y) + 100),
      corner);
  EXPECT_FALSE(atlas.GetSprite("Nothing"));
}

}  // namespace
