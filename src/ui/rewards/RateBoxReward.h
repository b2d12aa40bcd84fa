#pragma once
#include "app/presentation/AssetManager.h"
#include "engine/ui/Image.h"
#include "model/values/RewardVO.h"
#include "ui/framework/popups/PopupBehaviour.h"

/// How both popups of the rating show its reward.
namespace RateBoxReward {

/// Empty when the first argument is no reward.
inline RewardVO From(const PopupArgs& args) {
  const RewardVO* reward = args.empty() ? nullptr : std::any_cast<RewardVO>(&args.front());
  return reward ? *reward : RewardVO();
}

/// Hides the image when the reward has no article.
inline std::optional<ItemVO> ShowFirstArticle(engine::Image& image, const RewardVO& reward, AssetManager& assets) {
  const std::optional<ItemVO> article = reward.First(ItemType::Article);
  image.Object().SetActive(article.has_value());
  if (article) image.Sprite = assets.GetArticleSprite(article->Value);
  return article;
}

}  // namespace RateBoxReward
