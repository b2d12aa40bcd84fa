#pragma once
struct SDL_Window;

namespace engine {

/// The X library ends a program on the spot when its display goes away, as on logging out. After this call the program
/// runs on, and may say goodbye.
void OutliveDisplay(SDL_Window* window);
/// Then nothing can be shown any more, nor read from the player.
bool IsDisplayLost();

}  // namespace engine
