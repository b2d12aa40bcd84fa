#include "debug/options/ImpersonateBehaviour.h"

#include <fmt/format.h>

#include <boost/algorithm/string/replace.hpp>

#include "backend/facade/BackendFacade.h"
#include "backend/facade/VornethEndpoints.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/login/LoginContext.h"
#include "debug/options/RunningGame.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"
#include "ui/framework/game/dialogs/InputPopupBehaviour.h"
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"
#include "utils/text/FormatExtensions.h"

void ImpersonateBehaviour::Start() {
  GetComponent<engine::Button>()->OnClick.Set([] { OpenImpersonatePopup(); });
}

void ImpersonateBehaviour::OpenImpersonatePopup() {
  Context()->PopupManager->Open<InputPopupBehaviour>()->Init(
      "Impersonate", [](const std::string& text) { OnEntered(text); }, "", "PID or impersonate link");
}

void ImpersonateBehaviour::OnEntered(const std::string& text) {
  if (const std::optional<std::int32_t> playerId = FormatExtensions::TryParseInt(text)) {
    Context()->PopupManager->Open<ConfirmationPopupBehaviour>()->Show(
        ConfirmationPopupProperties{fmt::format("Do you really want to impersonate into player with ID {}?", *playerId),
                                    [playerId] { ImpersonateToPlayer(*playerId).Forget(); }});
  } else if (text.find("://") != std::string::npos) {
    Impersonate(text);
  }
}

engine::Task<> ImpersonateBehaviour::ImpersonateToPlayer(std::int32_t playerId) {
  const std::string placeholder = ":player_id:";
  Log::Debug(fmt::format("Impersonating into {}...", playerId));
  const engine::Ref<BackendFacade> backend = RunningGame().Backend();
  std::string url = backend->GetUrl(VornethEndpoints::ImpersonateLink);
  if (url.find(placeholder) == std::string::npos) co_return ShowFailure("Missing or invalid impersonate url!");

  boost::replace_all(url, placeholder, std::to_string(playerId));
  const engine::Task<SupportUrlResponse> asking = backend->RequestSender().SendGetAsync<SupportUrlResponse>(url, 1);
  const SupportUrlResponse response = co_await asking;
  if (!response.Success) co_return ShowFailure(fmt::format("Cannot impersonate to PID {}!", playerId));
  Impersonate(response.Data.Url);
}

void ImpersonateBehaviour::Impersonate(const std::string& link) {
  LoginContext::SetImpersonateLink(link);
  RunningGame().Restart();
}

void ImpersonateBehaviour::ShowFailure(const std::string& message) {
  Context()->PopupManager->Open<ServerErrorPopupBehaviour>()->ShowInfo(
      LocalizationProvider::Translate(message), LocalizationProvider::Translate("GUI177"), {}, true);
}
