#include "ui/framework/popups/UIScreenBehaviour.h"

void UIScreenBehaviour::SetScreenPanelsActive(bool value) {
  for (const engine::Ref<engine::SceneObject>& panel : ScreenPanels) panel->SetActive(value);
}

bool UIScreenBehaviour::IsActiveAny() const {
  return std::ranges::any_of(ScreenPanels, [](const auto& panel) { return panel->IsActiveSelf(); });
}
