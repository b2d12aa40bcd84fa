/*
 * Opens the window with its graphics and turns SDL events into the input, focus and pause that the
 * engine reads. ReadEvents takes events from the queue up to the next step, such as a press or a
 * release, and leaves the rest for later calls, so that a quick tap is not pressed and released at
 * once. Read then carries a single event over into Input, Keystrokes or WindowNotices. Where no
 * window could be opened, the game may go on without one, and ReadEvents only reports whether it
 * is to quit.
 */
#include "engine/window/Display.h"

#include <SDL.h>

#include <algorithm>
#include <exception>
#include <utility>

#include "engine/audio/Audio.h"
#include "engine/device/Device.h"
#include "engine/frame/Engine.h"
#include "engine/frame/Screen.h"
#include "engine/graphics/opengl/OpenGLGraphics.h"
#include "engine/input/Keystrokes.h"
#include "engine/log/Logger.h"
#include "engine/window/DisplayLoss.h"
#include "engine/window/WindowNotices.h"

namespace engine {
namespace {

/// By what the player's keyboard writes there; by its place where that is no Latin letter.
Key LetterOf(const SDL_Keysym& symbol) {
  // The sign decides first: on a French keyboard the key that writes "a" is A, though it stands
  // where others have Q.
  if (symbol.sym >= SDLK_a && symbol.sym <= SDLK_z) {
    return static_cast<Key>(static_cast<int>(Key::A) + symbol.sym - SDLK_a);
  }
  // A key that writes an ASCII sign is no letter, even in a letter's place, like the comma where
  // others have M. A Cyrillic letter lies above this range and goes on to its place.
  const bool writesSign = symbol.sym > SDLK_SPACE && symbol.sym < SDLK_DELETE;
  if (writesSign || symbol.scancode < SDL_SCANCODE_A || symbol.scancode > SDL_SCANCODE_Z) return Key::None;
  return static_cast<Key>(static_cast<int>(Key::A) + symbol.scancode - SDL_SCANCODE_A);
}

Key KeyOf(const SDL_Keysym& symbol) {
  if (const Key letter = LetterOf(symbol); letter != Key::None) return letter;
  const SDL_Scancode code = symbol.scancode;
  // Digits go by place, so they also work where the row writes them only with Shift. SDL puts 0
  // behind 9, hence its own case below.
  if (code >= SDL_SCANCODE_1 && code <= SDL_SCANCODE_9) {
    return static_cast<Key>(static_cast<int>(Key::Digit1) + code - SDL_SCANCODE_1);
  }
  if (code >= SDL_SCANCODE_F1 && code <= SDL_SCANCODE_F12) {
    return static_cast<Key>(static_cast<int>(Key::F1) + code - SDL_SCANCODE_F1);
  }
  switch (code) {
    case SDL_SCANCODE_0: return Key::Digit0;
    case SDL_SCANCODE_ESCAPE:
    // The back button of Android acts as Escape.
    case SDL_SCANCODE_AC_BACK: return Key::Escape;
    case SDL_SCANCODE_RETURN:
    case SDL_SCANCODE_KP_ENTER: return Key::Enter;
    case SDL_SCANCODE_SPACE: return Key::Space;
    case SDL_SCANCODE_TAB: return Key::Tab;
    case SDL_SCANCODE_BACKSPACE: return Key::Backspace;
    case SDL_SCANCODE_DELETE: return Key::Delete;
    case SDL_SCANCODE_LEFT: return Key::Left;
    case SDL_SCANCODE_RIGHT: return Key::Right;
    case SDL_SCANCODE_UP: return Key::Up;
    case SDL_SCANCODE_DOWN: return Key::Down;
    case SDL_SCANCODE_HOME: return Key::Home;
    case SDL_SCANCODE_END: return Key::End;
    case SDL_SCANCODE_PAGEUP: return Key::PageUp;
    case SDL_SCANCODE_PAGEDOWN: return Key::PageDown;
    case SDL_SCANCODE_LSHIFT: return Key::LeftShift;
    case SDL_SCANCODE_RSHIFT: return Key::RightShift;
    case SDL_SCANCODE_LCTRL: return Key::LeftControl;
    case SDL_SCANCODE_RCTRL: return Key::RightControl;
    case SDL_SCANCODE_LALT: return Key::LeftAlt;
    case SDL_SCANCODE_RALT: return Key::RightAlt;
    default: return Key::None;
  }
}

MouseButton ButtonOf(std::uint8_t button) {
  // Side buttons count as the middle one, too.
  return button == SDL_BUTTON_LEFT    ? MouseButton::Left
         : button == SDL_BUTTON_RIGHT ? MouseButton::Right
                                      : MouseButton::Middle;
}

bool IsIn(Key key, Key first, Key last) { return key >= first && key <= last; }

/// A press, a release, or a stroke that does more than write. Nothing else may share its frame with what follows it.
bool IsStep(const SDL_Event& event, Input& input) {
  switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
    case SDL_FINGERDOWN:
    case SDL_FINGERUP: return true;
    case SDL_KEYDOWN: {
      const Key key = KeyOf(event.key.keysym);
      // The range rests on the order of Key, where the modifiers must stay together from LeftShift
      // to RightAlt; the one below needs the letters and digits side by side.
      if (event.key.repeat != 0 || key == Key::None || IsIn(key, Key::LeftShift, Key::RightAlt)) return false;
      // Letters and digits mostly just write, so several different ones may share a frame. They
      // become steps as shortcuts, or when the same key has already gone down in this frame and a
      // second press would be lost.
      return !IsIn(key, Key::A, Key::Digit9) || Keystrokes::IsCommandDown() || input[key].WentDown;
    }
    default: return false;
  }
}

/// What the next step must find done.
bool PrecedesStep(const SDL_Event& event, const Input& input) {
  switch (event.type) {
    case SDL_MOUSEMOTION:
      // Movement matters to the next step only during a drag, where the release must find the
      // pointer's last place taken in.
      return std::ranges::any_of(input.MouseButtons, [](const ButtonState& button) { return button.IsDown; });
    case SDL_FINGERMOTION:
    case SDL_MOUSEWHEEL:
    case SDL_TEXTEDITING:
    case SDL_TEXTEDITING_EXT:
    case SDL_TEXTINPUT: return true;
    case SDL_KEYDOWN: return event.key.repeat != 0;
    default: return false;
  }
}

void Change(bool& state, bool value, Listeners<bool>& listeners) {
  // The state is new before the listeners are called, and an unchanged value calls nobody.
  if (std::exchange(state, value) != value) listeners.Call(value);
}

void FillFacts(const Graphics& graphics) {
  DeviceFacts& facts = Engine::Get().GetDevice().Facts;
  const GraphicsFacts& known = graphics.Facts();
  facts.GraphicsDeviceName = known.Name;
  facts.GraphicsDeviceVendor = known.Vendor;
  facts.GraphicsDeviceType = "OpenGLCore";
  facts.GraphicsDeviceVersion = known.Version;
  facts.GraphicsMemorySize = known.MemoryMegabytes;
  facts.GraphicsShaderLevel = known.ShaderLevel;
  facts.MaxTextureSize = known.MaxTextureSize;
  facts.SupportsInstancing = known.Instancing;
  facts.SupportsComputeShaders = known.Compute;
  facts.ScreenWidth = graphics.Width();
  facts.ScreenHeight = graphics.Height();
  SDL_DisplayMode mode{};
  // When SDL cannot tell, the fact keeps the value it had.
  if (SDL_GetCurrentDisplayMode(0, &mode) == 0) facts.ScreenRefreshRate = mode.refresh_rate;
  float dpi = 0;
  if (SDL_GetDisplayDPI(0, &dpi, nullptr, nullptr) == 0) facts.ScreenDpi = static_cast<int>(dpi);
}

}  // namespace

WindowNotices& WindowNotices::Get() { return Engine::Get().Service<WindowNotices>(); }

Display::Display(const WindowOptions& options) {
  try {
    _window = std::make_unique<Window>(options);
    _graphics = std::make_unique<OpenGLGraphics>(*_window);
    FillFacts(*_graphics);
    Screen::SetSize(_graphics->Width(), _graphics->Height());
  } catch (const std::exception& failure) {
    // A game that need not be seen goes on, with the size that was asked for in place of a real
    // one.
    if (options.MustBeSeen) throw;
    Logger::Write(LogType::Warning, std::string("The game runs without pictures. ") + failure.what());
    Screen::SetSize(options.Width, options.Height);
  }
}

Display::~Display() = default;

bool Display::ReadEvents() {
  WindowNotices& notices = WindowNotices::Get();
  if (IsDisplayLost()) notices.Quit();
  // Returns before any call to SDL when there is no window or the display is lost.
  if (_window == nullptr || IsDisplayLost()) return !notices.HasQuit;
  SDL_PumpEvents();
  const auto next = [](SDL_Event& event, SDL_eventaction action) {
    return SDL_PeepEvents(&event, 1, action, SDL_FIRSTEVENT, SDL_LASTEVENT) > 0;
  };
  SDL_Event event;
  for (bool isBusy = false; next(event, SDL_PEEKEVENT);) {
    // Only peeked at, since a step that has to wait must stay in the queue. With typed letters
    // followed by Enter, the letters are read now and Enter in the next call.
    const bool isStep = IsStep(event, Input::Get());
    if (isStep && isBusy) break;
    next(event, SDL_GETEVENT);
    Read(event);
    // A step also ends the reading: of a press and a release that wait together, this call takes
    // the press and the next one the release.
    if (isStep) break;
    isBusy = isBusy || PrecedesStep(event, Input::Get());
  }
  // Not by events: a window that fills the screen comes back without the one that says so.
  if (IsSeen()) Change(notices.IsPaused, _window->IsPutAway(), notices.PauseChanged);
  Audio::Get().Mixer.IsMuted = notices.IsPaused || !notices.HasFocus;
  Screen::SetSize(_graphics->Width(), _graphics->Height());
  return !notices.HasQuit;
}

// SDL counts from the top, the engine from the bottom: in a window 720 high, 20 becomes 700.
Vector2 Display::ToPixels(float x, float y) const { return {x, static_cast<float>(_window->Height()) - y}; }

void Display::Read(const SDL_Event& event) {
  Input& input = Input::Get();
  WindowNotices& notices = WindowNotices::Get();
  const auto width = static_cast<float>(_window->Width());
  const auto height = static_cast<float>(_window->Height());
  // Mice are told in the window's own units, which a sharp screen divides.
  const float density = _window->PixelsPerUnit();
  switch (event.type) {
    case SDL_QUIT: notices.Quit(); break;
    case SDL_WINDOWEVENT:
      if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) Change(notices.HasFocus, true, notices.FocusChanged);
      if (event.window.event != SDL_WINDOWEVENT_FOCUS_LOST) break;
      Change(notices.HasFocus, false, notices.FocusChanged);
      // While a word is composed, a text field leaves the keys to the input method, so a leftover
      // one would keep it from obeying them.
      Keystrokes::Get().Composed.clear();
      break;
    case SDL_MOUSEMOTION:
      input.MoveMouse(
          ToPixels(static_cast<float>(event.motion.x) * density, static_cast<float>(event.motion.y) * density));
      break;
    case SDL_MOUSEBUTTONDOWN: input[ButtonOf(event.button.button)].Press(); break;
    case SDL_MOUSEBUTTONUP: input[ButtonOf(event.button.button)].Release(); break;
    case SDL_MOUSEWHEEL: input.Scroll += Vector2(event.wheel.preciseX, event.wheel.preciseY); break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
      // SDL gives fingers as shares of the window, 0 to 1, so they are multiplied by its size and
      // need no density.
      input.MoveTouch(static_cast<int>(event.tfinger.fingerId),
                      ToPixels(event.tfinger.x * width, event.tfinger.y * height));
      break;
    case SDL_FINGERUP: input.EndTouch(static_cast<int>(event.tfinger.fingerId)); break;
    case SDL_KEYDOWN: {
      const Key key = KeyOf(event.key.keysym);
      // Repeats are counted apart, so that holding a key does not press it again and again.
      if (event.key.repeat != 0) {
        Keystrokes::Get().Repeat(key);
      } else {
        input[key].Press();
      }
      break;
    }
    case SDL_KEYUP: input[KeyOf(event.key.keysym)].Release(); break;
    case SDL_TEXTEDITING: Keystrokes::Get().Composed = event.edit.text; break;
    case SDL_TEXTEDITING_EXT:
      Keystrokes::Get().Composed = event.editExt.text;
      // SDL leaves this longer text to its receiver to free; the one in SDL_TEXTEDITING is part of
      // the event.
      SDL_free(event.editExt.text);
      break;
    case SDL_TEXTINPUT:
      // The finished text takes the place of the composed word; left standing, the word would be
      // shown beside its own letters and hold back Enter.
      Keystrokes::Get().Composed.clear();
      // With the command key down the letter belongs to a shortcut: pasting must not write a "v"
      // as well.
      if (!Keystrokes::IsCommandDown()) input.Typed += event.text.text;
      break;
    default: break;
  }
}

}  // namespace engine
