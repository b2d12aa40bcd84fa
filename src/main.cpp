#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <thread>
#include <utility>

#include "app/Options.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/startup/GameApplication.h"
#include "app/startup/RegisterApp.h"
#include "app/startup/Terminal.h"
#include "backend/http/ServerKey.h"
#include "debug/DevelopmentMode.h"
#include "debug/RegisterDebug.h"
#include "engine/RegisterEngine.h"
#include "engine/audio/Audio.h"
#include "engine/files/Files.h"
#include "engine/files/HomeFolder.h"
#include "engine/files/StandardHandles.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/FramePainter.h"
#include "engine/input/Input.h"
#include "engine/log/Logger.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scenes.h"
#include "engine/window/Display.h"
#include "engine/window/DisplayLoss.h"
#include "engine/window/WindowNotices.h"

namespace {

/// Set by a signal: then the game ends as if its window was closed.
volatile std::sig_atomic_t mustEnd = 0;

/// Down in its frame, up in the next.
void Tap(const Options::Touch& touch, int frame, int height) {
  const int id = 100 + touch.Frame;
  if (frame == touch.Frame) engine::Input::Get().MoveTouch(id, {touch.X, static_cast<float>(height) - touch.Y});
  if (frame == touch.Frame + 1) engine::Input::Get().EndTouch(id);
}

void Rest(double seconds) { std::this_thread::sleep_for(std::chrono::duration<double>(seconds)); }

/// The three paces at which frames pass. Each says whether the game is well at its end.
class Frames {
 public:
  Frames(const Options& options, engine::Engine& engine, engine::Display& display)
      : _options(options), _engine(engine), _display(display) {}

  /// Shows the same each time. Nobody watches most of its frames, and drawing without a graphics card is slow.
  bool RunCounted() {
    constexpr int FramesPerPicture = 30;
    while (_frame < _options.Frames && Goes()) {
      Step(1.0 / 60, (_options.Frames - 1 - _frame) % FramesPerPicture == 0);
      WaitForOtherThreads(1);
    }
    return !HasFailed();
  }

  /// The start is a chain of requests, and each answer waits for a frame: so they pass quickly, most without a picture.
  bool RunStart() {
    constexpr double BetweenPictures = 0.05;
    constexpr double BeforeFirstPicture = 0.15;  // a start that is over by then needs no progress bar
    double due = _engine.RealTime() + BeforeFirstPicture;
    while (_options.Scene == Options().Scene && GetStartStatus() == StartStatus::Starting && Goes()) {
      const bool draws = _engine.RealTime() >= due;
      Step(Elapsed(), draws);
      if (draws) due = _engine.RealTime() + BetweenPictures;
      Rest(0.001);
    }
    return !HasFailed() || ShowsFailure();
  }

  bool RunGame() {
    constexpr double Margin = 0.002;  // the screen itself sets the beat
    constexpr double Unwatched = 0.05;
    if (!engine::Audio::Get().OpenLoudspeaker()) Terminal::Say("There is no sound: no sound device was found.");
    while (Goes()) {
      const bool isWatched = !engine::WindowNotices::Get().IsPaused;
      Step(Elapsed(), isWatched);
      const double pace = isWatched ? 1.0 / _engine.TargetFrameRate : Unwatched;
      Rest(pace - (_engine.RealTime() - _last) - Margin);
    }
    return !HasFailed();
  }

 private:
  static bool HasFailed() { return GetStartStatus() == StartStatus::Failed; }
  static bool HasDialogs() {
    const auto context = VornethBehavior<PresentationContext>::Context();
    return context && context->PopupManager->HasActiveBehaviour();
  }
  /// After a failed start the window stays for a player who can read why and try again.
  bool ShowsFailure() const { return _options.Frames == 0 && _display.IsSeen() && HasDialogs(); }
  bool Goes() {
    if (mustEnd != 0) engine::WindowNotices::Get().Quit();
    return (!HasFailed() || ShowsFailure()) && _display.ReadEvents();
  }

  double Elapsed() {
    const double before = std::exchange(_last, _engine.RealTime());
    return std::min(_last - before, 0.1);
  }

  void Step(double seconds, bool draws) {
    for (const Options::Touch& touch : _options.Touches) Tap(touch, _frame, engine::Graphics::Get().Height());
    _engine.Service<engine::FramePainter>().IsPaused = !draws;
    _engine.Step(seconds);
    ++_frame;
  }

  const Options& _options;
  engine::Engine& _engine;
  engine::Display& _display;
  int _frame = 0;
  double _last = _engine.RealTime();
};

/// Whoever counts the frames, or names a driver that shows none, does without a window.
bool NeedsWindow(const Options& options) {
  const char* driver = std::getenv("SDL_VIDEODRIVER");
  const std::string_view name = driver != nullptr ? driver : "";
  return options.Frames == 0 && name != "offscreen" && name != "dummy";
}

int Play(const Options& options) {
  engine::Logger::SetVerbose(false);  // until the settings say more
  const std::filesystem::path home = engine::HomeFolder();
  engine::Engine engine({.ContentFolder = home / "content",
                         .DataFolder = options.Data.empty() ? home / "data" : std::filesystem::path(options.Data),
                         .LaunchUrl = options.Link});
  engine::Display display({.Width = options.Width,
                           .Height = options.Height,
                           .Hidden = !options.Screenshot.empty(),
                           .MustBeSeen = NeedsWindow(options)});
  engine::RegisterEngine();
  RegisterApp();
  RegisterDebug();
  AppConfig::SetApiUrl(options.Server);
  if (options.IsDeveloper) SwitchToDevelopmentMode();
  engine.GetScenes().Load(options.Scene);

  Frames frames(options, engine, display);
  const bool isWell = options.Frames > 0 ? frames.RunCounted() : frames.RunStart() && frames.RunGame();
  if (!isWell) return 1;
  if (engine::IsDisplayLost()) Terminal::Say("The display has gone away, so the game ends.");
  if (!options.Screenshot.empty()) {
    engine::WriteFile(options.Screenshot, engine::Graphics::Get().Capture()->EncodePng());
  }
  // A start that outlasts the counted frames may still fail, as when no server answers.
  if (options.Frames > 0 && !frames.RunStart()) return 1;
  // Also one that only the open game came to need; the log says which.
  if (options.Frames > 0 && !engine.GetResources().Fault().empty()) return 1;
  engine.Service<engine::FramePainter>().IsPaused = true;  // nobody watches the goodbye
  return SendLastCommands() ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
  ServerKey::TakeFromEnvironment();
  engine::OpenClosedStandardHandles();
  std::optional<Options> options;
  try {
    options = Options::Read({arguments + 1, arguments + count});
  } catch (const std::invalid_argument& wrong) {
    std::fprintf(stderr, "%s\n\n%s", wrong.what(), Options::Help);
    return 2;
  }
  if (!options) {
    std::fputs(Options::Help, stdout);
    return 0;
  }
  for (const int signal : {SIGINT, SIGTERM, SIGHUP}) std::signal(signal, [](int) { mustEnd = 1; });
  std::signal(SIGPIPE, SIG_IGN);  // nobody reads the terminal's lines any more: the player still plays
  try {
    return Play(*options);
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
  }
}
