#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/popups/PopupBehaviour.h"

/// Tells the player that the game cannot go on, and offers the one way out. It needs no game data, so it can show
/// during the start.
class ServerErrorPopupBehaviour : public PopupBehaviour {
 public:
  engine::Ref<engine::Text> MessageText;
  engine::Ref<engine::SceneObject> RestartGameText;
  engine::Ref<engine::Button> ActionButton;
  engine::Ref<engine::Text> ActionButtonText;

  void OnOpenPopup(const PopupArgs& args) override;
  /// Hides it at once.
  void OnClosePopup() override;

  void ShowInfo(const std::string& message, const std::string& actionName, engine::Delegate<> action,
                bool showRestartGameText);
  /// With a short code by which support finds the request.
  void ShowError(const std::string& message, const std::string& hash, const std::string& actionName,
                 engine::Delegate<> action);

 private:
  void OnActionButtonClicked();

  engine::Delegate<> _action;

  BOOST_DESCRIBE_CLASS(ServerErrorPopupBehaviour, (PopupBehaviour),
                       (MessageText, RestartGameText, ActionButton, ActionButtonText), (), ())
};
