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
  SetInteraction(!_isAwaitingAnswer);
  OkButton->OnClick.Set([this] { OnCheckButtonClick().Forget(); });
}

void RedeemGiftCodePopupBehaviour::ChangeButtonInteraction() { OkButton->Interactable = !RedeemCode->Text->empty(); }

void RedeemGiftCodePopupBehaviour::SetInteraction(bool isOn) {
  RedeemCode->Interactable = isOn;
  OkButton->Interactable = isOn && !RedeemCode->Text->empty();
}

engine::Task<> RedeemGiftCodePopupBehaviour::OnCheckButtonClick() {
  const GiftCodeRedeemInput input{*RedeemCode->Text};
  if (input.Code.empty()) co_return;
  _isAwaitingAnswer = true;
  SetInteraction(false);
  ErrorText->Object().SetActive(false);

  const engine::Ref self(this);
  BackendFacade& backend = *VornethBehavior<MainContext>::Context()->Backend;
  const engine::Task<CommandResponseData> sending = backend.SendApiCommandAsync(input);
  const CommandResponseData response = co_await sending;
  if (response.Success) backend.HandleResponseData(response);
  if (!self) co_return;

  _isAwaitingAnswer = false;
  SetInteraction(true);
  if (!response.Success) {
    LocalizationBehaviour::Handle(ErrorText, ServerRequest::ReasonOf(response, "GIFT_CODE_ERROR"));
    ErrorText->Object().SetActive(true);
    co_return;
  }
  OnClosePopup();
  const std::vector<Shared<GiftSessionData>>& gifts = Context()->GetModel<IGiftModel>()->GetGifts();
  if (!gifts.empty()) Context()->PopupManager->Open<ClaimGiftPopupBehaviour>()->Init(*gifts.front());
}
