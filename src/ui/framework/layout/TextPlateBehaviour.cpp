/*
 * In each late update the text decides whether the plate shows and where the picture goes. The
 * width is measured again only when a visible text differs from the one measured last.
 */
#include "ui/framework/layout/TextPlateBehaviour.h"

void TextPlateBehaviour::Awake() {
  if (Picture) _aboveThePlate = Picture->GetRect().AnchoredPosition();
}

void TextPlateBehaviour::PlacePicture(bool hasPlate) {
  if (!Picture) return;
  // A picture that sits at 0 or lower does not move: y 30 sinks to 0, y -10 stays.
  const engine::Vector2 middle{_aboveThePlate.x, std::min(_aboveThePlate.y, 0.0f)};
  Picture->GetRect().SetAnchoredPosition(hasPlate ? _aboveThePlate : middle);
}

void TextPlateBehaviour::LateUpdate() {
  engine::Image& plate = *GetComponent<engine::Image>();
  const std::string& text = *Text->Value;
  const bool isShown = Text->Object().IsActiveSelf() && text.find_first_not_of(' ') != std::string::npos;
  plate.SetEnabled(isShown);
  PlacePicture(isShown);
  if (!isShown || !FitsWidth || text == _measuredText) return;
  _measuredText = text;
  plate.GetRect().SetSize(engine::Horizontal, Text->PreferredWidth() + 2 * Padding);
}
