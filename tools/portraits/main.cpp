// Draws the pictures of trains and buildings that lists and cards show, from their models.
#include <cstdio>
#include <limits>

#include "app/startup/RegisterApp.h"
#include "engine/RegisterEngine.h"
#include "engine/assets/Assets.h"
#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Texture.h"
#include "engine/resources/Resources.h"
#include "engine/window/Display.h"
#include "engine/world/Camera.h"

namespace {

using engine::SceneObject;
using engine::Vector3;

constexpr int Detail = 4;  // drawn so many times as large, for smooth edges

// One kind of picture: where its templates lie, where the pictures go, their size in texels and
// the direction they are seen from.
struct Series {
  std::string Templates;  ///< below content/assets
  std::string Pictures;   ///< below content/resources/Sprites
  int Width;
  int Height;
  Vector3 Look;  ///< of the camera, in degrees
};

/// Only what can be seen of a template: its components would ask for a running game.
void CopyLooks(const SceneObject& source, SceneObject& stage, std::vector<Vector3>& corners) {
  // Returning here leaves out everything below the object too, not just the object itself.
  if (!source.IsActiveSelf() || source.Name == "Truck") return;  // a locomotive is shown without its load
  const auto filter = source.GetComponent<engine::MeshFilter>();
  const auto renderer = source.GetComponent<engine::MeshRenderer>();
  if (filter && filter->Mesh && renderer) {
    // Copies hang directly below the stage instead of in their old tree, so they take the position
    // and rotation in the world. This fits as long as the stage itself is not moved, turned or
    // scaled.
    SceneObject& copy = SceneObject::New(source.Name, &stage);
    copy.GetTransform().SetPosition(source.GetTransform().Position());
    copy.GetTransform().SetRotation(source.GetTransform().Rotation());
    copy.GetTransform().SetLocalScale(source.GetTransform().Scale());
    copy.AddComponent<engine::MeshFilter>().Mesh = filter->Mesh;
    copy.AddComponent<engine::MeshRenderer>().SetSharedMaterials(renderer->SharedMaterials());
    // Every vertex is kept as a point in the world, from which Aim measures the model.
    for (const auto& vertex : filter->Mesh->Vertices)
      corners.push_back(copy.GetTransform().PointToWorld(vertex.Position));
  }
  // Comes after the test for a mesh, not inside it, because an object without one may still have
  // children to show.
  for (const SceneObject* child : source.Children()) CopyLooks(*child, stage, corners);
}

// Frames the model: turns the camera, puts it in front of the middle and narrows its view until
// the model just fits.
void Aim(engine::Camera& camera, const std::vector<Vector3>& corners, Vector3 look) {
  constexpr float Distance = 300;
  constexpr float Margin = 1.1f;
  const engine::Quaternion turn = engine::FromEuler(look);
  Vector3 least(std::numeric_limits<float>::max()), most = -least;
  for (const Vector3& corner : corners) {
    // Undoing the camera's turn gives the corners in its own axes, where x is the width and y the
    // height of the picture.
    least = glm::min(least, glm::inverse(turn) * corner);
    most = glm::max(most, glm::inverse(turn) * corner);
  }
  camera.GetTransform().SetRotation(turn);
  // The middle of the box, 300 back along the camera's own axis, is then turned into the world
  // again.
  camera.GetTransform().SetPosition(turn * ((least + most) / 2.0f - Vector3(0, 0, Distance)));
  // The tighter direction decides. A model 40 wide and 20 high in a picture of 384 by 216 needs 40
  // / 1.78 = 22.5 of height, more than its own 20, and the margin makes it 24.75. Seen from 300
  // away this is an angle of about 4.7 degrees.
  const float height = Margin * std::max(most.y - least.y, (most.x - least.x) / camera.Aspect());
  camera.FieldOfView = glm::degrees(2 * std::atan(height / 2 / Distance));
}

/// How much a texel differs before black and before white tells how clear it is.
std::string DrawCutOut(engine::Camera& camera) {
  const auto draw = [&](engine::Color background) {
    camera.Background = background;
    // The frame has to be drawn with the new background before it is captured.
    engine::Engine::Get().Step();
    return engine::Graphics::Get().Capture();
  };
  // The model must not change between the two frames, as they are compared texel by texel.
  const std::unique_ptr<engine::Texture> dark = draw({0, 0, 0, 1}), light = draw({1, 1, 1, 1});
  engine::Texture picture(dark->Width() / Detail, dark->Height() / Detail);
  std::vector<engine::Color32> texels;
  for (int y = 0; y < picture.Height(); ++y) {
    for (int x = 0; x < picture.Width(); ++x) {
      engine::Color own(0, 0, 0, 0);
      // Goes through a square of 4 by 4 texels: part 6 lies 2 to the right and 1 further in y.
      for (int part = 0; part < Detail * Detail; ++part) {
        const int left = x * Detail + part % Detail, low = y * Detail + part / Detail;
        const engine::Color shown = dark->GetTexel(left, low);
        own.R += shown.R;
        own.G += shown.G;
        own.B += shown.B;
        // Before white, a texel gains what the model lets through. With 0.2 before black and 0.7
        // before white it lets through 0.5, so it covers 0.5. One channel is enough, as both
        // backgrounds are grey.
        own.A += 1 - (engine::Color(light->GetTexel(left, low)).G - shown.G);
      }
      // The colours before black are already dimmed by their cover, so dividing by the summed
      // cover restores them: 0.2 / 0.5 is 0.4. Clear texels thus do not darken the edges. The
      // cover itself is averaged over all 16, and a sum of 0 must not be divided by.
      texels.emplace_back(own.A > 0
                              ? engine::Color{own.R / own.A, own.G / own.A, own.B / own.A, own.A / Detail / Detail}
                              : engine::Color{0, 0, 0, 0});
    }
  }
  picture.SetTexels(texels);
  return picture.EncodePng();
}

// The size of the window belongs to the series, so each call starts an engine and a display of its
// own, which end with it.
void Draw(const Series& series) {
  engine::Engine engine({.DataFolder = std::filesystem::temp_directory_path() / "kelmoor-portraits"});
  const engine::Display display({.Width = Detail * series.Width, .Height = Detail * series.Height, .Hidden = true});
  engine::RegisterEngine();
  RegisterApp();
  engine.GetAssets();
  auto& camera = SceneObject::New("Camera").AddComponent<engine::Camera>();
  auto& sun = SceneObject::New("Sun").AddComponent<engine::Light>();
  sun.Intensity = 0.65f;
  // The sun turns with the camera, 25 degrees further round, so each series is lit from the same
  // side of the picture.
  sun.GetTransform().SetEulerAngles({40, series.Look.y + 25, 0});

  for (const auto& file : std::filesystem::directory_iterator("content/assets/" + series.Templates)) {
    // Takes off the last ending only, as the name for loading keeps the one before it. From a file
    // a.b.c, a.b is loaded and the picture is a.png.
    const std::filesystem::path key = file.path().stem();
    SceneObject& stage = SceneObject::New("Stage");
    std::vector<Vector3> corners;
    CopyLooks(*engine.GetResources().Load<SceneObject>("assets/" + series.Templates + "/" + key.string()), stage,
              corners);
    Aim(camera, corners, series.Look);
    engine::WriteFile("content/resources/Sprites/" + series.Pictures + "/" + key.stem().string() + ".png",
                      DrawCutOut(camera));
    // Has to be gone at once, or the next picture would show this model too.
    stage.DestroyImmediate();
  }
}

}  // namespace

// The paths are relative, so this has to run in the folder that holds content. The first failure
// ends the run, and pictures written before it stay.
int main() try {
  Draw({"TrainPrefabs", "VehicleRenders", 384, 216, {14, 240, 0}});
  Draw({"CityBuildingPrefabs", "CityBuildingRenders", 256, 256, {28, 30, 0}});
  Draw({"LocationVariants", "LocationVariantsRenders", 256, 256, {14, -20, 0}});
} catch (const std::exception& failure) {
  std::fprintf(stderr, "%s\n", failure.what());
  return 1;
}
