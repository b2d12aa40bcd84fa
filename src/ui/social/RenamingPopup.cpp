/*
 * Runs a rename from opening to answer for the popups that derive from it, reaching their input
 * through NameInput. The waiting flag outlives a closing, and the virtual SetInteractable lets a
 * derived popup lock its own controls too.
 */
#include "ui/social/RenamingPopup.h"

#include "app/presentation/ServerRequest.h"
#include "backend/localization/LocalizationProvider.h"
#include "graph/utils/StringExtensions.h"
#include "model/player/PlayerCommands.h"
#include "model/player/PlayerModel.h"

void RenamingPopup::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  OkButton->OnClick.Set(engine::Bind<&RenamingPopup::OnOkClicked>(this));
  NameInput().OnValueChanged.Set(engine::Bind<&RenamingPopup::OnNameEdited>(this));
  // Submitting from the keyboard takes the same path as the button.
  NameInput().OnSubmitted.Set([this](const std::string&) { OkButton->Click(); });
  _oldPlayerName = Context()->GetModel<IPlayerModel>()->GetPlayer().SessionData->PlayerName;
  NameInput().Text = _oldPlayerName;
  // The popup can be opened again before an earlier request is answered; its controls then stay
  // off until OnRenameAnswered.
  SetInteractable(!_isAwaitingAnswer);
  WarningText->Object().SetActive(false);
  NameInput().Select();
  NameInput().SelectAll();
}

void RenamingPopup::SetInteractable(bool isInteractable) {
  OkButton->Interactable = isInteractable;
  NameInput().Interactable = isInteractable;
}

void RenamingPopup::OnNameEdited(std::string name) const {
  const int length = Ostrel::StringExtensions::Utf16Length(name);
  // Both limits are included: 5 and 20 units enable the button, 4 and 21 disable it.
  OkButton->Interactable = length >= PlayerNameMinLength && length <= PlayerNameMaxLength;
}

void RenamingPopup::OnOkClicked() {
  if (*NameInput().Text == _oldPlayerName) return OnClosePopup();
  _isAwaitingAnswer = true;
  SetInteractable(false);
  ServerRequest::Send(*Context(), PlayerChangeNameInput{*NameInput().Text},
                      engine::Bind<&RenamingPopup::OnRenameAnswered>(this))
      .Forget();
}

void RenamingPopup::OnRenameAnswered(const CommandResponseData& answer) {
  _isAwaitingAnswer = false;
  SetInteractable(true);
  if (!answer.Success) {
    // GUI822 is handed over along with the answer from which the reason is taken.
    WarningText->Value = LocalizationProvider::Translate(ServerRequest::ReasonOf(answer, "GUI822"));
    return WarningText->Object().SetActive(true);
  }
  ServerRequest::Apply(*Context(), answer);
  // An answer that comes during closing is applied but must not close the popup twice.
  if (!IsClosing()) OnClosePopup();
}
