#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/framework/buttons/Stylesheet.h"

/// A button with a named style, a caption and an icon. A disabled one only looks so: its taps run the other action.
class ButtonBehaviour : public engine::Component {
 public:
  void Awake() override;

  /// Enables it.
  virtual ButtonBehaviour& Init(engine::Delegate<> enabledAction, engine::Delegate<> disabledAction = {});
  ButtonBehaviour& Init(const std::string& styleName, engine::Delegate<> enabledAction,
                        engine::Delegate<> disabledAction = {});
  void SetStyle(const std::string& styleName);

  // These are about the button, not about the component's switch.
  void Enable() { SetEnabled(true); }
  void Disable() { SetEnabled(false); }
  void SetEnabled(bool isEnabled);
  bool IsEnabled() const { return _isEnabled; }

  /// Each form replaces both caption and icon.
  virtual void SetContent(const std::string& text, const engine::Ref<engine::Sprite>& icon);
  void SetContent(const std::string& text) { SetContent(text, nullptr); }
  void SetContent(const engine::Ref<engine::Sprite>& icon) { SetContent("", icon); }

  virtual void OnClick();

 protected:
  engine::Delegate<> ActionOfState() const { return _isEnabled ? _enabledAction : _disabledAction; }

 private:
  engine::Ref<engine::Button> _button;
  engine::Ref<engine::Image> _icon;
  engine::Ref<engine::Text> _text;
  std::string _styleName;
  engine::Ref<Stylesheet> _stylesheet;
  bool _isEnabled = true;
  /// One from the template goes before that of its style.
  engine::Ref<engine::Sprite> _enabledSprite;
  engine::Ref<engine::Sprite> _disabledSprite;
  engine::Delegate<> _enabledAction;
  engine::Delegate<> _disabledAction;

  BOOST_DESCRIBE_CLASS(ButtonBehaviour, (), (), (),
                       (_button, _icon, _text, _styleName, _stylesheet, _isEnabled, _enabledSprite))
};
