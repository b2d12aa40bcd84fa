#include "debug/options/DebugPopupBehaviour.h"

#include "app/main/SessionInfo.h"
#include "backend/login/LoginContext.h"

void DebugPopupBehaviour::Open() {
  Context()->PopupManager->CloseAll();
  Context()->PopupManager->Open<DebugPopupBehaviour>();
}

std::string DebugPopupBehaviour::LastPathSegment(const std::string& url) {
  const std::string path = url.substr(0, url.find_first_of("?#"));
  return path.substr(path.rfind('/') + 1);
}

void DebugPopupBehaviour::Start() {
  DefinitionsVersionText->Value = LastPathSegment(Context()->SessionInfo().DefinitionsData.Url);
  // What follows is a login token.
  constexpr std::string_view Impersonate = LoginContext::ImpersonatePath;
  std::string link = engine::Engine::Get().Options().LaunchUrl;
  if (const std::size_t start = link.find(Impersonate); start != std::string::npos) {
    link.replace(start + Impersonate.size(), std::string::npos, "***");
  }
  ApplicationAbsoluteUrl->Value = "Application.absoluteURL=" + link;
}
