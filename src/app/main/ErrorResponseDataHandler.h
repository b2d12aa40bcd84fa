#pragma once
#include <exception>
#include <optional>
#include <string>

#include "backend/commands/ResponseDataHandler.h"
#include "engine/core/Delegate.h"

class GameApplication;
class PopupManager;
class ServerErrorPopupBehaviour;

/// The first to see the server's answers. A good one passes on; a refusal ends in a popup that restarts the game.
class ErrorResponseDataHandler final : public ResponseDataHandler {
 public:
  explicit ErrorResponseDataHandler(engine::Ref<GameApplication> application) : _application(application) {}

  void HandleResponseData(const ResponseData& responseData) override;
  /// A refusal that the game can do without: the player reads it once and plays on.
  /// When the refusal has nothing to do with what was asked, this text of ours tells of it.
  void ShowOptional(const ResponseData& responseData, const char* localizationKey);
  /// Of the line, the session or the whole server; any other has to do with what was asked.
  static bool IsGeneral(const ErrorData& error);
  /// A failure of this side that the start cannot get over.
  void ProcessException(const std::exception_ptr& exception, const ResponseData* response = nullptr);
  /// A file of the game's own content that the start cannot do without, and what is wrong with it.
  void ProcessDamage(const std::string& damage);
  /// A full disk or a closed folder, and what could not be written there.
  void ProcessFullDisk(const std::string& reason);

  /// A text of ours over the restart button.
  void ShowInfo(const std::string& localizationKey);

  /// Most errors end the game, so their dialog shows as soon as a scene has a popup layer, and stays.
  void KeepErrorShown();

 private:
  /// Of two notices the player gets the weightier one; of equals, the later. The best is a reason that the server gave.
  enum class Weight { Optional, General, Guess, Reason };
  struct Notice {
    std::string Message;
    std::string Hash;  ///< what support will ask for: the request, or the damage
    std::string ActionName;
    engine::Delegate<> Action;
  };

  /// With a button that starts the game anew.
  Notice NoticeOf(const ResponseData& response) const;
  void ProcessError(const ResponseData& response);
  void Show(Weight weight, Notice notice);
  void FillDialog(ServerErrorPopupBehaviour& dialog) const;
  void Forget() { _notice.reset(); }
  void ShowDeletion(const ErrorData& error);
  engine::Delegate<> Restart() const;

  engine::Ref<GameApplication> _application;
  std::optional<Notice> _notice;
  Weight _weight = Weight::Optional;
  std::function<void(PopupManager& popups)> _openDeletion;
  bool _isDialogFilled = false;
};
