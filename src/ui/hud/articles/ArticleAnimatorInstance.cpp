/*
 * Runs the flight of one icon. Init fills in picture and text, puts the transform back to its
 * starting state and then picks a straight flight or one that scatters first. Both build a
 * sequence and pass it to Land, which adds the way to the target, the shrinking and the
 * completion. The doubling of the text is a tween of its own that runs during the delay.
 */
#include "ui/hud/articles/ArticleAnimatorInstance.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/core/Random.h"
#include "engine/tweens/Sequence.h"

using engine::Vector3;

void ArticleAnimatorInstance::Init(ArticleVO article, Vector3 initialPosition, Vector3 targetPosition, float startDelay,
                                   float length, bool scaleToDouble, std::function<void()> onComplete) {
  MainArticle.TrySet(Context()->AssetManager->GetArticleSprite(article), std::to_string(article.Amount) + "x");
  // A pooled icon comes back at its last target, shrunk to 0.2. The scatter radius is multiplied
  // by the scale, so this has to come before the flight is built.
  ResetTransform(initialPosition);
  if (scaleToDouble && startDelay > 0) DoScaleTextToDouble(startDelay, article.Amount);
  if (GroupCircleWidth > 0)
    return DoTweenAsGroup(initialPosition, targetPosition, startDelay, length, std::move(onComplete));
  DoTween(targetPosition, startDelay, length, std::move(onComplete));
}

void ArticleAnimatorInstance::ResetTransform(Vector3 initialPosition) {
  MainTransform->SetPosition(initialPosition);
  MainTransform->SetLocalScale(Vector3(1));
}

void ArticleAnimatorInstance::DoTween(Vector3 target, float startDelay, float length,
                                      std::function<void()> onComplete) {
  engine::Sequence flight(*this);
  flight.Wait(startDelay);
  Land(flight, target, length, std::move(onComplete));
}

void ArticleAnimatorInstance::DoTweenAsGroup(Vector3 start, Vector3 target, float startDelay, float length,
                                             std::function<void()> onComplete) {
  // A delay of 1 with a threshold of 0.2 gives 0.9 to 1.1 seconds, half spent scattering and half
  // waiting. A delay of 0 gives -0.1 to 0.1, where negative values become 0.
  const float half = std::max(0.0f, startDelay + DelayThreshold * engine::Random::Range(-0.5f, 0.5f)) / 2;
  const engine::Vector2 offset = engine::Random::InsideUnitCircle() * GroupCircleWidth * MainTransform->Scale().x;
  engine::Sequence flight(*this);
  flight.Then(engine::TweenPosition(*MainTransform, start + Vector3(offset, 0), half)).Wait(half);
  Land(flight, target, length, std::move(onComplete));
}

void ArticleAnimatorInstance::Land(engine::Sequence& flight, Vector3 target, float length,
                                   std::function<void()> onComplete) {
  // The completion is last in the chain, so the icon goes back to the pool only after it has
  // shrunk.
  flight.Then(engine::TweenPosition(*MainTransform, target, length))
      .Then(engine::TweenScale(*MainTransform, Vector3(0.2f), length))
      .Call(std::move(onComplete))
      .SetEase(Easing)
      .Start();
}

void ArticleAnimatorInstance::DoScaleTextToDouble(float seconds, std::int32_t amount) {
  // The text is optional; an icon without one has nothing to count.
  if (!MainArticle.Text) return;
  const auto write = [this](std::int64_t shown) { MainArticle.Text->Value = std::to_string(shown) + "x"; };
  // Widened before doubling, as twice a 32-bit amount above 1,073,741,823 would overflow. An
  // amount of 5 runs from "5x" to "10x".
  engine::TweenNumber(*this, std::int64_t{amount}, std::int64_t{amount} * 2, seconds, write).Start();
}
