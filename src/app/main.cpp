/*
 * Reads the options, sets up engine, window and game, and runs the frame loop. Each frame reads
 * the window's events, feeds in the touches from the options, steps the engine and, when no number
 * of frames was given, rests until the next is due. The program ends with 0 after a normal run, 1
 * after a failed start or an exception, and 2 when the options cannot be read.
 */
#include <cstdio>
#include <thread>

#include "app/Options.h"
#include "app/startup/GameApplication.h"
#include "app/startup/RegisterApp.h"
#include "engine/RegisterEngine.h"
#include "engine/audio/Audio.h"
#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/input/Input.h"
#include "engine/log/Logger.h"
#include "engine/scene/Scenes.h"
#include "engine/window/Display.h"

namespace {

/// Down in its frame, up in the next.
void Tap(const Options::Touch& touch, int frame, int height) {
  // Made from the touch's own frame, so that down and up name the same finger: a touch for frame 5
  // is 105 in frames 5 and 6.
  const int id = 100 + touch.Frame;
  // The y axis is turned over: at a height of 600, a y of 100 becomes 500.
  if (frame == touch.Frame) engine::Input::Get().MoveTouch(id, {touch.X, static_cast<float>(height) - touch.Y});
  if (frame == touch.Frame + 1) engine::Input::Get().EndTouch(id);
}

/// A little less than asked for: the screen itself sets the beat.
void Rest(double seconds) {
  constexpr double Margin = 0.002;
  // With 12 ms left it sleeps 10; after a slow frame the rest is tiny or negative and there is no
  // sleep.
  if (seconds > Margin) std::this_thread::sleep_for(std::chrono::duration<double>(seconds - Margin));
}

int Play(const Options& options) {
  engine::Logger::SetVerbose(false);  // until the settings say more
  engine::Engine engine({.DataFolder = options.Data, .LaunchUrl = options.Link});
  engine::Display display({.Width = options.Width, .Height = options.Height, .Hidden = !options.Screenshot.empty()});
  engine::RegisterEngine();
  RegisterApp();
  if (options.Frames == 0) engine::Audio::Get().OpenLoudspeaker();
  AppConfig::SetApiUrl(options.Server);
  engine.GetScenes().Load(options.Scene);

  double last = engine.RealTime();
  for (int frame = 0; options.Frames == 0 || frame < options.Frames; ++frame) {
    if (!display.ReadEvents()) break;
    for (const Options::Touch& touch : options.Touches) Tap(touch, frame, engine::Graphics::Get().Height());
    // A free run steps by the real time since the last frame, but by 0.1 seconds at most, so a
    // stall of 3 seconds does not make the game leap.
    const double now = engine.RealTime();
    // A counted run shows the same each time.
    engine.Step(options.Frames > 0 ? 1.0 / 60 : std::min(now - last, 0.1));
    last = now;
    // A failed start leaves at once, without a screenshot or the last commands.
    if (GetStartStatus() == StartStatus::Failed) return 1;
    if (options.Frames == 0) Rest(1.0 / engine.TargetFrameRate - (engine.RealTime() - now));
  }
  if (!options.Screenshot.empty()) {
    engine::WriteFile(options.Screenshot, engine::Graphics::Get().Capture()->EncodePng());
  }
  SendLastCommands();
  return 0;
}

}  // namespace

int main(int count, char** arguments) {
  const std::optional<Options> options = Options::Read(count, arguments);
  if (!options) {
    std::fputs(Options::Usage, stderr);
    return 2;
  }
  try {
    return Play(*options);
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
  }
}
