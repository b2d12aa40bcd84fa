/*
 * Signs the player in at the games service, asks the backend about the account and acts on the
 * answer, all in one coroutine that Init starts without waiting for it. ActOn chooses by result
 * between restarting the game, linking the present session and opening the conflict popup, while
 * ReportFailure handles exceptions. The silent flag goes along through all of it and holds back
 * the popups, but restoring and linking still take place.
 */
#include "app/main/RestoreAccountController.h"

#include "app/main/ErrorResponseDataHandler.h"
#include "app/main/MainContext.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/startup/GameApplication.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/login/AccountRecords.h"
#include "backend/login/LoginHandler.h"
#include "ui/framework/game/dialogs/RestorePopupBehaviour.h"
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"

namespace {

using RestoreAnswer = RestoreResponse<RestorePlayerDataContainer>;

void Link(BackendFacade& backend, const RestoreAnswer& answer, const engine::Delegate<>& finishAction) {
  // Changes a copy of the whole session record, because SetSessionData replaces the record and
  // only the login types are meant to differ.
  LoginResponseData session = *backend.GetSessionData();
  session.LoginTypes = answer.Data.LoginTypes;
  backend.SetSessionData(std::move(session));
  // Runs after the session is stored, so a callback that reads the session already finds the new
  // login types.
  finishAction();
  backend.ForceHeartbeat();
}

void ActOn(const RestoreAnswer& answer, GameApplication& application, bool silent,
           const engine::Delegate<>& finishAction) {
  BackendFacade& backend = *application.Backend();
  if (!answer.Success) {
    if (!silent) application.GetContext<MainContext>().GetErrors().ShowOptional(answer, "SERVER_TRY_AGAIN");
  } else if (answer.Data.Result == RestoreResult::AutoRestored) {
    // The token has to be stored before the restart, so that the game finds it when it starts
    // anew. The finish action is not called on this path, since it belongs to linking the present
    // player.
    RememberMeTokenPlayerPrefsStorage().SaveToken(answer.Data.RememberMeToken);
    application.Restart();
  } else if (answer.Data.Result == RestoreResult::Ok) {
    RememberMeTokenPlayerPrefsStorage().SaveToken(answer.Data.RememberMeToken);
    Link(backend, answer, finishAction);
  } else if (answer.Data.Result == RestoreResult::Conflict && !silent) {
    // Only this popup depends on the flag here: a silent conflict falls through and leaves the
    // session and the token as they were.
    application.GetContext<PresentationContext>().PopupManager->Open<RestorePopupBehaviour>()->Init(answer.Data);
  }
}

void ReportFailure(const std::exception& failure, const GameApplication& application, bool silent) {
  const std::string line = std::string("Login failed! exception=") + failure.what();
  if (silent) return Log::Warning(line);
  Log::Error(line);
  PopupManager& popups = *application.GetContext<PresentationContext>().PopupManager;
  popups.Open<ServerErrorPopupBehaviour>()->ShowInfo(
      failure.what(), LocalizationProvider::Translate("GUI177"), [] {}, false);
}

// The arguments are taken by value because the coroutine outlives both the call to Init and the
// controller; a reference to the delegate would dangle after the first suspension.
engine::Task<> RestoreAccount(engine::Ref<GameApplication> application, bool silent, engine::Delegate<> finishAction) {
  LoginHandler handler(silent);
  try {
    const engine::Task<LoginRequestData> signingIn = handler.LoginGPGS();
    const LoginRequestData login = co_await signingIn;
    const engine::Task<RestoreAnswer> asking =
        application->Backend()->RestoreAccountAsync<RestorePlayerDataContainer>(login, silent);
    const RestoreAnswer answer = co_await asking;
    // Stands inside the try block, so an exception thrown while acting on the answer is reported
    // in the same way as a failed sign-in.
    ActOn(answer, *application, silent, finishAction);
  } catch (const engine::TaskCancelled&) {
    // Cancellation is passed on and does not count as a failed login, so it brings neither a log
    // line nor a popup.
    throw;
  } catch (const std::exception& failure) {
    ReportFailure(failure, *application, silent);
  }
  handler.Dispose();
}

}  // namespace

void RestoreAccountController::Init(bool silent, engine::Delegate<> finishAction) const {
  // This device's account must not be tied to a player whom support is only visiting.
  if (_application->Backend()->IsForeignSession)
    return Log::Debug("No account is restored in another player's session");
  RestoreAccount(_application, silent, std::move(finishAction)).Forget();
}
