/*
 * Sets the canvas scaler's match to one of its two ends from the screen's shape.
 */
#include "utils/interface/CanvasAspectMatcher.h"

#include "engine/frame/Screen.h"

void CanvasAspectMatcher::UpdateCanvasScaler() {
  engine::CanvasScaler& scaler = *GetComponent<engine::CanvasScaler>();
  const float screen = static_cast<float>(engine::Screen::Width()) / static_cast<float>(engine::Screen::Height());
  // 2000 by 1000 against 1600 by 900 is 2 > 1.78, so 1; equal shapes give 0.
  scaler.Match = screen > scaler.ReferenceSize->x / scaler.ReferenceSize->y ? 1 : 0;
}

void CanvasAspectMatcher::Update() {
  if (FollowsWindow) UpdateCanvasScaler();
}
