/*
 * Small wrappers that let a component change a button, holder, icon or text without touching the
 * engine parts itself. Each call goes straight to the referenced part, and no state is kept beside
 * the references. These are used without a null check, so they have to be bound before the first
 * call.
 */
#pragma once
#include <optional>
#include <string>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/framework/graphs/BaseUIComponent.h"
#include "utils/text/TextPattern.h"

// Fields of components, each around one or two parts of the interface. Where a TextArgument is taken, a number serves
// as well as a text.

class ButtonUIController : public IVisibilityHandler {
 public:
  void SetOnClickListener(const engine::Delegate<>& action) {
    UIComponentExtensions::AddOnClickListener(_button, action);
  }
  // Clears the button's whole click list, including listeners that were not added through this
  // wrapper.
  void RemoveAllOnClickListeners() { _button->OnClick.Clear(); }
  void Show() override { _button->Object().SetActive(true); }
  void Hide() override { _button->Object().SetActive(false); }

 private:
  engine::Ref<engine::Button> _button;

  // The reference is private and has no setter; this description is what makes it reachable by
  // name through reflection.
  BOOST_DESCRIBE_CLASS(ButtonUIController, (), (), (), (_button))
};

class MainHolderUIController : public IVisibilityHandler {
 public:
  void Show() override { _mainHolder->Object().SetActive(true); }
  void Hide() override { _mainHolder->Object().SetActive(false); }

 private:
  engine::Ref<engine::RectTransform> _mainHolder;

  BOOST_DESCRIBE_CLASS(MainHolderUIController, (), (), (), (_mainHolder))
};

class IconAmountUIController {
 public:
  void SetIcon(const engine::Ref<engine::Sprite>& sprite) { _icon->Sprite = sprite; }
  // Writes plain digits without grouping or shortening: 1500 becomes "1500".
  void SetAmount(int amount) { _amountText->Value = std::to_string(amount); }
  void Set(const engine::Ref<engine::Sprite>& sprite, int amount) {
    SetIcon(sprite);
    SetAmount(amount);
  }

 private:
  engine::Ref<engine::Image> _icon;
  engine::Ref<engine::Text> _amountText;

  BOOST_DESCRIBE_CLASS(IconAmountUIController, (), (), (), (_icon, _amountText))
};

class TextUIController {
 public:
  void SetColor(engine::Color color) { _text->Color = color; }
  // Without a colour the text keeps the one it has, so a colour set earlier stays across later
  // changes of the text.
  void Set(const TextArgument& text, std::optional<engine::Color> color = {}) {
    _text->Value = text.Text;
    if (color) SetColor(*color);
  }

 private:
  engine::Ref<engine::Text> _text;

  BOOST_DESCRIBE_CLASS(TextUIController, (), (), (), (_text))
};

class ImageTextUIController : public TextUIController {
 public:
  using TextUIController::Set;
  void SetImage(const engine::Ref<engine::Sprite>& sprite) { _image->Sprite = sprite; }
  void Set(const engine::Ref<engine::Sprite>& sprite, const TextArgument& text,
           std::optional<engine::Color> color = {}) {
    SetImage(sprite);
    Set(text, color);
  }

 private:
  engine::Ref<engine::Image> _image;

  BOOST_DESCRIBE_CLASS(ImageTextUIController, (TextUIController), (), (), (_image))
};
