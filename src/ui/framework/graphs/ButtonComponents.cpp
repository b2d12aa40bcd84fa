/*
 * Connects a button's taps to one action and, for the extended kind, to a background and an
 * optional graph animation.
 */
#include "ui/framework/graphs/ButtonComponents.h"

#include "graph/runtime/OstrelController.h"

void BaseButtonComponent::Initialize(Action action) {
  _action = std::move(action);
  // Calling Initialize again replaces the action without adding a second listener, so a tap is
  // still reported once.
  UIComponentExtensions::AddOnClickListener(_button, engine::Bind<&BaseButtonComponent::OnButtonClick>(this));
}

void BaseButtonComponent::RemoveAllOnClickListeners() {
  // Clears the whole list, including listeners that others have added to the button.
  _action = nullptr;
  _button->OnClick.Clear();
}

void BaseExtendedButtonComponent::Initialize(Action action, bool isEnabled) {
  BaseButtonComponent::Initialize(std::move(action));
  if (_animations && !_ostrelController)
    Log::Warning("Animations are ON but OstrelController = NULL!", "ButtonComponent");
  ChangeState(isEnabled);
}

void BaseExtendedButtonComponent::ChangeState(bool isEnabled) {
  _isEnabled = isEnabled;
  _backgroundImage->Sprite = isEnabled ? _enabledSprite : _disabledSprite;
}

void BaseExtendedButtonComponent::OnButtonClick() {
  // Runs before the report: an action that disables the button would otherwise make this very tap
  // play the disabled animation.
  OnClickAnimations();
  Report(_isEnabled);
}

void BaseExtendedButtonComponent::OnClickAnimations() {
  using namespace OstrelEventNames;
  if (_animations && _ostrelController) {
    _ostrelController->SendEvent(_isEnabled ? PLAY_CLICK_ANIMATION : PLAY_DISABLED_ANIMATION);
  }
}
