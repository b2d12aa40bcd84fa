/*
 * Takes a typed code through one round trip to the server. The OK button sends it and locks the
 * input, and the answer unlocks it again. A refusal shows its reason and leaves the popup open,
 * while a success is applied, closes the popup and opens the first gift.
 */
#include "ui/rewards/RedeemGiftCodePopupBehaviour.h"

#include "app/presentation/ServerRequest.h"
#include "backend/localization/LocalizationBehaviour.h"
#include "engine/ui/Text.h"
#include "model/rewards/GiftModel.h"
#include "ui/rewards/ClaimGiftPopupBehaviour.h"

void RedeemGiftCodePopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  RedeemCode->SetTextWithoutNotify("");
  RedeemCode->OnValueChanged.Set([this](const std::string&) { ChangeButtonInteraction(); });
  RedeemCode->OnSubmitted.Set([this](const std::string&) { OkButton->Click(); });
  ErrorText->Object().SetActive(false);
  // Has to follow the clearing of the text, which it reads: the OK button starts disabled, and the
  // field is open only if no answer from an earlier opening is pending.
  SetInteraction(!_isAwaitingAnswer);
  OkButton->OnClick.Set(engine::Bind<&RedeemGiftCodePopupBehaviour::OnCheckButtonClick>(this));
  RedeemCode->Select();
}

void RedeemGiftCodePopupBehaviour::ChangeButtonInteraction() { OkButton->Interactable = !RedeemCode->Text->empty(); }

void RedeemGiftCodePopupBehaviour::SetInteraction(bool isOn) {
  RedeemCode->Interactable = isOn;
  OkButton->Interactable = isOn && !RedeemCode->Text->empty();
}

void RedeemGiftCodePopupBehaviour::OnCheckButtonClick() {
  // Stops an empty code here, whichever way the click came about.
  if (RedeemCode->Text->empty()) return;
  _isAwaitingAnswer = true;
  SetInteraction(false);
  ErrorText->Object().SetActive(false);
  ServerRequest::Send(*Context(), GiftCodeRedeemInput{*RedeemCode->Text},
                      engine::Bind<&RedeemGiftCodePopupBehaviour::OnCodeAnswered>(this))
      .Forget();
}

void RedeemGiftCodePopupBehaviour::OnCodeAnswered(const CommandResponseData& answer) {
  _isAwaitingAnswer = false;
  // The typed text is kept, so after a refusal the player can correct it and send again.
  SetInteraction(true);
  if (!answer.Success) {
    LocalizationBehaviour::Handle(ErrorText, ServerRequest::ReasonOf(answer, "GIFT_CODE_ERROR"));
    return ErrorText->Object().SetActive(true);
  }
  // The gifts are read from the model only after the answer is applied. If there are none, the
  // popup just closes.
  ServerRequest::Apply(*Context(), answer);
  OnClosePopup();
  const std::vector<Shared<GiftSessionData>>& gifts = Context()->GetModel<IGiftModel>()->GetGifts();
  if (!gifts.empty()) Context()->PopupManager->Open<ClaimGiftPopupBehaviour>()->Init(*gifts.front());
}
