/*
 * Squeezes a rectangle's anchors into the safe part of the screen, starting each time from the
 * anchors that Connect saved, so that repeated calls do not shrink it further.
 */
#include "engine/ui/SafeArea.h"

#include "engine/frame/Screen.h"

namespace engine {

void SafeArea::Connect() {
  const RectTransform& rect = *GetTransform().AsRect();
  _anchorMin = rect.AnchorMin();
  _anchorMax = rect.AnchorMax();
  Apply();
}

void SafeArea::Disconnect() { GetTransform().AsRect()->SetAnchors(_anchorMin, _anchorMax); }

void SafeArea::Apply() {
  const Rect safe = Screen::SafeArea();
  const Vector2 screen(Screen::Width(), Screen::Height());
  const Vector2 start = Vector2(safe.X, safe.Y) / screen;
  const Vector2 size = Vector2(safe.Width, safe.Height) / screen;
  // On a screen 1000 wide that is safe from 100 to 900, anchors 0 and 1 become 0.1 and 0.9.
  GetTransform().AsRect()->SetAnchors(start + size * _anchorMin, start + size * _anchorMax);
}

}  // namespace engine
