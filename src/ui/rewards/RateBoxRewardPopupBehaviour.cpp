/*
 * Shows the first article of the granted reward: one lookup sets the picture and also supplies the
 * amount for the count.
 */
#include "ui/rewards/RateBoxRewardPopupBehaviour.h"

#include "ui/rewards/RateBoxReward.h"

void RateBoxRewardPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  Init(RateBoxReward::From(args));
}

void RateBoxRewardPopupBehaviour::Init(const RewardVO& reward) {
  const std::optional<ItemVO> article =
      RateBoxReward::ShowFirstArticle(*MaterialImage, reward, *Context()->AssetManager);
  // Three articles read "3x", none leaves the text empty.
  MaterialCount->Value = article ? std::to_string(article->Amount) + "x" : "";
}
