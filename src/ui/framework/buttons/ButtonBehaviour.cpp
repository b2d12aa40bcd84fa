/*
 * Swaps a button's sprite and action with its enabled state. The state is kept here and not passed
 * on to the engine's button, so OnClick picks the action by it at each tap. Awake and SetStyle
 * fetch sprites from the stylesheet, and both end in SetEnabled, which puts the right one on the
 * image.
 */
#include "ui/framework/buttons/ButtonBehaviour.h"

void ButtonBehaviour::Awake() {
  _button->OnClick.Set(engine::Bind<&ButtonBehaviour::OnClick>(this));
  const ButtonStyle style = _stylesheet->GetStyle(_styleName);
  if (!_enabledSprite) _enabledSprite = style.EnabledSprite;
  _disabledSprite = style.DisabledSprite;
  SetEnabled(_isEnabled);
}

ButtonBehaviour& ButtonBehaviour::Init(engine::Delegate<> enabledAction, engine::Delegate<> disabledAction) {
  _enabledAction = std::move(enabledAction);
  _disabledAction = std::move(disabledAction);
  Enable();
  return *this;
}

ButtonBehaviour& ButtonBehaviour::Init(const std::string& styleName, engine::Delegate<> enabledAction,
                                       engine::Delegate<> disabledAction) {
  SetStyle(styleName);
  return Init(std::move(enabledAction), std::move(disabledAction));
}

void ButtonBehaviour::SetStyle(const std::string& styleName) {
  const ButtonStyle style = _stylesheet->GetStyle(styleName);
  _styleName = styleName;
  // Unlike Awake, a style set later also replaces an enabled sprite that came from the template.
  _enabledSprite = style.EnabledSprite;
  _disabledSprite = style.DisabledSprite;
  SetEnabled(_isEnabled);
}

void ButtonBehaviour::SetEnabled(bool isEnabled) {
  _isEnabled = isEnabled;
  _button->GetComponent<engine::Image>()->Sprite = isEnabled ? _enabledSprite : _disabledSprite;
}

void ButtonBehaviour::SetContent(const std::string& text, const engine::Ref<engine::Sprite>& icon) {
  if (_text) {
    _text->Value = text;
    _text->Object().SetActive(!text.empty());  // so that an icon alone stands in the middle
  }
  if (_icon) {
    _icon->Sprite = icon;
    _icon->Object().SetActive(static_cast<bool>(icon));
  }
}

// The action is returned by value, so it may itself call Init and replace the button's actions
// while it runs.
void ButtonBehaviour::OnClick() { ActionOfState()(); }
