#include "debug/options/SecretDeveloperOptionsButtonBehaviour.h"

#include "debug/options/DebugPopupBehaviour.h"

void SecretDeveloperOptionsButtonBehaviour::Start() {
  MainButton->OnClick.Set(engine::Bind<&SecretDeveloperOptionsButtonBehaviour::OnClick>(this));
}

void SecretDeveloperOptionsButtonBehaviour::OnClick() {
  if (++_clickCounter >= ClicksToOpen) DebugPopupBehaviour::Open();
}
