/*
 * Connects the account deletion questionnaire to the server and the game. Init hands it the texts,
 * the clock and the callbacks. The requests to delete and to keep both go through Send, which
 * blocks the popup until OnAnswered gets the reply.
 */
#include "ui/questionnaires/DeleteAccountPopupBehaviour.h"

#include "app/presentation/ServerRequest.h"
#include "app/startup/GameApplication.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/login/AccountRecords.h"
#include "engine/device/Device.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/questionnaires/DeleteAccountQnBehaviour.h"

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

// Defined here and not in the header, since its two callers follow below.
template <class Input>
void DeleteAccountPopupBehaviour::Send(Input input) {
  // Blocked before the request leaves, so that a second tap cannot send another one.
  HandleInteractivity(false);
  ServerRequest::Send(*Context(), input, engine::Bind<&DeleteAccountPopupBehaviour::OnAnswered>(this)).Forget();
}

void DeleteAccountPopupBehaviour::SendDeletePlayer() {
  // The reason is read when the request is made, so the latest choice counts.
  Send(DeleteAccountInput{_questionnaire->Parameters().OutputWhyDeleteOption});
}

void DeleteAccountPopupBehaviour::SendKeepPlayer() { Send(KeepAccountInput{}); }

void DeleteAccountPopupBehaviour::OnAnswered(const CommandResponseData& answer) {
  if (answer.Success) {
    // The answer is applied before the restart. Input stays blocked on this path, while a failure
    // opens it again and lets the player retry.
    ServerRequest::Apply(*Context(), answer);
    return _commonApplication->Restart();
  }
  HandleInteractivity(true);
  Context()->PopupManager->Open<GenericInfoPopupBehaviour>()->Init(
      "GUI321", ServerRequest::ReasonOf(answer, answer.Error.Message));
}

void DeleteAccountPopupBehaviour::OpenPrivacyPolicy() const {
  // Needs the application from Init, as the address is looked up through its backend at each
  // click.
  engine::Engine::Get().GetDevice().OpenUrl(_commonApplication->Backend()->GetUrl(_privacyPolicyUrlKey));
}
