#pragma once
#include "engine/ui/TextInput.h"
#include "ui/framework/buttons/ButtonBehaviour.h"

/// A whole number within limits, typed or stepped with two buttons. While one types, it may be below the smallest: an
/// empty field is 0.
class NumberInputBehaviour : public engine::Component {
 public:
  /// The action hears of every later setting, typing and step. All of these throw when the limits cross.
  void Init(int value, int minValue, int maxValue, engine::Delegate<int> onValueChanged);
  void SetValue(int value) { Change(value, _minValue, _maxValue); }
  void SetMinValue(int minValue) { Change(_value, minValue, _maxValue); }
  void SetMaxValue(int maxValue) { Change(_value, _minValue, maxValue); }

  void Update() override;

  int Value() const { return _value; }
  int MinValue() const { return _minValue; }
  int MaxValue() const { return _maxValue; }

 private:
  void Apply(int value, int minValue, int maxValue);
  void Change(int value, int minValue, int maxValue);
  void Tell() const;
  void OnInputChanged(std::string text);
  void Decrement() { SetValue(_value - 1); }
  void Increment() { SetValue(_value + 1); }

  engine::Ref<engine::TextInput> _textInput;
  engine::Ref<ButtonBehaviour> _decrementButton;
  engine::Ref<ButtonBehaviour> _incrementButton;
  int _minValue = 0;
  int _maxValue = 0;
  int _value = 0;
  engine::Delegate<int> _onValueChanged;

  BOOST_DESCRIBE_CLASS(NumberInputBehaviour, (), (), (), (_textInput, _decrementButton, _incrementButton))
};
