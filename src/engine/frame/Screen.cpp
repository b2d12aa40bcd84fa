#include "engine/frame/Screen.h"

#include "engine/frame/Engine.h"

namespace engine::Screen {
namespace {

struct Size {
  int Width = 1280;
  int Height = 720;
};
Size& Present() { return Engine::Get().Service<Size>(); }

}  // namespace

int Width() { return Present().Width; }
int Height() { return Present().Height; }
void SetSize(int width, int height) { Present() = {width, height}; }

}  // namespace engine::Screen
