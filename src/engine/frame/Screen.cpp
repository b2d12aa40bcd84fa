/*
 * Keeps the picture's size and safe area in a service of the engine, so they end with it.
 */
#include "engine/frame/Screen.h"

#include <optional>

#include "engine/frame/Engine.h"

namespace engine::Screen {
namespace {

struct Picture {
  int Width = 1280;
  int Height = 720;
  std::optional<Rect> SafeArea;
};
Picture& Present() { return Engine::Get().Service<Picture>(); }

}  // namespace

int Width() { return Present().Width; }
int Height() { return Present().Height; }
// Replaces the whole Picture, so a safe area set earlier is forgotten: set the size first.
void SetSize(int width, int height) { Present() = {width, height}; }

Rect SafeArea() {
  const Rect all{0, 0, static_cast<float>(Width()), static_cast<float>(Height())};
  return Present().SafeArea.value_or(all);
}
void SetSafeArea(Rect area) { Present().SafeArea = area; }

}  // namespace engine::Screen
