/*
 * Fills the input with the player's present name, checks its length as it is edited, and on
 * confirmation sends a rename command to the server. The controls stay off from sending until the
 * answer comes. That answer either leaves the popup open with a warning or is applied and closes
 * it.
 */
#include "ui/social/PlayerNamePopupBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "graph/utils/StringExtensions.h"
#include "model/player/PlayerCommands.h"
#include "model/player/PlayerModel.h"
#include "ui/social/ServerRequest.h"

void PlayerNamePopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  OkButton->OnClick.Set(engine::Bind<&PlayerNamePopupBehaviour::OnOkClicked>(this));
  PlayerNameInput->OnValueChanged.Set(engine::Bind<&PlayerNamePopupBehaviour::OnNameEdited>(this));
  _oldPlayerName = Context()->GetModel<IPlayerModel>()->GetPlayer().SessionData->PlayerName;
  PlayerNameInput->Text = _oldPlayerName;
  SetInteractable(true);
  WarningText->Object().SetActive(false);
}

void PlayerNamePopupBehaviour::SetInteractable(bool isInteractable) {
  OkButton->Interactable = isInteractable;
  PlayerNameInput->Interactable = isInteractable;
}

void PlayerNamePopupBehaviour::OnNameEdited(std::string name) const {
  // Counts UTF-16 units, so a character outside the basic plane counts twice: three emoji make 6
  // and pass the minimum of 5.
  const int length = Ostrel::StringExtensions::Utf16Length(name);
  OkButton->Interactable = length >= PlayerNameMinLength && length <= PlayerNameMaxLength;
}

void PlayerNamePopupBehaviour::OnOkClicked() {
  // An unchanged name needs no request, so the popup just closes.
  if (*PlayerNameInput->Text == _oldPlayerName) return OnClosePopup();
  SetInteractable(false);
  ServerRequest::Send(*Context(), PlayerChangeNameInput{*PlayerNameInput->Text},
                      engine::Bind<&PlayerNamePopupBehaviour::OnRenameAnswered>(this))
      .Forget();
}

void PlayerNamePopupBehaviour::OnRenameAnswered(const CommandResponseData& answer) {
  SetInteractable(true);
  // Only the vulgarism error keeps the popup open for another try; other failures go on to Apply
  // like a success.
  if (!answer.Success && answer.Error.Code == PlayerNameVulgarismError) {
    WarningText->Value = LocalizationProvider::Translate("GUI822");
    return WarningText->Object().SetActive(true);
  }
  ServerRequest::Apply(*Context(), answer);
  // The player may have closed the popup while the request was under way; the answer is applied
  // all the same.
  if (!IsClosing()) OnClosePopup();
}
