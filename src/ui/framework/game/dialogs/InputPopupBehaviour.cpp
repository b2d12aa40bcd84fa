/*
 * Asks for a text and hands it to the callback given to Init, then closes.
 */
#include "ui/framework/game/dialogs/InputPopupBehaviour.h"

void InputPopupBehaviour::Init(const std::string& headerText, engine::Delegate<const std::string&> returnValue,
                               const std::string& currentValue, const std::string& placeholderText) {
  SetText(headerText, currentValue);
  PlaceholderInputText->Value = placeholderText;
  SubmitButton->OnClick.Set(engine::Bind<&InputPopupBehaviour::OnCheckButtonClick>(this));
  // Submitting from the field goes through the button, so both ways share one handler.
  InputField->OnSubmitted.Set([this](const std::string&) { SubmitButton->Click(); });
  // An earlier use may have left both switched off.
  SetInteraction(true);
  _returnValue = std::move(returnValue);
  InputField->Select();
}

void InputPopupBehaviour::SetText(const std::string& headerText, const std::string& currentValue) {
  HeaderText->Value = headerText;
  InputField->Text = currentValue;
}

void InputPopupBehaviour::SetInteraction(bool value) {
  InputField->Interactable = value;
  SubmitButton->Interactable = value;
}

void InputPopupBehaviour::OnCheckButtonClick() {
  // A copy, because the callback may call Init again and replace the member while it runs.
  const engine::Delegate<const std::string&> returnValue = _returnValue;
  returnValue(std::string(*InputField->Text));
  OnClosePopup();
}
