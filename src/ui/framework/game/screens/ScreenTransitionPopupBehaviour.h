#pragma once
#include "engine/assets/AssetRequest.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Covers a change of screens: it fades in, waits for what is being loaded, runs its actions and fades out.
class ScreenTransitionPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> TransitionLabel;
  engine::Ref<engine::Text> ErrorLabel;
  engine::Ref<engine::Text> LoadProgressText;
  /// Its size is the progress.
  engine::Ref<engine::ScrollBar> DownloadInProgressBar;
  std::string DefaultLoadProgressKey;

  void Update() override;
  /// What has not run by then is dropped.
  void OnClose() override { CleanUp(); }
  void OnBackButtonPressed() override {}

  /// They run in this order.
  void AddTransitionAction(engine::Delegate<> onTransition) { _onTransition.Add(std::move(onTransition)); }
  /// When it fails, the text shows until the player touches the screen, and no action runs.
  void WaitForAsyncOperation(engine::AssetHandle asyncOperation, const std::string& operationFailedText = {});
  void SetLabelText(const std::string& label) { TransitionLabel->Value = label; }
  void SetProgressUpdateFunction(std::function<std::string()> readableOperationProgressFunction) {
    _readableOperationProgressFunction = std::move(readableOperationProgressFunction);
  }
  /// Shows only the fading out, without events.
  void ForceFadeOut();

 private:
  void RunTransition();
  void UpdateProgressBar();
  void CleanUp();

  engine::Listeners<> _onTransition;
  engine::AssetHandle _asyncOperation;
  std::function<std::string()> _readableOperationProgressFunction;

  BOOST_DESCRIBE_CLASS(ScreenTransitionPopupBehaviour, (GamePopupBehaviour),
                       (TransitionLabel, ErrorLabel, LoadProgressText, DownloadInProgressBar, DefaultLoadProgressKey),
                       (), ())
};
