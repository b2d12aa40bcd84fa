#pragma once
#include "engine/ui/TextInput.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

struct CommandResponseData;

/// Sends a typed code to the server and shows the gift that comes back.
class RedeemGiftCodePopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::TextInput> RedeemCode;
  engine::Ref<engine::Button> OkButton;
  engine::Ref<engine::Text> ErrorText;

  void OnOpenPopup(const PopupArgs& args) override;
  void ChangeButtonInteraction();

 private:
  void OnCheckButtonClick();
  void OnCodeAnswered(const CommandResponseData& answer);
  void SetInteraction(bool isOn);

  bool _isAwaitingAnswer = false;  ///< also while it is closed

  BOOST_DESCRIBE_CLASS(RedeemGiftCodePopupBehaviour, (GamePopupBehaviour), (RedeemCode, OkButton, ErrorText), (), ())
};
