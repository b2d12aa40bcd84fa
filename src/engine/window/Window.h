#pragma once
#include <memory>
#include <string>

struct SDL_Window;

namespace engine {

struct WindowOptions {
  std::string Title = "Kelmoor";
  int Width = 1280;
  int Height = 720;
  /// Draws without any display; the same happens by itself where there is none.
  bool Hidden = false;
  /// For a player, who cannot use a game that draws unseen.
  bool MustBeSeen = false;
};

/// The game's window with its drawing context.
class Window {
 public:
  /// Throws with the reason when it cannot be seen but must be, or when not even a hidden one can be opened.
  explicit Window(const WindowOptions& options);
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  /// In pixels.
  int Width() const;
  int Height() const;
  /// A sharp screen has more pixels than the window has units.
  float PixelsPerUnit() const;
  /// Shows what was drawn into its buffer.
  void Swap();
  bool IsSeen() const { return _isSeen; }
  /// Minimized, or on another workspace.
  bool IsPutAway() const;

 private:
  bool Open(const WindowOptions& options, const char* driver);

  SDL_Window* _window = nullptr;
  void* _context = nullptr;
  bool _isSeen = false;
};

}  // namespace engine
