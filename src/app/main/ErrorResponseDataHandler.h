#pragma once
#include <exception>
#include <memory>
#include <string>

#include "backend/commands/ResponseDataHandler.h"

class GameApplication;
class PopupManager;
class ServerErrorPopupBehaviour;

/// The first to see the server's answers. A good one passes on; a refusal ends in a popup that restarts the game.
class ErrorResponseDataHandler final : public ResponseDataHandler {
 public:
  explicit ErrorResponseDataHandler(engine::Ref<GameApplication> application) : _application(application) {}

  void HandleResponseData(const ResponseData& responseData) override;
  /// A failure of this side that the start cannot get over.
  void ProcessException(const std::exception_ptr& exception, const ResponseData* response = nullptr);

  /// A text of ours over the restart button.
  void ShowInfo(const std::string& localizationKey);

  /// The game cannot go on after an error, so its dialog shows as soon as a scene has a popup layer, and stays.
  void KeepErrorShown();

 private:
  void ProcessError(const ResponseData& response);
  void ShowInfo(const std::string& message, const std::string& actionName, engine::Delegate<> action);
  void ShowError(const std::string& message, const std::string& hash);
  void ShowDeletion(const ErrorData& error);
  engine::Delegate<> Restart() const;

  engine::Ref<GameApplication> _application;
  std::function<void(ServerErrorPopupBehaviour& dialog)> _fillDialog;
  std::function<void(PopupManager& popups)> _openDeletion;
  bool _isDialogFilled = false;
};
