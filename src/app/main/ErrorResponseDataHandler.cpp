#include "app/main/ErrorResponseDataHandler.h"

#include "app/startup/GameApplication.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/login/TokenStorage.h"
#include "engine/device/Device.h"
#include "framework/logging/Log.h"

namespace {

std::string Translate(const char* key) { return LocalizationProvider::Translate(key); }
std::string GetShortRequestId(const std::string& requestId) { return requestId.substr(0, 8); }

}  // namespace

void ErrorResponseDataHandler::HandleResponseData(const ResponseData& responseData) {
  if (responseData.Success) {
    PassOn(responseData);
  } else {
    ProcessError(responseData);
  }
}

std::function<void()> ErrorResponseDataHandler::Restart() const {
  return [application = _application] {
    if (application) application->Restart();
  };
}

void ErrorResponseDataHandler::ShowInfo(const std::string& localizationKey) {
  Popup->ShowInfo(LocalizationProvider::Translate(localizationKey), Translate("GUI174"), Restart());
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
      RememberMeTokenPlayerPrefsStorage().DeleteToken();
      return ShowInfo("GUI212");
    case BackendErrorCodes::InvalidOrExpireAccessToken: return ShowInfo("GUI212");
    case BackendErrorCodes::ClientVersionOutdated:
      return Popup->ShowInfo(Translate("GUI213"), Translate("GUI173"),
                             [] { engine::Engine::Get().GetDevice().OpenStorePage(); });
    case BackendErrorCodes::DefinitionVersionOutdated: return ShowInfo("GUI214");
    case BackendErrorCodes::ServerMaintenance:
    case BackendErrorCodes::GameMaintenance: return ShowInfo("GUI216");
    case BackendErrorCodes::PlayerMaintenance: return ShowInfo("GUI217");
    default: break;
  }
  const std::string hash = GetShortRequestId(response.RequestId);
  Popup->ShowError(error.Message, hash, Translate("GUI174"), Restart());
  Log::Error("Hash:" + hash + "  Error:" + error.ErrorMessage, "ServerError");
}

void ErrorResponseDataHandler::ProcessException(const std::exception_ptr& exception, const ResponseData* response) {
  const std::string hash = response == nullptr ? std::string() : GetShortRequestId(response->RequestId);
  Popup->ShowError(Translate("GUI269"), hash, Translate("GUI174"), Restart());
  const std::string what = engine::Describe(exception);
  Log::Error(response == nullptr ? "Fatal exception! " + what : "Hash:" + hash + "  Error:" + what, "ClientError");
}
