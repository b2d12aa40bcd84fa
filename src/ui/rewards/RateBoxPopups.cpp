/*
 * Runs both popups of the rating: the question and the thanks with the reward. Each reads a
 * RewardVO from its opening arguments through the same helper and shows the first article of it
 * through another. The question sends a command for the chosen answer before it closes; the thanks
 * only displays.
 */
#include "ui/rewards/RateBoxPopups.h"

#include "app/managers/AssetManager.h"
#include "app/startup/GameApplication.h"
#include "model/player/RateBoxModel.h"

namespace {

// The pointer form of any_cast gives null for another type instead of throwing, so no arguments
// and a wrong first argument both end in a default RewardVO.
RewardVO RewardIn(const PopupArgs& args) {
  const RewardVO* reward = args.empty() ? nullptr : std::any_cast<RewardVO>(&args.front());
  return reward ? *reward : RewardVO();
}

// Returns the article so that the caller can also show its amount. Without one the image is hidden
// and its sprite stays untouched.
std::optional<ItemVO> ShowFirstArticle(engine::Image& image, const RewardVO& reward, AssetManager& assets) {
  const std::optional<ItemVO> article = reward.First(ItemType::Article);
  image.Object().SetActive(article.has_value());
  if (article) image.Sprite = assets.GetArticleSprite(article->Value);
  return article;
}

}  // namespace

void RateBoxPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  YesButton->OnClick.Set(engine::Bind<&RateBoxPopupBehaviour::Accept>(this));
  NoButton->OnClick.Set(engine::Bind<&RateBoxPopupBehaviour::Reject>(this));
  AskLaterButton->OnClick.Set(engine::Bind<&RateBoxPopupBehaviour::Postpone>(this));
  CloseButton->OnClick.Set(engine::Bind<&RateBoxPopupBehaviour::Postpone>(this));
  Init(RewardIn(args));
}

void RateBoxPopupBehaviour::OnBackButtonPressed() {
  if (!IsPlayingOpen() && !IsClosing()) Postpone();
}

void RateBoxPopupBehaviour::Init(const RewardVO& reward) {
  ShowFirstArticle(*MaterialImage, reward, *Context()->AssetManager);
}

void RateBoxPopupBehaviour::Accept() {
  Context()->ProcessCommand(RateBoxAcceptInput{});
  OnClosePopup();
}

void RateBoxPopupBehaviour::Reject() {
  Context()->ProcessCommand(RateBoxRejectInput{});
  OnClosePopup();
  // The cast to a reference throws std::bad_cast if the application is of another type.
  dynamic_cast<GameApplication&>(*Context()->Application()).OpenSupport("RateBox").Forget();
}

void RateBoxPopupBehaviour::Postpone() {
  Context()->ProcessCommand(RateBoxPostponeInput{});
  OnClosePopup();
}

void RateBoxRewardPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  Init(RewardIn(args));
}

void RateBoxRewardPopupBehaviour::Init(const RewardVO& reward) {
  const std::optional<ItemVO> article = ShowFirstArticle(*MaterialImage, reward, *Context()->AssetManager);
  // An amount of 5 reads "5x"; without an article the text is emptied, so no earlier count stays.
  MaterialCount->Value = article ? std::to_string(article->Amount) + "x" : "";
}
