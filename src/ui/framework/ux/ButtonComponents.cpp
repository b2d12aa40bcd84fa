/*
 * Connects buttons to their actions, and gives the extended ones an enabled and a disabled look.
 * Initialize stores the action and adds the click listener; a click on an extended button plays
 * its animation and then reports the state.
 */
#include "ui/framework/ux/ButtonComponents.h"

#include "graph/runtime/OstrelController.h"

void BasicButtonComponent::Initialize(Action action) {
  _action = std::move(action);
  UIComponentExtensions::AddOnClickListener(_button, engine::Bind<&BasicButtonComponent::OnButtonClick>(this));
}

void BasicButtonComponent::RemoveAllOnClickListeners() {
  // Clears the whole click list, including listeners that others have added to the button.
  _action = nullptr;
  _button->OnClick.Clear();
}

void BaseExtendedButtonComponent::Initialize(Action action, bool isEnabled) {
  BasicButtonComponent::Initialize(std::move(action));
  if (_animations && !_ostrelController)
    Log::Warning("Animations are ON but OstrelController = NULL!", "ButtonComponent");
  ChangeState(isEnabled);
}

void BaseExtendedButtonComponent::ChangeState(bool isEnabled) {
  // Disabling does not block clicks: they still arrive and are reported with false.
  _isEnabled = isEnabled;
  _backgroundImage->Sprite = isEnabled ? _enabledSprite : _disabledSprite;
}

void BaseExtendedButtonComponent::OnButtonClick() {
  using namespace OstrelEventNames;
  if (_animations && _ostrelController) {
    _ostrelController->SendEvent(_isEnabled ? PLAY_CLICK_ANIMATION : PLAY_DISABLED_ANIMATION);
  }
  Report(_isEnabled);
}
