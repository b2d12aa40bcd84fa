#include "ui/framework/game/screens/ScreenTransitionPopupBehaviour.h"

#include "app/screens/InputManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"

void ScreenTransitionPopupBehaviour::WaitForAsyncOperation(engine::AssetHandle asyncOperation,
                                                           const std::string& operationFailedText) {
  _asyncOperation = std::move(asyncOperation);
  if (!operationFailedText.empty()) ErrorLabel->Value = operationFailedText;
}

void ScreenTransitionPopupBehaviour::ForceFadeOut() {
  Object().SetActive(true);
  // Counts as closing: a change of screens that is asked for meanwhile opens it anew and is not lost.
  PopupBehaviour::OnClosePopup();
  PlayAnim("PopupClose");
}

void ScreenTransitionPopupBehaviour::Update() {
  if (!MainAnimator) throw std::logic_error("ScreenTransitionPopupBehaviour needs animator, dude!");
  if (MainAnimator->IsInState("Opened")) RunTransition();
  // What opens meanwhile is seen when it has faded; only an error comes before it.
  if (!Context()->PopupManager->IsVisible<ServerErrorPopupBehaviour>()) Object().SetAsLastSibling();
}

void ScreenTransitionPopupBehaviour::RunTransition() {
  UpdateProgressBar();
  if (_asyncOperation && !_asyncOperation->IsDone()) return;
  if (_asyncOperation && _asyncOperation->IsFailed()) {
    TransitionLabel->Object().SetActive(false);
    ErrorLabel->Object().SetActive(true);
    if (!Context()->InputManager->IsTouchJustBegan()) return;
    SetLabelText("");
    return OnClosePopup();
  }
  std::exchange(_onTransition, {}).Call();
  // An action may have asked for the next change already.
  if (_onTransition.IsEmpty()) OnClosePopup();
}

void ScreenTransitionPopupBehaviour::UpdateProgressBar() {
  const bool hasProgress = _asyncOperation && !_asyncOperation->IsFailed();
  DownloadInProgressBar->Object().SetActive(hasProgress);
  if (!hasProgress) return;
  const float goal = 0.5f + _asyncOperation->Fraction() * 0.5f;
  DownloadInProgressBar->Size = std::lerp(*DownloadInProgressBar->Size, goal, std::min(engine::Time::FrameTime(), 1.f));
  const std::string text = _readableOperationProgressFunction ? _readableOperationProgressFunction() : "";
  LoadProgressText->Value = text.empty() ? LocalizationProvider::Translate(DefaultLoadProgressKey) : text;
}

// The name of the place stays while the cover fades.
void ScreenTransitionPopupBehaviour::CleanUp() {
  _readableOperationProgressFunction = nullptr;
  _onTransition.Clear();
  _asyncOperation = nullptr;
  DownloadInProgressBar->Size = 0.1f;
  DownloadInProgressBar->Object().SetActive(false);
  TransitionLabel->Object().SetActive(true);
  ErrorLabel->Object().SetActive(false);
}
