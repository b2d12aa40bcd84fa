#pragma once
#include "engine/core/Maths.h"

/// The picture the game is shown in, in pixels. The window sets it; without one it keeps its usual size.
namespace engine::Screen {

int Width();
int Height();
void SetSize(int width, int height);
/// The part without notches and rounded corners; all of it unless the device says otherwise.
Rect SafeArea();
void SetSafeArea(Rect area);

}  // namespace engine::Screen
