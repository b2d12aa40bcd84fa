/*
 * Runs the steps of an account deletion. The ordinary path goes from information to reason to
 * confirmation, with a way back from each, while a decided deletion shows only the countdown. Each
 * step binds its buttons in Init, either to another step's id or to a callback from the shared
 * parameters.
 */
#include "ui/questionnaires/DeleteAccountQnBehaviour.h"

#include "utils/text/TextPattern.h"

void DeleteAccountQnBehaviour::ActivateInitialQnPart() {
  if (Parameters().ValidUntil == DateTime::MinValue()) return BaseQnBehaviour::ActivateInitialQnPart();
  ChangeState(CountdownDeleteBehaviour::StepId, true);
}

void DeleteInfoBehaviour::Init(BaseQnBehaviour<DeleteAccountQnParameters>& parent) {
  // The base comes first: it stores the parent, which Parameters() and the step changes go
  // through.
  DeleteAccountQnPart::Init(parent);
  _backButton->OnClick.Set(Parameters().BackToGameCallback);
  _privacyPolicyLinkButton->OnClick.Set(Parameters().OpenPrivacyPolicyCallback);
  LeadTo(*_continueButton, WhyDeleteOptionsBehaviour::StepId);
}

void WhyDeleteOptionsBehaviour::Init(BaseQnBehaviour<DeleteAccountQnParameters>& parent) {
  DeleteAccountQnPart::Init(parent);
  _toggleGroupUIManager.Initialize(engine::Bind<&WhyDeleteOptionsBehaviour::OnChosen>(this));
  // Stays hidden until OnChosen runs, so that nobody goes on without a reason.
  _continueButton->Object().SetActive(false);
  LeadTo(*_backButton, DeleteInfoBehaviour::StepId);
  LeadTo(*_continueButton, DeleteConfirmationBehaviour::StepId);
}

void WhyDeleteOptionsBehaviour::OnChosen(int index) {
  // The first toggle, index 0, is stored as 1, which leaves 0 for no answer.
  Parameters().OutputWhyDeleteOption = index + 1;
  _continueButton->Object().SetActive(true);
}

void DeleteConfirmationBehaviour::Init(BaseQnBehaviour<DeleteAccountQnParameters>& parent) {
  DeleteAccountQnPart::Init(parent);
  LeadTo(*_backButton, WhyDeleteOptionsBehaviour::StepId);
  _continueButton->OnClick.Set(Parameters().DeleteConfirmationCallback);
}

void CountdownDeleteBehaviour::Init(BaseQnBehaviour<DeleteAccountQnParameters>& parent) {
  DeleteAccountQnPart::Init(parent);
  _keepAccountButton->OnClick.Set(Parameters().KeepAccountCallback);
  _restartGameButton->OnClick.Set(Parameters().RestartGameCallback);
  Show(DaysLeft());
}

void CountdownDeleteBehaviour::Update() {
  // At 0 there is nothing left to count. It is also the value before Init, when there is no parent
  // to ask for the time.
  if (_currentRoundedTotalDays == 0) return;
  // Drawn only when the number falls, not on each update; a clock set back does not raise it.
  if (const std::int32_t days = DaysLeft(); days < _currentRoundedTotalDays) Show(days);
}

std::int32_t CountdownDeleteBehaviour::DaysLeft() const {
  // 2.1 days give 3 and half a day gives 1, while -1.5 days are held at 0.
  return static_cast<std::int32_t>(
      std::max(0.0, std::ceil((Parameters().ValidUntil - Parameters().Now()).TotalDays())));
}

void CountdownDeleteBehaviour::Show(std::int32_t days) {
  _currentRoundedTotalDays = days;
  _remainingDaysText->Value =
      FillPattern(days == 1 ? Parameters().LocalizationTextDay : Parameters().LocalizationTextDays, {days});
  // The days are never negative, so exactly one of the two buttons is shown.
  _keepAccountButton->Object().SetActive(days > 0);
  _restartGameButton->Object().SetActive(days == 0);
}
