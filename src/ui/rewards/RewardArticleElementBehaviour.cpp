/*
 * Shows an article's icon and amount, and lets a doubled amount count up over two seconds.
 */
#include "ui/rewards/RewardArticleElementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"

void RewardArticleElementBehaviour::Set(ArticleVO article, bool doubleReward) {
  // A count left from an earlier Set would keep writing over the new amount.
  _counting.Kill();
  _article = article;
  IconAndPrice.Set(Context()->AssetManager->GetArticleSprite(article), std::to_string(article.Amount));
  if (doubleReward) _counting = CountToDouble(IconAndPrice.Text, article.Amount);
}

engine::TweenHandle CountToDouble(const engine::Ref<engine::Text>& label, std::int32_t amount) {
  constexpr float seconds = 2;
  // Rounds up, so from 10 to 20 a value of 10.2 already shows 11.
  const auto show = [label](double value) { label->Value = std::to_string(std::llround(std::ceil(value))); };
  return engine::TweenNumber<double>(*label, amount, 2.0 * amount, seconds, show).Start();
}
