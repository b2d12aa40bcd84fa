#include "ui/hud/articles/ArticleAnimatorInstance.h"

#include "app/managers/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/core/Random.h"
#include "engine/tweens/Sequence.h"

using engine::Vector3;

void ArticleAnimatorInstance::Init(ArticleVO article, Vector3 initialPosition, Vector3 targetPosition, float startDelay,
                                   float length, bool scaleToDouble, std::function<void()> onComplete) {
  MainArticle.TrySet(Context()->AssetManager->GetArticleSprite(article), std::to_string(article.Amount) + "x");
  MainTransform->SetPosition(initialPosition);
  MainTransform->SetLocalScale(Vector3(1));
  if (scaleToDouble && startDelay > 0) DoScaleTextToDouble(startDelay, article.Amount);

  engine::Sequence flight(*this);
  if (GroupCircleWidth > 0) {
    const float half = std::max(0.0f, startDelay + DelayThreshold * engine::Random::Range(-0.5f, 0.5f)) / 2;
    const engine::Vector2 offset = engine::Random::InsideUnitCircle() * GroupCircleWidth * MainTransform->Scale().x;
    flight.Then(engine::TweenPosition(*MainTransform, initialPosition + Vector3(offset, 0), half)).Wait(half);
  } else {
    flight.Wait(startDelay);
  }
  flight.Then(engine::TweenPosition(*MainTransform, targetPosition, length))
      .Then(engine::TweenScale(*MainTransform, Vector3(0.2f), length))
      .Call(std::move(onComplete))
      .SetEase(Easing)
      .Start();
}

void ArticleAnimatorInstance::DoScaleTextToDouble(float seconds, std::int32_t amount) {
  if (!MainArticle.Text) return;
  const auto write = [this](std::int64_t shown) { MainArticle.Text->Value = std::to_string(shown) + "x"; };
  engine::TweenNumber(*this, std::int64_t{amount}, std::int64_t{amount} * 2, seconds, write).Start();
}
