#include "engine/window/DisplayLoss.h"

#include <SDL.h>
#include <SDL_syswm.h>

namespace engine {
namespace {
bool isLost = false;
}

void OutliveDisplay(SDL_Window* window) {
  SDL_SysWMinfo system;
  SDL_VERSION(&system.version);
  if (SDL_GetWindowWMInfo(window, &system) != SDL_TRUE || system.subsystem != SDL_SYSWM_X11) return;
  // Each of the library's own three ends the program. The first errors may come from a window that has gone already.
  XSetErrorHandler([](::Display*, XErrorEvent*) { return 0; });
  XSetIOErrorHandler([](::Display*) { return 0; });
  XSetIOErrorExitHandler(
      system.info.x11.display, [](::Display*, void*) { isLost = true; }, nullptr);
}

bool IsDisplayLost() { return isLost; }

}  // namespace engine
