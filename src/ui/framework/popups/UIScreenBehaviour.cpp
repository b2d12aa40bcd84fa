/*
 * Switches a screen's panels and tests them, both through Fader, so that the two agree on what is
 * shown.
 */
#include "ui/framework/popups/UIScreenBehaviour.h"

#include "ui/framework/animation/Fader.h"

void UIScreenBehaviour::SetScreenPanelsActive(bool value) {
  for (const engine::Ref<engine::SceneObject>& panel : ScreenPanels) Fader::SetShown(*panel, value);
}

bool UIScreenBehaviour::IsActiveAny() const {
  return std::ranges::any_of(ScreenPanels, [](const auto& panel) { return Fader::IsShown(*panel); });
}
