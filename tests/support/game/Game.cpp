/*
 * Plays the game through its frames and its input. Step moves the game's clock and the server's
 * together, runs one engine frame and then waits for the other threads; waiting, tapping, dragging
 * and keys all go through it. Objects are looked up by path among the active ones, and a tap on
 * one becomes a touch at its point on the screen.
 */
#include "support/game/Game.h"

#include <cstdlib>

#include "app/startup/RegisterApp.h"
#include "app/startup/Terminal.h"
#include "debug/RegisterDebug.h"
#include "engine/RegisterEngine.h"
#include "engine/core/Random.h"
#include "engine/files/Files.h"
#include "engine/frame/Screen.h"
#include "engine/ui/Text.h"
#include "engine/window/Display.h"
#include "engine/world/Camera.h"
#include "server/GameServer.h"
#include "support/TestSeed.h"

namespace {

constexpr int Finger = 1;

// Compares from the end: the last name must be the object's own, and the rest may match at any
// ancestor. For "DepotPopup/Close" on a Close inside Panel inside DepotPopup, Panel fails and
// DepotPopup, one step higher, matches.
bool IsAt(const engine::SceneObject& object, std::string_view path) {
  const std::size_t slash = path.rfind('/');
  // Without a slash, npos + 1 wraps round to 0 and the whole path is the name.
  if (object.Name != path.substr(slash + 1)) return false;
  if (slash == std::string_view::npos) return true;
  for (const engine::SceneObject* above = object.Parent(); above != nullptr; above = above->Parent()) {
    if (IsAt(*above, path.substr(0, slash))) return true;
  }
  return false;
}

void Collect(engine::SceneObject& object, std::string_view path, std::vector<engine::Ref<engine::SceneObject>>& found) {
  // An inactive object hides all that is below it, so its children aren't visited.
  if (!object.IsActive()) return;
  if (IsAt(object, path)) found.emplace_back(&object);
  for (engine::SceneObject* child : object.Children()) Collect(*child, path, found);
}

}  // namespace

Game::Game(server::GameServer& server, const std::filesystem::path& dataFolder,
           const std::filesystem::path& contentFolder)
    : _server(server),
      _engine({.ContentFolder = contentFolder,
               .DataFolder = dataFolder,
               .RealClock = [this] { return _clock; },
               .UrlOpener = [this](const std::string& address) { Lines.push_back("Opened " + address); }}) {
  // Listening starts before anything is registered or loaded, so lines printed by that are kept.
  // Seed and server address are likewise set before the scene loads.
  Terminal::SetListener([this](const std::string& line) { Lines.push_back(line); });
  engine::Random::Seed(TestSeed());
  engine::RegisterEngine();
  RegisterApp();
  RegisterDebug();
  AppConfig::SetApiUrl(server.ApiUrl());
  _engine.GetScenes().Load("AppScene");
}

// The listener holds this, so it is replaced before Lines is destroyed.
Game::~Game() { Terminal::SetListener({}); }

bool Game::Start() {
  StepUntil([] { return GetStartStatus() != StartStatus::Starting; });
  return GetStartStatus() == StartStatus::Loaded;
}

bool Game::StepUntil(const std::function<bool()>& condition, int mostFrames) {
  // The condition is asked before each frame, so none passes if it holds already. The default of
  // 3000 frames makes 300 seconds of game time.
  for (int i = 0; i < mostFrames && !condition(); ++i) Step(1, 0.1);
  return condition();
}

void Game::Step(int frames, double secondsEach) {
  for (int i = 0; i < frames; ++i) {
    // Both clocks move first, so the frame already runs at its new time.
    Skip(secondsEach);
    _engine.Step(secondsEach);
    // What a frame has sent or begun to load is there in the next, however busy the machine is. Answers that the server
    // holds back come when their time has.
    WaitForOtherThreads(20, [this] { return _server.CountHeldAnswers(); });
  }
}

// Rounds up to whole frames: 0.12 seconds give 2.4, so 3 frames and 0.15 seconds.
void Game::Wait(double seconds) { Step(static_cast<int>(std::ceil(seconds * 20)), 0.05); }

void Game::Skip(double seconds) {
  _clock += seconds;
  _server.ShiftClock(seconds);
}

PresentationContext& Game::Presentation() const { return *VornethBehavior<PresentationContext>::Context(); }

std::vector<engine::Ref<engine::SceneObject>> Game::FindAll(std::string_view path) {
  std::vector<engine::Ref<engine::SceneObject>> found;
  for (const auto& scene : _engine.GetScenes().Loaded()) {
    for (engine::SceneObject* root : scene->Roots()) Collect(*root, path, found);
  }
  // Persistent objects come last, so Object prefers a match in a loaded scene.
  for (engine::SceneObject* root : _engine.GetScenes().Persistent().Roots()) Collect(*root, path, found);
  return found;
}

engine::SceneObject& Game::Object(std::string_view path) {
  const auto found = FindAll(path);
  if (found.empty()) throw std::runtime_error("Nothing is shown at " + std::string(path));
  return *found.front();
}

std::vector<std::string> Game::Texts(std::string_view path) {
  std::vector<std::string> texts;
  for (const auto& text : Object(path).GetComponentsInChildren<engine::Text>()) texts.push_back(text->Value);
  return texts;
}

void Game::Tap(const engine::SceneObject& object) {
  engine::Transform& transform = object.GetTransform();
  if (const engine::RectTransform* rect = transform.AsRect()) {
    // The middle comes from the rectangle, as the object's position is its pivot, which may lie
    // elsewhere.
    TapAt(engine::WorldToScreen(rect->PointToWorld({rect->LocalRect().Center(), 0})));
  } else {
    TapAt(engine::Camera::Main()->WorldToScreen(transform.Position()));
  }
}

// With 0 frames the loop in Drag doesn't run, nor its division: one frame down, one up.
void Game::TapAt(engine::Vector2 point) { Drag(point, point, 0); }

void Game::Drag(engine::Vector2 from, engine::Vector2 to, int frames) {
  engine::Input::Get().MoveTouch(Finger, from);
  Step();
  for (int i = 1; i <= frames; ++i) {
    // From x 100 to 200 in 10 frames the finger stands at 110, 120 and so on, and at exactly 200
    // in the last, before it lifts.
    engine::Input::Get().MoveTouch(Finger, glm::mix(from, to, static_cast<float>(i) / static_cast<float>(frames)));
    Step();
  }
  engine::Input::Get().EndTouch(Finger);
  Step();
}

void Game::Press(engine::Key key) {
  engine::Input::Get()[key].Press();
  Step();
  engine::Input::Get()[key].Release();
  Step();
}

void Game::Shot(const std::string& name) {
  const char* const folder = std::getenv("KELMOOR_SHOTS");
  if (folder == nullptr) return;
  const engine::Display display({.Width = engine::Screen::Width(), .Height = engine::Screen::Height(), .Hidden = true});
  // Goes straight to the engine, as Step would move the clocks by its frame time and wait for
  // other threads. The display must exist by now and last until the picture is taken.
  _engine.Step(0);
  engine::WriteFile(std::filesystem::path(folder) / (name + ".png"), engine::Graphics::Get().Capture()->EncodePng());
}
