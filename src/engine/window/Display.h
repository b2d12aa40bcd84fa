#pragma once
#include <memory>

#include "engine/graphics/Graphics.h"
#include "engine/window/Window.h"

union SDL_Event;

namespace engine {

/// Where the game is shown and touched: a window, or without a display a hidden one. Where nothing can draw, the game
/// runs without pictures.
class Display {
 public:
  explicit Display(const WindowOptions& options);
  ~Display();

  /// Hands over what the player did next; false once they have closed the game. After a press or a release, the rest
  /// waits for the next frame: however long a frame takes, each falls on what lay under the hand.
  bool ReadEvents();
  /// Whether there is a window that somebody can look at.
  bool IsSeen() const { return _window != nullptr && _window->IsSeen(); }

 private:
  void Read(const SDL_Event& event);
  Vector2 ToPixels(float x, float y) const;

  std::unique_ptr<Window> _window;
  std::unique_ptr<Graphics> _graphics;
};

}  // namespace engine
