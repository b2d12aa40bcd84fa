/*
 * Builds a family of buttons in layers: the base passes taps to an action, the extended kind adds
 * an enabled state, and the rest add icons and texts. A tap enters through the listener that
 * Initialize adds, goes to the virtual OnButtonClick and ends in Report. Initialize therefore has
 * to come before the first tap that is to be reported. It is an overload in each layer and not
 * virtual, so the caller's static type decides which ones can be called.
 */
#pragma once
#include "ui/framework/graphs/UIControllers.h"

/// Reports each tap with whether the button is enabled, which this one always is.
class BaseButtonComponent : public engine::Component, public IVisibilityHandler {
 public:
  using Action = engine::Delegate<bool>;
  using SpriteRef = engine::Ref<engine::Sprite>;

  void Initialize(Action action);
  // Taps reach the action again only after another Initialize.
  void RemoveAllOnClickListeners();
  void Show() override { _button->Object().SetActive(true); }
  void Hide() override { _button->Object().SetActive(false); }

 protected:
  // The listener is bound to this method, and the call is virtual, so an override receives the
  // taps with no listener of its own.
  virtual void OnButtonClick() { Report(true); }
  /// The action may give the button another one.
  void Report(bool isEnabled) const { Action{_action}(isEnabled); }

 private:
  engine::Ref<engine::Button> _button;
  // Left out of the description below, since it is handed over by Initialize.
  Action _action;

  BOOST_DESCRIBE_CLASS(BaseButtonComponent, (), (), (), (_button))
};

// The base as it is, under a type name of its own.
class BasicButtonComponent : public BaseButtonComponent {
  BOOST_DESCRIBE_CLASS(BasicButtonComponent, (BaseButtonComponent), (), (), ())
};

/// Has a look for enabled and one for disabled, and a graph may answer taps. Disabled, it still reports them.
class BaseExtendedButtonComponent : public BaseButtonComponent {
 public:
  // Hides the base's Initialize with one argument, so callers of this type have to state whether
  // the button is enabled.
  void Initialize(Action action, bool isEnabled);
  void ChangeStateToEnabled() { ChangeState(true); }
  void ChangeStateToDisabled() { ChangeState(false); }

 protected:
  // Chooses the animation by the current state. An override replaces the answer to a tap but not
  // the report.
  virtual void OnClickAnimations();

 private:
  void OnButtonClick() override;
  void ChangeState(bool isEnabled);

  SpriteRef _enabledSprite;
  SpriteRef _disabledSprite;
  // Both this and a controller are needed for an animation; Initialize logs a warning when only
  // the controller is missing.
  bool _animations = false;
  engine::Ref<Ostrel::OstrelController> _ostrelController;
  engine::Ref<engine::Image> _backgroundImage;
  // False until Initialize or a change of state sets it together with the background, so the two
  // agree from then on.
  bool _isEnabled = false;

  BOOST_DESCRIBE_CLASS(BaseExtendedButtonComponent, (BaseButtonComponent), (), (),
                       (_enabledSprite, _disabledSprite, _animations, _ostrelController, _backgroundImage))
};

class IconButtonComponent : public BaseExtendedButtonComponent {
 public:
  using BaseExtendedButtonComponent::Initialize;
  // The using declaration above keeps the inherited overload visible, which the call in the body
  // needs.
  void Initialize(Action action, const SpriteRef& iconSprite, bool isEnabled) {
    _icon->Sprite = iconSprite;
    Initialize(std::move(action), isEnabled);
  }

 private:
  engine::Ref<engine::Image> _icon;

  BOOST_DESCRIBE_CLASS(IconButtonComponent, (BaseExtendedButtonComponent), (), (), (_icon))
};

class TextButtonComponent : public BaseExtendedButtonComponent {
 public:
  using BaseExtendedButtonComponent::Initialize;
  void Initialize(Action action, const TextArgument& textOrAmount, bool isEnabled) {
    Initialize(std::move(action), isEnabled);
    SetText(textOrAmount.Text);
  }
  void SetText(const std::string& text) { _text->Value = text; }
  // Sets the same text as SetText, so the later of the two calls wins.
  void SetAmount(int amount) { SetText(std::to_string(amount)); }

 private:
  engine::Ref<engine::Text> _text;

  BOOST_DESCRIBE_CLASS(TextButtonComponent, (BaseExtendedButtonComponent), (), (), (_text))
};

// Takes its text from the base and adds an icon of its own, so it is not an IconButtonComponent.
class IconTextButtonComponent : public TextButtonComponent {
 public:
  using TextButtonComponent::Initialize;
  // Leaves the text as it is; the overload below sets it as well.
  void Initialize(Action action, const SpriteRef& iconSprite, bool isEnabled) {
    _icon->Sprite = iconSprite;
    Initialize(std::move(action), isEnabled);
  }
  // Goes through the overload above, so icon, action and state are set in one place.
  void Initialize(Action action, const SpriteRef& iconSprite, const TextArgument& text, bool isEnabled) {
    Initialize(std::move(action), iconSprite, isEnabled);
    SetText(text.Text);
  }

 private:
  engine::Ref<engine::Image> _icon;

  BOOST_DESCRIBE_CLASS(IconTextButtonComponent, (TextButtonComponent), (), (), (_icon))
};

/// Two icons with texts, such as a price in two articles.
class BaseDoubleIconTextButtonComponent : public BaseExtendedButtonComponent {
 public:
  // Hands out the member itself, so changes show on this button. The reference must not outlive
  // the component.
  ImageTextUIController& FirstImageText() { return _firstImageTextUIController; }
  ImageTextUIController& SecondImageText() { return _secondImageTextUIController; }

 private:
  // Initialize does not touch either of them; callers fill them through the accessors.
  ImageTextUIController _firstImageTextUIController;
  ImageTextUIController _secondImageTextUIController;

  BOOST_DESCRIBE_CLASS(BaseDoubleIconTextButtonComponent, (BaseExtendedButtonComponent), (), (),
                       (_firstImageTextUIController, _secondImageTextUIController))
};

/// With a caption too.
class TextDoubleIconTextButtonComponent : public BaseDoubleIconTextButtonComponent {
 public:
  // Separate from the two icon texts, and also left to the caller to fill.
  TextUIController& InfoText() { return _infoTextUIController; }

 private:
  TextUIController _infoTextUIController;

  BOOST_DESCRIBE_CLASS(TextDoubleIconTextButtonComponent, (BaseDoubleIconTextButtonComponent), (), (),
                       (_infoTextUIController))
};
