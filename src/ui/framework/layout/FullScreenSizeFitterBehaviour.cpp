/*
 * Compares the aspect ratios of screen and canvas once at the start and enlarges the chosen sides.
 */
#include "ui/framework/layout/FullScreenSizeFitterBehaviour.h"

#include "engine/frame/Screen.h"
#include "engine/ui/Canvas.h"

void FullScreenSizeFitterBehaviour::Start() {
  const auto scaler = Object().GetComponentInParent<engine::CanvasScaler>();
  engine::RectTransform* rect = GetTransform().AsRect();
  if (!scaler || rect == nullptr) return;
  const engine::Vector2 reference = scaler->ReferenceSize;
  const engine::Vector2 screen(engine::Screen::Width(), engine::Screen::Height());
  // A 2400 by 1080 screen against a 1920 by 1080 reference gives 1.25; screens no wider in
  // proportion change nothing.
  const float factor = (screen.x / screen.y) / (reference.x / reference.y);
  if (factor <= 1) return;
  rect->SetSize(rect->Size() * engine::Vector2(FullScreenWidth ? factor : 1, FullScreenHeight ? factor : 1));
}
