#include "ui/framework/layout/TextPlateBehaviour.h"

void TextPlateBehaviour::LateUpdate() {
  engine::Image& plate = *GetComponent<engine::Image>();
  const std::string& text = *Text->Value;
  const bool isShown = Text->Object().IsActiveSelf() && text.find_first_not_of(' ') != std::string::npos;
  plate.SetEnabled(isShown);
  if (!isShown || !FitsWidth || text == _measuredText) return;
  _measuredText = text;
  plate.GetRect().SetSize(engine::Horizontal, Text->PreferredWidth() + 2 * Padding);
}
