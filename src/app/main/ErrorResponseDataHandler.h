#pragma once
#include <exception>
#include <memory>
#include <string>

#include "app/main/ServerErrorPopup.h"
#include "backend/commands/ResponseDataHandler.h"

class GameApplication;

/// The first to see the server's answers. A good one passes on; a refusal ends in a popup that restarts the game.
class ErrorResponseDataHandler final : public ResponseDataHandler {
 public:
  explicit ErrorResponseDataHandler(engine::Ref<GameApplication> application) : _application(application) {}

  void HandleResponseData(const ResponseData& responseData) override;
  /// A failure of this side that the start cannot get over.
  void ProcessException(const std::exception_ptr& exception, const ResponseData* response = nullptr);

  std::unique_ptr<IServerErrorPopup> Popup = std::make_unique<TerminalErrorPopup>();

 private:
  void ProcessError(const ResponseData& response);
  void ShowInfo(const std::string& localizationKey);
  std::function<void()> Restart() const;

  engine::Ref<GameApplication> _application;
};
