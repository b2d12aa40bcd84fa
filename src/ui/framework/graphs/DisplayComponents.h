/*
 * Puts values on the screen through thin setters, each of which passes its value to a text, an
 * icon or a controller held as a field. Showing and hiding come from BaseUIComponent and act on
 * the main holder. Amounts are plain integers turned into text, without separators or units.
 */
#pragma once
#include "ui/framework/graphs/NumberChange.h"
#include "ui/framework/graphs/UIControllers.h"

/// An icon with a text or an amount.
class BasicIconTextComponent : public BaseUIComponent {
 public:
  void SetIcon(const engine::Ref<engine::Sprite>& sprite) { _icon->Sprite = sprite; }
  void SetText(const std::string& text) { _text->Value = text; }
  void SetAmount(int amount) { SetText(std::to_string(amount)); }
  // Ends in the same two setters as SetIconText, so icon and text are written in one place only.
  void SetIconAmount(const engine::Ref<engine::Sprite>& sprite, int amount) {
    SetIconText(sprite, std::to_string(amount));
  }
  void SetIconText(const engine::Ref<engine::Sprite>& sprite, const std::string& text) {
    SetIcon(sprite);
    SetText(text);
  }

 private:
  engine::Ref<engine::Image> _icon;
  engine::Ref<engine::Text> _text;

  BOOST_DESCRIBE_CLASS(BasicIconTextComponent, (BaseUIComponent), (), (), (_icon, _text))
};

/// Its amount can be counted by a graph.
class IconTextComponent : public BasicIconTextComponent {
 public:
  // With animations off, fromValue is ignored and the final amount appears at once. With them on,
  // the text is left to the controller.
  void SetAmountAnimated(int fromValue, int toValue) {
    if (_animations) return _changeNumberValueAnimController.Change(fromValue, toValue);
    SetAmount(toValue);
  }

 private:
  // Off by default, so amounts are not counted until this is switched on.
  bool _animations = false;
  ChangeNumberValueAnimController _changeNumberValueAnimController;

  BOOST_DESCRIBE_CLASS(IconTextComponent, (BasicIconTextComponent), (), (),
                       (_animations, _changeNumberValueAnimController))
};

/// An amount with a button for more.
class DisplayAddResourceComponent : public BaseUIComponent {
 public:
  // May be called again: the new action replaces the old one, as OnPlus reads the field at each
  // tap.
  void Initialize(int currentAmount, engine::Delegate<> addAction) {
    SetAmount(currentAmount);
    _addAction = std::move(addAction);
    _plusButton.SetOnClickListener(engine::Bind<&DisplayAddResourceComponent::OnPlus>(this));
  }
  void SetAmount(int amount) { _iconAmount.SetAmount(amount); }
  // Affects the button alone; Show and Hide of the base act on the main holder.
  void ShowPlusButton() { _plusButton.Show(); }
  void HidePlusButton() { _plusButton.Hide(); }

 private:
  // Calls a copy, because the action may call Initialize and so overwrite _addAction while it is
  // still running.
  void OnPlus() { engine::Delegate<>{_addAction}(); }

  IconAmountUIController _iconAmount;
  ButtonUIController _plusButton;
  // Not in the description below, as it comes from Initialize.
  engine::Delegate<> _addAction;

  BOOST_DESCRIBE_CLASS(DisplayAddResourceComponent, (BaseUIComponent), (), (), (_iconAmount, _plusButton))
};

/// A value before and after an upgrade.
class DisplayFromToProgressComponent : public BaseUIComponent {
 public:
  // Returns the controller itself, so one side can be changed without the other.
  TextUIController& From() { return _fromTextUIController; }
  TextUIController& To() { return _toTextUIController; }
  // Writes both sides but does not compare them, so equal values are shown as well.
  void Set(const TextArgument& from, const TextArgument& to) {
    From().Set(from);
    To().Set(to);
  }

 private:
  TextUIController _fromTextUIController;
  TextUIController _toTextUIController;

  BOOST_DESCRIBE_CLASS(DisplayFromToProgressComponent, (BaseUIComponent), (), (),
                       (_fromTextUIController, _toTextUIController))
};
