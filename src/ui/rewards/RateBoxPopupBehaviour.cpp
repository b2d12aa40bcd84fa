/*
 * Turns the player's answer to the rating question into one of three commands, then closes the
 * popup. Every opening binds the buttons anew and takes the picture from the reward in the
 * arguments. The close button and the back button both count as postponing, so leaving without an
 * answer is reported too.
 */
#include "ui/rewards/RateBoxPopupBehaviour.h"

#include "app/startup/GameApplication.h"
#include "model/player/RateBoxModel.h"
#include "ui/rewards/RateBoxReward.h"

void RateBoxPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  YesButton->OnClick.Set(engine::Bind<&RateBoxPopupBehaviour::Accept>(this));
  NoButton->OnClick.Set(engine::Bind<&RateBoxPopupBehaviour::Reject>(this));
  AskLaterButton->OnClick.Set(engine::Bind<&RateBoxPopupBehaviour::Postpone>(this));
  CloseButton->OnClick.Set(engine::Bind<&RateBoxPopupBehaviour::Postpone>(this));
  Init(RateBoxReward::From(args));
}

void RateBoxPopupBehaviour::OnBackButtonPressed() {
  // Ignored while the popup is opening or closing, so a press during the closing sends no second
  // command.
  if (!IsPlayingOpen() && !IsClosing()) Postpone();
}

void RateBoxPopupBehaviour::Init(const RewardVO& reward) {
  RateBoxReward::ShowFirstArticle(*MaterialImage, reward, *Context()->AssetManager);
}

void RateBoxPopupBehaviour::Accept() {
  Context()->ProcessCommand(RateBoxAcceptInput{});
  OnClosePopup();
}

void RateBoxPopupBehaviour::Reject() {
  Context()->ProcessCommand(RateBoxRejectInput{});
  OnClosePopup();
  GameApplication::Of(*Context()).OpenSupport("RateBox").Forget();
}

void RateBoxPopupBehaviour::Postpone() {
  Context()->ProcessCommand(RateBoxPostponeInput{});
  OnClosePopup();
}
