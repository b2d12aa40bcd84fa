/*
 * Keeps the number, the text field and the two step buttons in agreement. Init, the setters and
 * the steps go through Apply, which clamps the value and writes the field without notifying; all
 * but Init then tell the action. Typing gets past the clamp only below the minimum, and Update
 * corrects that once the field is left.
 */
#include "ui/framework/buttons/NumberInputBehaviour.h"

#include "engine/input/Input.h"
#include "utils/text/FormatExtensions.h"

void NumberInputBehaviour::Init(int value, int minValue, int maxValue, engine::Delegate<int> onValueChanged) {
  _textInput->OnValueChanged.Clear();
  _textInput->ContentKind = engine::TextInput::Content::Integer;
  _decrementButton->Init(engine::Bind<&NumberInputBehaviour::Decrement>(this));
  _incrementButton->Init(engine::Bind<&NumberInputBehaviour::Increment>(this));
  _onValueChanged = std::move(onValueChanged);
  Apply(value, minValue, maxValue);
}

void NumberInputBehaviour::Apply(int value, int minValue, int maxValue) {
  if (maxValue < minValue) throw std::invalid_argument("The largest value of a number input is below its smallest");
  _minValue = minValue;
  _maxValue = maxValue;
  _value = std::clamp(value, minValue, maxValue);
  _textInput->OnValueChanged.Clear();  // a lower limit cuts the old text, which is no typing
  // A maximum of 250 allows three digits, so 999 can be typed and is then clamped to 250.
  _textInput->CharacterLimit = static_cast<int>(std::to_string(std::max(maxValue, 0)).size());
  _textInput->SetTextWithoutNotify(std::to_string(_value));
  _textInput->OnValueChanged.Set(engine::Bind<&NumberInputBehaviour::OnInputChanged>(this));
  _decrementButton->SetEnabled(_minValue < _value);
  _incrementButton->SetEnabled(_value < _maxValue);
}

void NumberInputBehaviour::Change(int value, int minValue, int maxValue) {
  Apply(value, minValue, maxValue);
  Tell();
}

void NumberInputBehaviour::Tell() const {
  // The copy stays valid if the action calls Init, which replaces the member.
  const engine::Delegate<int> tell = _onValueChanged;
  tell(_value);
}

void NumberInputBehaviour::OnInputChanged(std::string text) {
  const int typed = FormatExtensions::TryParseInt(text).value_or(0);
  if (typed >= _minValue) return SetValue(typed);
  // With a minimum of 10, typing 25 begins with 2. Clamping that would put 10 into the field
  // before the second digit comes.
  _value = typed;
  if (typed <= 0) _textInput->SetTextWithoutNotify("");  // a zero would take the place of a digit
  _decrementButton->Disable();
  _incrementButton->Enable();
  Tell();
}

void NumberInputBehaviour::Update() {
  // The tap that leaves the field must be over: it may be on a button that takes the number.
  const bool isTapping = engine::Input::Get()[engine::MouseButton::Left].IsDown;
  if (_value < _minValue && !_textInput->IsEditing() && !isTapping) SetValue(_value);
}
