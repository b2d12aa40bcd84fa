#pragma once
#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "app/startup/GameApplication.h"
#include "engine/core/Maths.h"
#include "engine/frame/Engine.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"

namespace server {
class GameServer;
}

/// The whole game without a window, against a server on this machine, with a hand that plays it. Its clock and the
/// server's run faster than ours.
///
/// A path names a shown object by the end of its place in the tree; names in between may be left out:
/// "DepotPopup/Close".
class Game {
 public:
  Game(server::GameServer& server, const std::filesystem::path& dataFolder,
       const std::filesystem::path& contentFolder = "content");
  ~Game();

  /// Until the game scenes are there or the start has failed; says which.
  bool Start();
  /// In frames of a tenth of a second, for some minutes at most; says whether the condition held.
  bool StepUntil(const std::function<bool()>& condition, int mostFrames = 3000);
  void Step(int frames = 1, double secondsEach = 1.0 / 60);
  /// In frames of a twentieth of a second.
  void Wait(double seconds);
  /// The clocks jump; no frame passes.
  void Skip(double seconds);

  PresentationContext& Presentation() const;
  template <class T>
  engine::Ref<T> Get() const {
    return Presentation().GetModel<T>();
  }
  /// The first active component of this class in any scene.
  template <class T>
  engine::Ref<T> Find() {
    const std::vector<engine::Ref<T>> found = _engine.GetScenes().FindComponents<T>();
    return found.empty() ? engine::Ref<T>() : found.front();
  }

  std::vector<engine::Ref<engine::SceneObject>> FindAll(std::string_view path);
  /// Throws when nothing like it is shown.
  engine::SceneObject& Object(std::string_view path);
  bool Shows(std::string_view path) { return !FindAll(path).empty(); }
  /// All texts shown on it and below it, in the order of the tree.
  std::vector<std::string> Texts(std::string_view path);

  /// Down on the middle of a rectangle, or on a place in the world, and up in the next frame. It hits what a player's
  /// finger would hit there.
  void Tap(std::string_view path) { Tap(Object(path)); }
  void Tap(const engine::SceneObject& object);
  /// In pixels from the bottom left.
  void TapAt(engine::Vector2 point);
  void Drag(engine::Vector2 from, engine::Vector2 to, int frames = 10);
  void Press(engine::Key key);

  /// When KELMOOR_SHOTS names a folder, draws one more frame, in which no time passes, into NAME.png there.
  void Shot(const std::string& name);

  /// What the game said on the terminal.
  std::vector<std::string> Lines;

 private:
  server::GameServer& _server;
  double _clock = 0;
  engine::Engine _engine;
};
