#pragma once
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Lists every locomotive of the game data beside the turntable. Its one argument is the close action.
class DebugViewAllTrainsPopupBehaviour : public GamePopupBehaviour {
 public:
  void Init(engine::Delegate<> onClose);
  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override { std::exchange(_onClose, nullptr)(); }
  bool AllowCameraMovement() const override { return true; }

 private:
  engine::Delegate<> _onClose;

  BOOST_DESCRIBE_CLASS(DebugViewAllTrainsPopupBehaviour, (GamePopupBehaviour), (), (), ())
};
