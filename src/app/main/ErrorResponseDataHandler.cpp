#include "app/main/ErrorResponseDataHandler.h"

#include "app/main/MainContext.h"
#include "app/managers/PopupManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/startup/GameApplication.h"
#include "app/startup/Terminal.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/login/AccountRecords.h"
#include "backend/login/TokenStorage.h"
#include "engine/device/Device.h"
#include "framework/logging/Log.h"
#include "reflect/Json.h"
#include "ui/framework/dialogs/ServerErrorPopupBehaviour.h"
#include "ui/questionnaires/DeleteAccountPopupBehaviour.h"

namespace {

std::string Translate(const char* key) { return LocalizationProvider::Translate(key); }
std::string GetShortRequestId(const std::string& requestId) { return requestId.substr(0, 8); }

std::optional<DateTime> DeletionTimeIn(const ErrorData& error) {
  try {
    const DateTime time = reflect::FromJson<AccountDeletionErrorContext>(error.Context.Get()).DeletionTime;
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

engine::Delegate<> ErrorResponseDataHandler::Restart() const {
  return [application = _application] {
    if (application) application->Restart();
  };
}

void ErrorResponseDataHandler::ShowInfo(const std::string& localizationKey) {
  ShowInfo(LocalizationProvider::Translate(localizationKey), Translate("GUI174"), Restart());
}

void ErrorResponseDataHandler::ShowInfo(const std::string& message, const std::string& actionName,
                                        engine::Delegate<> action) {
  Terminal::Say(message + " [" + actionName + "]");
  _fillDialog = [=](ServerErrorPopupBehaviour& dialog) { dialog.ShowInfo(message, actionName, action, true); };
  _isDialogFilled = false;
}

void ErrorResponseDataHandler::ShowError(const std::string& message, const std::string& hash) {
  const std::string actionName = Translate("GUI174");
  Terminal::Say(message + " (" + hash + ") [" + actionName + "]");
  _fillDialog = [=, action = Restart()](ServerErrorPopupBehaviour& dialog) {
    dialog.ShowError(message, hash, actionName, action);
  };
  _isDialogFilled = false;
}

void ErrorResponseDataHandler::ShowDeletion(const ErrorData& error) {
  _openDeletion = [application = _application, time = DeletionTimeIn(error)](PopupManager& popups) {
    popups.Open<DeleteAccountPopupBehaviour>()->Init(*application, time);
  };
}

void ErrorResponseDataHandler::KeepErrorShown() {
  if (!_fillDialog && !_openDeletion) return;
  PopupManager& popups = *_application->GetContext<PresentationContext>().PopupManager;
  if (!popups.HasActiveBehaviour()) return;
  if (_openDeletion) std::exchange(_openDeletion, nullptr)(popups);
  if (!_fillDialog || (_isDialogFilled && popups.IsVisible<ServerErrorPopupBehaviour>())) return;
  _fillDialog(*popups.Open<ServerErrorPopupBehaviour>());
  _isDialogFilled = true;
}

void ErrorResponseDataHandler::ProcessError(const ResponseData& response) {
  const ErrorData& error = response.Error;
  switch (error.Code) {
    case ClientErrorCodes::JsonParseError:
      Log::Error("Server sent wrong data! error=" + error.ErrorMessage, "ServerParseError");
      return ShowInfo("GUI269");
    case ClientErrorCodes::RequestTimeout:
      Log::Error(
          "Request timeouted! requestId=" + response.RequestId + " statusCode=" + std::to_string(error.StatusCode),
          "ServerTimeout");
      return ShowInfo("GUI268");
    case BackendErrorCodes::InvalidOrExpireLoginToken:
      // A session as somebody else says nothing about this device's own token.
      if (!_application->GetContext<MainContext>().Backend->IsForeignSession) {
        RememberMeTokenPlayerPrefsStorage().DeleteToken();
      }
      return ShowInfo("GUI212");
    case BackendErrorCodes::InvalidOrExpireAccessToken: return ShowInfo("GUI212");
    case BackendErrorCodes::ClientVersionOutdated:
      return ShowInfo(Translate("GUI213"), Translate("GUI173"),
                      [] { engine::Engine::Get().GetDevice().OpenStorePage(); });
    case BackendErrorCodes::DefinitionVersionOutdated: return ShowInfo("GUI214");
    case BackendErrorCodes::ServerMaintenance:
    case BackendErrorCodes::GameMaintenance: return ShowInfo("GUI216");
    case BackendErrorCodes::PlayerMaintenance: return ShowInfo("GUI217");
    case BackendErrorCodes::PlayerAccountWasScheduledForDeletion: return ShowDeletion(error);
    default: break;
  }
  const std::string hash = GetShortRequestId(response.RequestId);
  ShowError(error.Message, hash);
  Log::Error("Hash:" + hash + "  Error:" + error.ErrorMessage, "ServerError");
}

void ErrorResponseDataHandler::ProcessException(const std::exception_ptr& exception, const ResponseData* response) {
  const std::string hash = response == nullptr ? std::string() : GetShortRequestId(response->RequestId);
  ShowError(Translate("GUI269"), hash);
  const std::string what = engine::Describe(exception);
  Log::Error(response == nullptr ? "Fatal exception! " + what : "Hash:" + hash + "  Error:" + what, "ClientError");
}
