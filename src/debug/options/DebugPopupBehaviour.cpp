#include "debug/options/DebugPopupBehaviour.h"

#include "app/main/SessionInfo.h"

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
  ApplicationAbsoluteUrl->Value = "Application.absoluteURL=" + engine::Engine::Get().Options().LaunchUrl;
}
