/*
 * Wires the buttons of the demographic questionnaire and turns presses into answers and steps.
 * Answers go into the shared Parameters() the moment they are given, so nothing is gathered at the
 * end. A step is named by an enumerator, which IdOf turns into the string that the target part
 * returns from Id(). Finishing and leaving run through callbacks in the parameters, which keeps
 * the parts independent of the popup around them.
 */
#include "ui/questionnaires/DemographicQnBehaviour.h"

#include "graph/runtime/OstrelController.h"

namespace {
// Yields the enumerator's own name, so AgeSelection becomes "AgeSelection". Renaming an enumerator
// without the matching Id() breaks the steps that lead there.
std::string_view IdOf(DemographicQnPartName part) { return boost::describe::enum_to_string(part, ""); }
}  // namespace

void DemographicQnBehaviour::InitCommonQnComponents() {
  _processingConditionsButton->OnClick.Set(
      [this] { ChangeState(IdOf(DemographicQnPartName::ProcessingConditions), false); });
}

void ProcessingConditionsBehaviour::Init(BaseQnBehaviour<DemographicQnParameters>& parent) {
  DemographicQnPart::Init(parent);
  _isConfirmationConditions = false;
  _confirmButton->OnClick.Set(engine::Bind<&ProcessingConditionsBehaviour::OnConfirm>(this));
  _closeButton->OnClick.Set(engine::Bind<&ProcessingConditionsBehaviour::OnClose>(this));
  _backgroundButton->OnClick.Set(engine::Bind<&ProcessingConditionsBehaviour::OnClose>(this));
  _termsOfServiceButton->OnClick.Set(Parameters().OpenTermsOfServiceCallback);
  _privacyPolicyButton->OnClick.Set(Parameters().OpenPrivacyPolicyCallback);
}

void ProcessingConditionsBehaviour::ActivateObject() {
  DemographicQnPart::ActivateObject();
  _confirmButton->Object().SetActive(!_isConfirmationConditions);
}

void ProcessingConditionsBehaviour::OnConfirm() {
  // Set before the step is taken: from here on ActivateObject hides the confirm button and OnClose
  // merely hides this part.
  _isConfirmationConditions = true;
  ChangeState(IdOf(_goToAfterConfirm));
}

void ProcessingConditionsBehaviour::OnClose() {
  // After acceptance the conditions are only being reread, so closing them must not end the
  // questionnaire.
  if (_isConfirmationConditions) return DeactivateObject();
  Parameters().ClosePopupCallback();
}

void GenderSelectionBehaviour::Init(BaseQnBehaviour<DemographicQnParameters>& parent) {
  DemographicQnPart::Init(parent);
  _titleRewardAmountText->Value = std::to_string(Parameters().RewardAmount);
  const auto bind = [this](engine::Button& button, GenderType gender) {
    button.OnClick.Set([this, gender] {
      Select(gender);
      ChangeState(IdOf(_goToNext));
    });
  };
  bind(*_femaleOptionButton, GenderType::female);
  bind(*_maleOptionButton, GenderType::male);
  bind(*_notListedOptionButton, GenderType::not_listed);
}

void GenderSelectionBehaviour::Select(GenderType gender) {
  Parameters().OutputSelectedGender = gender;
  _styleStrategy->SetDefaultStyles();
  // The enumerator doubles as the option's number: female is 1, male 2, not_listed 3. For
  // undefined the 0 matches no option, and the default look set just before stays.
  _styleStrategy->SetStyleOption(static_cast<int>(gender));
}

void AgeSelectionBehaviour::Init(BaseQnBehaviour<DemographicQnParameters>& parent) {
  DemographicQnPart::Init(parent);
  for (std::int32_t digit = 0; digit < std::ssize(_keyNumButtons); ++digit) {
    _keyNumButtons[digit]->OnClick.Set([this, digit] { OnDigit(digit); });
  }
  _keyClearButton->OnClick.Set(engine::Bind<&AgeSelectionBehaviour::SetDefaultState>(this));
  _confirmButton->OnClick.Set(engine::Bind<&AgeSelectionBehaviour::OnConfirm>(this));
  _termsOfServiceButton->OnClick.Set(Parameters().OpenTermsOfServiceCallback);
  _privacyPolicyButton->OnClick.Set(Parameters().OpenPrivacyPolicyCallback);
  LeadTo(*_backButton, IdOf(_goToPrevious));
}

void AgeSelectionBehaviour::OnDigit(std::int32_t digit) {
  const std::int32_t age = Parameters().OutputSelectedAge;
  // Digits are appended on the right: 3 and then 4 give 3 * 10 + 4 = 34. From 10 on further digits
  // are ignored, and a leading 0 leaves the age at 0.
  if (age < 10) SetAge(age * 10 + digit);
}

void AgeSelectionBehaviour::SetAge(std::int32_t age) {
  Parameters().OutputSelectedAge = age;
  // Pads on the left with underscores to two places, so 7 reads "_7".
  _selectedAgeText->Value = age == 0 ? "__" : fmt::format("{:_>2}", age);
}

void AgeSelectionBehaviour::OnConfirm() {
  // An age of 0 means none was entered, so the questionnaire stays open and only the event is
  // sent.
  if (Parameters().OutputSelectedAge == 0) return _ostrelController->SendEvent("OnPlayDisabledConfirmButton");
  Parameters().ConfirmFinishCallback();
}

void GameSourceSelectionBehaviour::Init(BaseQnBehaviour<DemographicQnParameters>& parent) {
  DemographicQnPart::Init(parent);
  _toggleGroupUIManager.Initialize(engine::Bind<&GameSourceSelectionBehaviour::OnChosen>(this));
  // Hidden until OnChosen shows it, so the player cannot go on without picking a source.
  _continueButton->Object().SetActive(false);
  LeadTo(*_continueButton, IdOf(_goToNext));
  LeadTo(*_backButton, IdOf(_goToPrevious));
}

void GameSourceSelectionBehaviour::OnChosen(int index) {
  Parameters().OutputFrom = index + 1;
  _continueButton->Object().SetActive(true);
}
