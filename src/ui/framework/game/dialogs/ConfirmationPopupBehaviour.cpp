/*
 * Runs the popups that ask a question: a Show overload fills in the texts and stores the actions,
 * then either a button reaches OnConfirm or the popup is closed. Both ways end with the stored
 * actions dropped before the chosen one runs, so that action may ask the next question with the
 * same popup. Speed-up questions also keep a finish time, from which Update works out the price
 * again until the time is up.
 */
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"

#include "app/presentation/GameFormatUtils.h"
#include "app/screens/InputManager.h"
#include "model/articles/ArticleUtils.h"
#include "ui/framework/game/screens/InputManagerBehaviour.h"
#include "ui/framework/input/GameStandaloneInputModule.h"

void QuestionPopupBehaviour::OnConfirm() {
  const engine::Ref<InputManagerBehaviour> input = Context()->InputManager->ActiveBehaviour;  // none during the start
  if (input && input->InputModule().IsSecondOfTwoClicks()) return;  // the first has opened this popup
  // Copied because OnClose clears the member; the cancel action is dropped first so that closing
  // does not count as a refusal.
  const engine::Delegate<> confirm = _confirmAction;
  _cancelAction = nullptr;
  OnClosePopup();
  confirm();
}

void QuestionPopupBehaviour::OnClose() {
  // Taken out and hidden before the call: a cancel action that shows this popup again would
  // otherwise have its new state wiped.
  const engine::Delegate<> cancel = std::exchange(_cancelAction, nullptr);
  _confirmAction = nullptr;
  Object().SetActive(false);
  cancel();
}

void ConfirmationPopupBehaviour::Awake() {
  QuestionPopupBehaviour::Awake();
  ConfirmationButton->OnClick.Set(engine::Bind<&QuestionPopupBehaviour::OnConfirm>(this));
  ConfirmationGemButton->OnClick.Set(engine::Bind<&QuestionPopupBehaviour::OnConfirm>(this));
}

// Custom texts have to be set after this has run, or these replace them.
void ConfirmationPopupBehaviour::OnEnable() {
  HeaderText->Value = LocalizationProvider::Translate("CONFIRMATION_TITLE");
  ConfirmationButtonText->Value = LocalizationProvider::Translate("CONFIRMATION_YES");
}

void ConfirmationPopupBehaviour::Clear() {
  _finishTime.reset();
  _priceCoefficient = 1;
  _confirmAction = _cancelAction = nullptr;
}

void ConfirmationPopupBehaviour::Ask(const std::string& description, bool costsGems, engine::Delegate<> action) {
  // Drops the finish time of an earlier speed-up, or Update would go on changing the price.
  Clear();
  ConfirmationButton->Object().SetActive(!costsGems);
  ConfirmationGemButton->Object().SetActive(costsGems);
  DescriptionText->Value = description;
  _confirmAction = std::move(action);
}

void ConfirmationPopupBehaviour::Show(const ConfirmationPopupProperties& properties) {
  Ask(properties.DescriptionText, false, properties.Action);
}

void ConfirmationPopupBehaviour::Show(const ConfirmationCustomPopupProperties& properties) {
  Ask(properties.DescriptionText, false, properties.Action);
  ConfirmationButtonText->Value = properties.ButtonText;
  HeaderText->Value = properties.HeaderText;
}

void ConfirmationPopupBehaviour::Show(const ConfirmationGemsPopupProperties& properties) {
  Ask(properties.DescriptionText, true, properties.ConfirmAction);
  GemText->Value = std::to_string(properties.GemsAmount);
  // Set after Ask, which clears it.
  _cancelAction = properties.CancelAction;
}

void ConfirmationPopupBehaviour::Show(const ConfirmationSpeedUpPopupProperties& properties) {
  Ask(properties.DescriptionText, true, properties.Action);
  _finishTime = properties.FinishTime;
  _priceCoefficient = properties.PriceCoefficient;
  // Shows a price without waiting for the next Update; a finish time already past closes the popup
  // right here.
  UpdateGemText();
}

void ConfirmationPopupBehaviour::UpdateGemText() {
  if (!_finishTime) return;
  const double remaining = (*_finishTime - Context()->ServerTime()).TotalSeconds();
  if (remaining <= 0) {
    // Reset first, so that later updates do not close it again.
    _finishTime.reset();
    return OnClosePopup();
  }
  const ArticleVO price = GameModelExtensions::GetSpeedUpPrice(Context()->GameModel(), remaining, _priceCoefficient);
  GemText->Value = GameFormatUtils::FormatArticle(price);
}
