/*
 * Shows an error message with one button, whose action runs after the popup has closed and hidden
 * itself.
 */
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"

void ServerErrorPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  PopupBehaviour::OnOpenPopup(args);
  ActionButton->OnClick.Set(engine::Bind<&ServerErrorPopupBehaviour::OnActionButtonClicked>(this));
}

void ServerErrorPopupBehaviour::OnClosePopup() {
  PopupBehaviour::OnClosePopup();
  Object().SetActive(false);
}

void ServerErrorPopupBehaviour::ShowInfo(const std::string& message, const std::string& actionName,
                                         engine::Delegate<> action, bool showRestartGameText) {
  _action = std::move(action);
  MessageText->Value = message;
  ActionButtonText->Value = actionName;
  RestartGameText->SetActive(showRestartGameText);
}

void ServerErrorPopupBehaviour::ShowError(const std::string& message, const std::string& hash,
                                          const std::string& actionName, engine::Delegate<> action) {
  // "Failed" with the hash "a1b" becomes "Failed (a1b)"; an empty hash adds no brackets. The
  // restart text keeps its present visibility.
  ShowInfo(hash.empty() ? message : message + " (" + hash + ")", actionName, std::move(action),
           RestartGameText->IsActiveSelf());
}

void ServerErrorPopupBehaviour::OnActionButtonClicked() {
  // Copied, since the action may show this popup again and so replace the member.
  const engine::Delegate<> action = _action;
  OnClosePopup();
  action();
}
