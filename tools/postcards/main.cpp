// Draws the pictures of the introduction and of the letters: views of a running game in which all has been built, each
// with what its file in views/ or letters/ puts on the stage.
#include <boost/json.hpp>
#include <cstdio>
#include <set>

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/startup/GameApplication.h"
#include "app/startup/RegisterApp.h"
#include "debug/RegisterDebug.h"
#include "engine/RegisterEngine.h"
#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/FramePainter.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/RenderSettings.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneBuilder.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/window/Display.h"
#include "engine/world/Camera.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "reflect/Json.h"
#include "server/GameServer.h"
#include "world/camera/CameraBehaviour.h"

namespace {

using engine::Color;
using engine::Vector3;

// One picture's settings, read from the "View" object of its JSON file. Region picks the place to
// show, and the rest sets camera, sun, ambient light and the painted sky.
struct View {
  std::int32_t Region = 0;  ///< 0 is the station
  Vector3 Position{0, 0, 0};
  Vector3 Rotation{0, 0, 0};
  float FieldOfView = 36;
  Vector3 Sun{46, 30, 0};
  Color Sunlight{1, 0.96f, 0.9f, 1};
  float Sunshine = 0.65f;
  Color Ambient{0.55f, 0.58f, 0.65f, 1};
  Color Zenith{0.45f, 0.71f, 0.87f, 1};
  Color Horizon{0.93f, 0.97f, 0.96f, 1};
  float Shadows = 0;    ///< how far they reach, the nearer the finer; 0 leaves it to the game
  float Seconds = 4;    ///< for smoke to rise
  std::string Without;  ///< what would spoil it
};
// Boost.Describe knows only the fields named in this list, so a field added to the struct has to
// be added here as well.
BOOST_DESCRIBE_STRUCT(View, (),
                      (Region, Position, Rotation, FieldOfView, Sun, Sunlight, Sunshine, Ambient, Zenith, Horizon,
                       Shadows, Seconds, Without))

struct Album {
  std::string Views;     ///< a folder beside this file
  std::string Pictures;  ///< below content/resources/Sprites
  int Width;
  int Height;
  float Corners = 0;  ///< their radius
};
// Width and Height are those of the finished picture; the game itself is rendered Fineness times
// larger each way, so 1600 by 900 is drawn at 3200 by 1800. Photographer keeps a reference to its
// entry, which works because this array lives as long as the program.
const Album Albums[]{{"views", "Story", 1600, 900}, {"letters", "Letters", 1035, 270, 21}};
constexpr int Fineness = 2;  ///< each texel is the mean of so many squared

// Runs the game for one album. The engine and its registrations must exist before it is
// constructed, since the constructor already loads a scene, and Begin has to succeed before Draw
// is called.
class Photographer {
 public:
  explicit Photographer(const Album& album) : _album(album) { engine::Engine::Get().GetScenes().Load("AppScene"); }

  /// Drawing takes long: what passes until the picture is taken stays unseen.
  void Run(double seconds) {
    // Stays set after the loop ends; Expose clears it for the two captures, and the next Run sets
    // it again.
    engine::Engine::Get().Service<engine::FramePainter>().IsPaused = true;
    // Advances game time in fixed steps of a thirtieth of a second, however long each really
    // takes: Run(4) makes 120 steps.
    for (int i = 0; i < seconds * 30; ++i) {
      engine::Engine::Get().Step(1.0 / 30);
      WaitForOtherThreads(5);
    }
  }
  bool Begin() {
    // Polls in rounds of three steps, so the game gets at most 1800 steps, or 60 seconds of its
    // own time, to leave Starting. If it is still starting after that, or has ended in another
    // state, the result is false.
    for (int i = 0; i < 600 && GetStartStatus() == StartStatus::Starting; ++i) Run(0.1);
    Run(2);
    return GetStartStatus() == StartStatus::Loaded;
  }

  // Returns the picture as PNG bytes. All views of an album share one running game, so what a view
  // adds or hides is undone at the end; camera and sun are simply set anew by the next one.
  std::string Draw(const boost::json::value& file) {
    const View view = reflect::FromJson<View>(reflect::ToText(file.at("View")));
    const PresentationContext& context = *VornethBehavior<PresentationContext>::Context();
    if (view.Region > 0) {
      context.ScreenNavigatorManager->NavigateToRegion(*context.Definitions().Get<RegionDefinition>(view.Region));
    } else {
      context.ScreenNavigatorManager->NavigateToStation();
    }
    Run(4);
    engine::SceneBuilder builder("postcard");
    const std::vector<engine::SceneObject*> props = builder.Build(file);
    builder.FillFields();
    for (engine::SceneObject* prop : props) engine::SceneBuilder::PlaceUnder(*prop, nullptr);
    // A copy, not a reference: PointCamera overwrites the ambient light and perhaps the shadow
    // distance, and a view whose Shadows is 0 relies on finding the game's own distance again.
    const engine::RenderSettings settings = engine::RenderSettings::Get();
    PointCamera(view);
    const auto spoiler = engine::Engine::Get().GetScenes().Find("WorldScene")->Find(view.Without);
    if (spoiler) spoiler->SetActive(false);
    Run(view.Seconds);
    const std::string picture = Expose(view);
    if (spoiler) spoiler->SetActive(true);
    engine::RenderSettings::Get() = settings;
    // Removed at once, so that the next view does not show this one's props.
    for (engine::SceneObject* prop : props) prop->DestroyImmediate();
    return picture;
  }

 private:
  static void PointCamera(const View& view) {
    engine::Scenes& scenes = engine::Engine::Get().GetScenes();
    // Hides the interface, which would otherwise be in the picture.
    for (const auto& canvas : scenes.FindComponents<engine::Canvas>()) canvas->SetEnabled(false);
    // Keeps the game's own camera control from moving the camera during the steps that follow.
    for (const auto& camera : scenes.FindComponents<CameraBehaviour>()) camera->SetEnabled(false);
    engine::Camera& camera = *engine::Camera::Main();
    camera.GetTransform().SetPosition(view.Position);
    camera.GetTransform().SetRotation(engine::FromEuler(view.Rotation));
    camera.FieldOfView = view.FieldOfView;
    engine::Light& sun = *engine::Light::Main();
    sun.GetTransform().SetEulerAngles(view.Sun);
    sun.Color = view.Sunlight;
    sun.Intensity = view.Sunshine;
    engine::RenderSettings::Get().Ambient = view.Ambient;
    if (view.Shadows > 0) engine::RenderSettings::Get().ShadowDistance = view.Shadows;
  }

  // Height runs from 0 to 1 up the picture. The lower half is plain Horizon, and the blend to
  // Zenith fills the upper half: at 0.75 the share is 0.5, an even mix.
  static Color SkyAt(const View& view, float height) {
    const float share = engine::Clamp01(height * 2 - 1);
    return {engine::Lerp(view.Horizon.R, view.Zenith.R, share), engine::Lerp(view.Horizon.G, view.Zenith.G, share),
            engine::Lerp(view.Horizon.B, view.Zenith.B, share), 1};
  }

  /// What differs before a black and a white sky is sky.
  std::string Expose(const View& view) const {
    engine::Engine::Get().Service<engine::FramePainter>().IsPaused = false;
    engine::Camera& camera = *engine::Camera::Main();
    const auto capture = [&](Color sky) {
      camera.Background = sky;
      // A step of no length draws the frame without moving time on, so both captures show the same
      // moment and differ only in their background.
      engine::Engine::Get().Step(0);
      return engine::Graphics::Get().Capture();
    };
    const auto dark = capture({0, 0, 0, 1}), light = capture({1, 1, 1, 1});
    std::vector<engine::Color32> texels;
    for (int y = 0; y < _album.Height; ++y) {
      for (int x = 0; x < _album.Width; ++x) {
        Color sum{0, 0, 0, 1};
        for (int i = 0; i < Fineness * Fineness; ++i) {
          // Walks the block of rendered texels behind one picture texel: for x = 5 and i = 3, the
          // column is 11 and the row is y * 2 + 1.
          const int column = x * Fineness + i % Fineness, row = y * Fineness + i / Fineness;
          const Color own = dark->GetTexel(column, row);
          // How much background shows through: 0 for a solid object, 1 for bare sky, and between
          // them for smoke or glass. Both backgrounds are grey, so one channel is enough. The
          // black capture already holds the object's own share of the colour, so adding the sky
          // times this value completes it.
          const float clear = Color(light->GetTexel(column, row)).G - own.G;
          const Color sky = SkyAt(view, static_cast<float>(row) / static_cast<float>(_album.Height * Fineness));
          sum.R += own.R + clear * sky.R;
          sum.G += own.G + clear * sky.G;
          sum.B += own.B + clear * sky.B;
        }
        constexpr float Share = 1.0f / (Fineness * Fineness);
        texels.emplace_back(Color{sum.R * Share, sum.G * Share, sum.B * Share, CoverAt(x, y)});
      }
    }
    engine::Texture picture(_album.Width, _album.Height);
    picture.SetTexels(texels);
    return picture.EncodePng();
  }

  /// Less than 1 only in the corners.
  float CoverAt(int x, int y) const {
    // Needed for square pictures: with a radius of 0 the formula below would give 0.5 everywhere,
    // making the whole picture half transparent.
    if (_album.Corners == 0) return 1;
    // How far a texel's centre lies past the start of the rounding along one axis; 0 in the middle
    // stretch.
    const auto beyond = [&](int at, int length) {
      const float fromEdge = static_cast<float>(std::min(at, length - 1 - at)) + 0.5f;
      return std::max(_album.Corners - fromEdge, 0.0f);
    };
    // Fades over about one texel around the arc. With a radius of 21, texel (0, 0) gives 21.5 -
    // 29.0, clamped to 0; texel (5, 6) gives 21.5 - 21.2, about 0.28; along a straight edge the
    // result is 1.
    return engine::Clamp01(_album.Corners + 0.5f - std::hypot(beyond(x, _album.Width), beyond(y, _album.Height)));
  }

  const Album& _album;
};

// Starts a fresh server and game for each album, as the display's size is fixed by the album.
// Paths are relative, so the tool must be started from the project's root folder.
void Draw(const Album& album, const std::vector<std::string>& names) {
  const std::filesystem::path folder = "tools/postcards";
  const std::filesystem::path data = std::filesystem::temp_directory_path() / "kelmoor-postcards";
  // Clears what an earlier run or album stored, so each game starts from an empty data folder.
  std::filesystem::remove_all(data);
  // Declared before the engine, so it is destroyed after it and is there for as long as the game
  // runs.
  const server::GameServer server({.NewPlayerFile = "server/new-player.json",
                                   .GrowingCityFile = folder / "town.json",
                                   .City = "growing",
                                   .DefinitionsFile = "build/default/data.sqlite",
                                   .Seed = 1});
  engine::Engine engine({.DataFolder = data});
  const engine::Display display({.Width = album.Width * Fineness, .Height = album.Height * Fineness, .Hidden = true});
  engine::RegisterEngine();
  RegisterApp();
  RegisterDebug();
  // Has to come before the Photographer, whose constructor loads the scene that starts the game.
  AppConfig::SetApiUrl(server.ApiUrl());
  Photographer photographer(album);
  if (!photographer.Begin()) throw std::runtime_error("The game did not start");
  for (const std::string& name : names) {
    const auto file = reflect::ParseJson(engine::ReadTextFile(folder / album.Views / (name + ".json")));
    engine::WriteFile("content/resources/Sprites/" + album.Pictures + "/" + name + ".png", photographer.Draw(file));
  }
}

}  // namespace

// Arguments are file names without their extension; with none, every picture is drawn. A name
// found in both folders is drawn for both albums. The first exception ends the run with status 1,
// leaving the pictures already written in place.
int main(int count, char** arguments) try {
  const std::set<std::string> wanted(arguments + 1, arguments + count);
  for (const Album& album : Albums) {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator("tools/postcards/" + album.Views)) {
      const std::string name = file.path().stem().string();
      if (wanted.empty() || wanted.contains(name)) names.push_back(name);
    }
    // Spares starting a game for an album from which nothing is wanted.
    if (!names.empty()) Draw(album, names);
  }
} catch (const std::exception& failure) {
  std::fprintf(stderr, "%s\n", failure.what());
  return 1;
}
