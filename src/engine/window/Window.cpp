#include "engine/window/Window.h"

#include <SDL.h>

#include <cstdlib>
#include <stdexcept>

#include "engine/window/DisplayLoss.h"

namespace engine {
namespace {

bool HasDisplay() {
  for (const char* name : {"DISPLAY", "WAYLAND_DISPLAY", "SDL_VIDEODRIVER"}) {
    const char* value = std::getenv(name);
    if (value != nullptr && *value != '\0') return true;
  }
  return false;
}

/// None: what suits the machine. It stays until the program ends: it takes long to start, and some leave memory behind
/// whenever they end.
bool StartDriver(const char* name) {
  const char* running = SDL_GetCurrentVideoDriver();
  if (running != nullptr && (name == nullptr || running == std::string_view(name))) return true;
  if (SDL_VideoInit(name) != 0) return false;
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 4);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
  return SDL_GL_LoadLibrary(nullptr) == 0;
}

/// Where no display answers, SDL takes its offscreen driver by itself.
bool IsOffscreen() {
  const char* running = SDL_GetCurrentVideoDriver();
  return running == nullptr || running == std::string_view("offscreen");
}

std::string WhyUnseen() {
  if (!HasDisplay()) return "there is no display (neither DISPLAY nor WAYLAND_DISPLAY is set)";
  if (IsOffscreen()) return "the display does not answer";
  return std::string("the graphics driver has no OpenGL 4.3 (") + SDL_GetError() + ")";
}

}  // namespace

bool Window::Open(const WindowOptions& options, const char* driver) {
  if (!StartDriver(driver)) return false;
  _window = SDL_CreateWindow(options.Title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.Width,
                             options.Height, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (_window != nullptr) _context = SDL_GL_CreateContext(_window);
  if (_context != nullptr) return true;
  if (_window != nullptr) SDL_DestroyWindow(_window);
  _window = nullptr;
  return false;
}

Window::Window(const WindowOptions& options) {
  // The player closes the game, not the signal handlers of a library.
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  // The input decides itself which finger is also the mouse.
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  // Else it cuts long words into parts.
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  // A game that is left open must not keep the machine awake and unlocked.
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
  if (!options.Hidden && HasDisplay() && Open(options, nullptr)) {
    SDL_GL_SetSwapInterval(1);
    _isSeen = !IsOffscreen();
    OutliveDisplay(_window);
    if (_isSeen || !options.MustBeSeen) return;
  }
  if (options.MustBeSeen) {
    throw std::runtime_error("The game cannot open its window: " + WhyUnseen() +
                             ". With SDL_VIDEODRIVER=offscreen it runs without one.");
  }
  if (!Open(options, "offscreen")) {
    throw std::runtime_error(std::string("No window and no OpenGL 4.3 to draw with: ") + SDL_GetError());
  }
}

Window::~Window() {
  if (IsDisplayLost()) return;  // which would have to answer
  SDL_GL_DeleteContext(_context);
  SDL_DestroyWindow(_window);
}

int Window::Width() const {
  int width = 0;
  SDL_GL_GetDrawableSize(_window, &width, nullptr);
  return width;
}

int Window::Height() const {
  int height = 0;
  SDL_GL_GetDrawableSize(_window, nullptr, &height);
  return height;
}

float Window::PixelsPerUnit() const {
  int units = 0;
  SDL_GetWindowSize(_window, &units, nullptr);
  return units == 0 ? 1 : static_cast<float>(Width()) / static_cast<float>(units);
}

bool Window::IsPutAway() const {
  return (SDL_GetWindowFlags(_window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)) != 0;
}

void Window::Swap() { SDL_GL_SwapWindow(_window); }

}  // namespace engine
