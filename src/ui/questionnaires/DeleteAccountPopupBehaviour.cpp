#include "ui/questionnaires/DeleteAccountPopupBehaviour.h"

#include "app/presentation/ServerRequest.h"
#include "app/startup/GameApplication.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/login/AccountRecords.h"
#include "engine/device/Device.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/questionnaires/DeleteAccountQnBehaviour.h"

template <class Input>
engine::Task<> DeleteAccountPopupBehaviour::Send(Input input) {
  const engine::Ref self(this);
  const engine::Ref<GameApplication> application = _commonApplication;
  HandleInteractivity(false);
  const engine::Task<CommandResponseData> sending = application->Backend()->SendApiCommandAsync(input);
  const CommandResponseData response = co_await sending;
  if (response.Success) {
    application->Backend()->HandleResponseData(response);
    application->Restart();
  } else if (self) {
    HandleInteractivity(true);
    Context()->PopupManager->Open<GenericInfoPopupBehaviour>()->Init(
        "GUI321", ServerRequest::ReasonOf(response, response.Error.Message));
  }
}

void DeleteAccountPopupBehaviour::Init(GameApplication& commonApplication, std::optional<DateTime> validUntil) {
  _commonApplication = &commonApplication;
  _questionnaire->Init({
      .ValidUntil = validUntil.value_or(DateTime::MinValue()),
      .Now = [] { return Context()->ServerTime(); },
      .LocalizationTextDay = LocalizationProvider::Translate("GUI968"),
      .LocalizationTextDays = LocalizationProvider::Translate("GUI969"),
      .BackToGameCallback = engine::Bind<&PopupBehaviour::OnClosePopup>(this),
      .OpenPrivacyPolicyCallback = engine::Bind<&DeleteAccountPopupBehaviour::OpenPrivacyPolicy>(this),
      .DeleteConfirmationCallback = engine::Bind<&DeleteAccountPopupBehaviour::SendDeletePlayer>(this),
      .KeepAccountCallback = engine::Bind<&DeleteAccountPopupBehaviour::SendKeepPlayer>(this),
      .RestartGameCallback = engine::Bind<&GameApplication::Restart>(&commonApplication),
  });
  for (const engine::Ref<engine::Button>& button : CloseButtons) button->Object().SetActive(!validUntil);
}

void DeleteAccountPopupBehaviour::SendDeletePlayer() {
  Send(DeleteAccountInput{_questionnaire->Parameters().OutputWhyDeleteOption}).Forget();
}

void DeleteAccountPopupBehaviour::SendKeepPlayer() { Send(KeepAccountInput{}).Forget(); }

void DeleteAccountPopupBehaviour::OpenPrivacyPolicy() const {
  engine::Engine::Get().GetDevice().OpenUrl(_commonApplication->Backend()->GetUrl(_privacyPolicyUrlKey));
}
