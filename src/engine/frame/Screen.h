#pragma once

/// The picture the game is shown in, in pixels. The window sets it; without one it keeps its usual size.
namespace engine::Screen {

int Width();
int Height();
void SetSize(int width, int height);

}  // namespace engine::Screen
