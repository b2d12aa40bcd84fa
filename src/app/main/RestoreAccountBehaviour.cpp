/*
 * Keeps the restore button and the linked-account mark in step with whether an account is
 * connected, and hands a click to the restore controller. The controller gets the refresh as its
 * finish action, so the display changes once the player has been linked.
 */
#include "app/main/RestoreAccountBehaviour.h"

#include "app/main/MainContext.h"
#include "app/main/RestoreAccountController.h"
#include "app/startup/GameApplication.h"

void RestoreAccountBehaviour::Start() {
  RefreshIndicator();
  if (RestoreButton) RestoreButton->OnClick.Set(engine::Bind<&RestoreAccountBehaviour::OnRestoreClick>(this));
}

bool RestoreAccountBehaviour::IsAccountConnected() {
  return VornethBehavior<MainContext>::Context()->IsAccountConnected();
}

void RestoreAccountBehaviour::RefreshIndicator() {
  if (!RestoreIndicator) return;
  RestoreIndicator->SetActive(IsAccountConnected());
  if (RestoreButton) RestoreButton->Interactable = !IsAccountConnected();
}

void RestoreAccountBehaviour::OnRestoreClick() {
  if (IsAccountConnected()) return;
  // The controller is a temporary, which is enough because Init returns at once and the work goes
  // on without it. False means not silent: a failure or a conflict opens a popup.
  RestoreAccountController(GameApplication::Of(*Context()))
      .Init(false, engine::Bind<&RestoreAccountBehaviour::RefreshIndicator>(this));
}
