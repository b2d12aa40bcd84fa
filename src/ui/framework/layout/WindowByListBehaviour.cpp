/*
 * Each late update steers the window's length to that of the content plus whatever surrounds the
 * viewport. For the first 0.1 seconds after it is enabled it jumps there, later it glides.
 */
#include "ui/framework/layout/WindowByListBehaviour.h"

#include "engine/frame/Time.h"
#include "utils/maths/MathUtils.h"

void WindowByListBehaviour::Awake() {
  _most = GetTransform().AsRect()->Size()[List->Horizontal ? engine::Horizontal : engine::Vertical];
}

void WindowByListBehaviour::LateUpdate() {
  constexpr float SecondsToFill = 0.1f;
  const engine::Axis axis = List->Horizontal ? engine::Horizontal : engine::Vertical;
  engine::RectTransform& window = *GetTransform().AsRect();
  const float size = window.Size()[axis];
  const float around = size - List->Viewport->Size()[axis];
  // Window 600, viewport 500 and content 300 leave 100 around, so 400 is wanted. The clamp needs
  // Least to be no more than _most.
  const float wanted = std::clamp(List->Content->Size()[axis] + around, Least, _most);

  _age += engine::Time::UnscaledFrameTime();
  if (wanted != size) window.SetSize(axis, _age < SecondsToFill ? wanted : MathUtils::GlideTo(size, wanted));
}
