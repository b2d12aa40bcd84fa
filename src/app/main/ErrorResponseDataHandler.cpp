/*
 * Passes good answers on and turns refusals and failures of this side into one notice for the
 * player. Show decides by weight whether a new notice replaces the present one and says it on the
 * terminal at once. KeepErrorShown brings it into a dialog as soon as there is a popup layer, and
 * has to be called repeatedly, since it also reopens a dialog that has gone. An account scheduled
 * for deletion takes a path of its own, with a stored function that opens its popup.
 */
#include "app/main/ErrorResponseDataHandler.h"

#include "app/main/MainContext.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/startup/GameApplication.h"
#include "app/startup/Terminal.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/login/AccountRecords.h"
#include "backend/login/TokenStorage.h"
#include "engine/device/Device.h"
#include "engine/window/WindowNotices.h"
#include "framework/logging/Log.h"
#include "reflect/Json.h"
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"
#include "ui/questionnaires/DeleteAccountPopupBehaviour.h"

namespace {

std::string Translate(const char* key) { return LocalizationProvider::Translate(key); }
// An id shorter than eight characters, even an empty one, comes back whole.
std::string GetShortRequestId(const std::string& requestId) { return requestId.substr(0, 8); }

/// The text for an error that the client knows; none for one that only the server can tell of.
const char* MessageKeyOf(std::int64_t code) {
  switch (code) {
    case ClientErrorCodes::JsonParseError: return "GUI269";
    case BackendErrorCodes::CommandInProgress:  // for longer than anybody waits
    case ClientErrorCodes::RequestTimeout: return "GUI268";
    case BackendErrorCodes::InvalidOrExpireLoginToken:
    case BackendErrorCodes::InvalidOrExpireAccessToken: return "GUI212";
    case BackendErrorCodes::ClientVersionOutdated: return "GUI213";
    case BackendErrorCodes::DefinitionVersionOutdated: return "GUI214";
    case BackendErrorCodes::ServerMaintenance:
    case BackendErrorCodes::GameMaintenance: return "GUI216";
    case BackendErrorCodes::PlayerMaintenance: return "GUI217";
    // Null has consequences elsewhere: LogError logs the server's message, NoticeOf shows the
    // server's text with the request's id, and IsGeneral is false.
    default: return nullptr;
  }
}

// Timeouts and unreadable answers are logged under tags of their own. Other errors with a text in
// MessageKeyOf, such as maintenance or an outdated version, are not logged, and neither is a
// scheduled deletion.
void LogError(const ResponseData& response) {
  const ErrorData& error = response.Error;
  if (error.Code == ClientErrorCodes::JsonParseError) {
    Log::Error("Server sent wrong data! error=" + error.ErrorMessage, "ServerParseError");
  } else if (error.Code == ClientErrorCodes::RequestTimeout) {
    Log::Error("Request timeouted! requestId=" + response.RequestId + " statusCode=" + std::to_string(error.StatusCode),
               "ServerTimeout");
  } else if (MessageKeyOf(error.Code) == nullptr &&
             error.Code != BackendErrorCodes::PlayerAccountWasScheduledForDeletion) {
    Log::Error("Hash:" + GetShortRequestId(response.RequestId) + "  Error:" + error.ErrorMessage, "ServerError");
  }
}

std::optional<DateTime> DeletionTimeIn(const ErrorData& error) {
  try {
    const DateTime time = reflect::FromJson<AccountDeletionErrorContext>(error.Context.Get()).DeletionTime;
    // The smallest date stands for no time, just like a context that cannot be parsed.
    if (time != DateTime::MinValue()) return time;
  } catch (const reflect::JsonError&) {
    // Then the server names no time.
  }
  return {};
}

}  // namespace

void ErrorResponseDataHandler::HandleResponseData(const ResponseData& responseData) {
  if (responseData.Success) {
    PassOn(responseData);
  } else {
    ProcessError(responseData);
  }
}

// The delegate keeps its own reference to the application instead of this handler, and tests it
// when the button is pressed.
engine::Delegate<> ErrorResponseDataHandler::Restart() const {
  return [application = _application] {
    if (application) application->Restart();
  };
}

void ErrorResponseDataHandler::ShowInfo(const std::string& localizationKey) {
  Show(Weight::Guess, {Translate(localizationKey.c_str()), {}, Translate("GUI174"), Restart()});
}

void ErrorResponseDataHandler::Show(Weight weight, Notice notice) {
  // While a Reason stands, a Guess is dropped and does not reach the terminal either, but a second
  // Reason replaces the first. Without a notice the old weight does not count, so Forget can leave
  // it as it is.
  if (_notice && weight < _weight) return;
  const std::string hash = notice.Hash.empty() ? "" : " (" + notice.Hash + ")";
  Terminal::Say(notice.Message + hash + " [" + notice.ActionName + "]");
  _notice = std::move(notice);
  _weight = weight;
  // A dialog that is already open still has the earlier text, so KeepErrorShown must fill it
  // again.
  _isDialogFilled = false;
}

void ErrorResponseDataHandler::FillDialog(ServerErrorPopupBehaviour& dialog) const {
  const auto& [message, hash, actionName, action] = *_notice;
  dialog.ShowInfo(message, actionName, action, _weight != Weight::Optional);
  if (!hash.empty()) dialog.ShowError(message, hash, actionName, action);
}

void ErrorResponseDataHandler::ShowDeletion(const ErrorData& error) {
  // There may be no popup layer yet, so the opening is stored for KeepErrorShown. The time is read
  // now, because the error is only borrowed for this call.
  _openDeletion = [application = _application, time = DeletionTimeIn(error)](PopupManager& popups) {
    popups.Open<DeleteAccountPopupBehaviour>()->Init(*application, time);
  };
}

void ErrorResponseDataHandler::KeepErrorShown() {
  // During a restart nothing is opened, but the notice is kept.
  if ((!_notice && !_openDeletion) || _application->IsRestarting()) return;
  PopupManager& popups = *_application->GetContext<PresentationContext>().PopupManager;
  if (!popups.HasActiveBehaviour()) return;
  // The function is taken out before it runs, so later calls do not open the popup again.
  if (_openDeletion) std::exchange(_openDeletion, nullptr)(popups);
  // A filled dialog that is still visible is left alone. If it has vanished or a newer notice has
  // come, it is opened and filled once more.
  if (!_notice || (_isDialogFilled && popups.IsVisible<ServerErrorPopupBehaviour>())) return;
  try {
    FillDialog(*popups.Open<ServerErrorPopupBehaviour>());
    _isDialogFilled = true;
  } catch (const std::exception& failure) {
    // The player has read it on the terminal, and nothing here can help them on.
    Log::Error(std::string("The dialog for errors cannot be shown: ") + failure.what());
    // With the notice gone, the next call does not try the failing dialog again while the game is
    // quitting.
    Forget();
    engine::WindowNotices::Get().Quit();
  }
}

// An error with a text of ours carries no hash; any other shows the server's message with the
// short id of the request.
ErrorResponseDataHandler::Notice ErrorResponseDataHandler::NoticeOf(const ResponseData& response) const {
  const char* key = MessageKeyOf(response.Error.Code);
  if (key != nullptr) return {Translate(key), {}, Translate("GUI174"), Restart()};
  return {response.Error.Message, GetShortRequestId(response.RequestId), Translate("GUI174"), Restart()};
}

void ErrorResponseDataHandler::ProcessError(const ResponseData& response) {
  LogError(response);
  const std::int64_t code = response.Error.Code;
  // Returning here keeps a scheduled deletion from also getting a notice with a restart button.
  if (code == BackendErrorCodes::PlayerAccountWasScheduledForDeletion) return ShowDeletion(response.Error);
  // A session as somebody else says nothing about this device's own token.
  if (code == BackendErrorCodes::InvalidOrExpireLoginToken &&
      !_application->GetContext<MainContext>().Backend->IsForeignSession) {
    // Only a refused login token is deleted; a refused access token shows the same text but leaves
    // the stored one in place.
    RememberMeTokenPlayerPrefsStorage().DeleteToken();
  }
  Notice notice = NoticeOf(response);
  if (code == BackendErrorCodes::ClientVersionOutdated) {
    notice.ActionName = Translate("GUI173");
    // A restart would bring up the same outdated version, so the button leads to the store
    // instead.
    notice.Action = [] { engine::Engine::Get().GetDevice().OpenStorePage(); };
  }
  // These two are conclusions of this side, so they weigh less than an answer from the server: a
  // timeout that follows a maintenance notice does not cover it.
  const bool isOwn = code == ClientErrorCodes::RequestTimeout || code == ClientErrorCodes::JsonParseError;
  Show(isOwn ? Weight::Guess : Weight::Reason, std::move(notice));
}

bool ErrorResponseDataHandler::IsGeneral(const ErrorData& error) { return MessageKeyOf(error.Code) != nullptr; }

void ErrorResponseDataHandler::ShowOptional(const ResponseData& response, const char* localizationKey) {
  LogError(response);
  Notice notice = NoticeOf(response);
  if (IsGeneral(response.Error)) notice.Message = Translate(localizationKey);
  notice.ActionName = Translate("GUI177");
  // This replaces the restart from NoticeOf: dropping the notice is enough to let the game go on.
  notice.Action = engine::Bind<&ErrorResponseDataHandler::Forget>(this);
  Show(Weight::Optional, std::move(notice));
}

void ErrorResponseDataHandler::ProcessException(const std::exception_ptr& exception, const ResponseData* response) {
  const std::string hash = response == nullptr ? std::string() : GetShortRequestId(response->RequestId);
  // General weighs less than Guess and Reason, so a cause that is already known stays and one that
  // comes later takes over. The exception is logged in either case.
  Show(Weight::General, {Translate("GUI269"), hash, Translate("GUI174"), Restart()});
  const std::string what = engine::Describe(exception);
  Log::Error(response == nullptr ? "Fatal exception! " + what : "Hash:" + hash + "  Error:" + what, "ClientError");
}

void ErrorResponseDataHandler::ProcessDamage(const std::string& damage) {
  // The damage takes the place of the hash, so the terminal shows it in brackets after the
  // message.
  Show(Weight::Reason, {Translate("DAMAGED_FILE"), damage, Translate("GUI174"), Restart()});
  Log::Error("The game's content is damaged. " + damage, "ClientError");
}

void ErrorResponseDataHandler::ProcessFullDisk(const std::string& reason) {
  // As a Reason it is not covered by an exception that the failed writing may bring about
  // afterwards.
  Show(Weight::Reason, {Translate("FILES_NOT_KEPT"), reason, Translate("GUI174"), Restart()});
  Log::Error("The game's files cannot be written. " + reason, "ClientError");
}
