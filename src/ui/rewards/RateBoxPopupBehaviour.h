/*
 * Declares the rating popup, whose buttons lead to one of three answers: accept, reject or
 * postpone.
 */
#pragma once
#include "engine/ui/Image.h"
#include "model/values/RewardVO.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Asks the player to rate the game. Its argument is the RewardVO for doing so.
class RateBoxPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Button> CloseButton;
  engine::Ref<engine::Button> YesButton;
  engine::Ref<engine::Button> NoButton;
  engine::Ref<engine::Button> AskLaterButton;
  engine::Ref<engine::Image> MaterialImage;

  void OnOpenPopup(const PopupArgs& args) override;
  void OnBackButtonPressed() override;
  // Sets only the picture, so it can be called again with another reward without touching the
  // button bindings.
  void Init(const RewardVO& reward);

 private:
  void Accept();
  void Reject();
  void Postpone();

  BOOST_DESCRIBE_CLASS(RateBoxPopupBehaviour, (GamePopupBehaviour),
                       (CloseButton, YesButton, NoButton, AskLaterButton, MaterialImage), (), ())
};
