/*
 * Shows two accounts side by side and carries out the player's choice between them. Either button
 * sends its action to the backend while input is filtered. On success the login token of the
 * chosen account is saved and the application restarts; on failure the popup stays open for
 * another try.
 */
#include "ui/framework/game/dialogs/RestorePopupBehaviour.h"

#include "app/main/ErrorResponseDataHandler.h"
#include "app/main/MainContext.h"
#include "app/screens/InputManager.h"
#include "app/startup/GameApplication.h"
#include "backend/facade/BackendFacade.h"
#include "backend/login/TokenStorage.h"

void RestorePlayerDataBehaviour::Init(const RestorePlayerDataContainer& data) {
  Level->Value = std::to_string(data.GameData.Level);
  Gems->Value = std::to_string(data.GameData.Gems);
  Gold->Value = std::to_string(data.GameData.Gold);
}

void RestorePopupBehaviour::Init(const RestoreResponseData<RestorePlayerDataContainer>& restoreData) {
  _restoreData = restoreData;
  CurrentPlayer->Init(restoreData.CurrentPlayer);
  RestoredPlayer->Init(restoreData.RestoredPlayer);
  CurrentPIDText->Value = "PID: " + restoreData.CurrentPlayer.PlayerId;
  RestoredPIDText->Value = "PID: " + restoreData.RestoredPlayer.PlayerId;
  CurrentPlayer->Action->OnClick.Set([this] { OnActionClick(RestoreAction::Replace).Forget(); });
  RestoredPlayer->Action->OnClick.Set([this] { OnActionClick(RestoreAction::Restore).Forget(); });
}

// The action is taken by value because it is read again after the wait, when a caller's argument
// may be gone.
engine::Task<> RestorePopupBehaviour::OnActionClick(std::string action) {
  auto& application = GameApplication::Of(*Context());
  const engine::Task<RestoreActionResponse> choosing =
      application.Backend()->RestoreActionAsync(action, _restoreData.RestoredPlayer.RememberMeToken);
  // The same object has to be given to LiftFilter below.
  Context()->InputManager->FilterInteraction(&CurrentPIDText->Object());  // nothing can be pressed meanwhile
  const RestoreActionResponse response = co_await choosing;
  Context()->InputManager->LiftFilter(&CurrentPIDText->Object());
  if (!response.Success) {
    application.GetContext<MainContext>().GetErrors().ShowOptional(response, "SERVER_TRY_AGAIN");
    co_return;
  }
  OnClosePopup();
  const RestorePlayerData& chosen =
      action == RestoreAction::Replace ? _restoreData.CurrentPlayer : _restoreData.RestoredPlayer;
  // A token in the response goes before the one that came with the account. If both are empty, the
  // stored token is left as it is.
  const std::string& token =
      response.Data.RememberMeToken.empty() ? chosen.RememberMeToken : response.Data.RememberMeToken;
  if (!token.empty()) RememberMeTokenPlayerPrefsStorage().SaveToken(token);
  // Comes last, so that the new token is stored before the restart.
  application.Restart();
}
