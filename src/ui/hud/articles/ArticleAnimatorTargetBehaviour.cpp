/*
 * Decides which articles a landing place takes and plays its animator when a flight of such an
 * article starts or finishes. While enabled it is registered with the manager and listens to both
 * flight events.
 */
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"

bool ArticleAnimatorTargetBehaviour::IsTargetOfArticle(std::int32_t articleId) const {
  const auto isIt = [&](std::int32_t id) { return id == articleId; };
  if (std::ranges::any_of(ArticleIds, isIt) || std::ranges::any_of(ResourceTargetTypes, isIt)) return true;
  // Without this check a target with EventId 0 would take every special article whose own EventId
  // is 0.
  if (articleId == 0 || EventId == 0) return false;
  const auto article = Context()->Definitions().Find<ArticleDefinition>(articleId);
  return article && article->EventId == EventId && article->Type == ArticleType::Special;
}

void ArticleAnimatorTargetBehaviour::OnEnable() {
  Context()->ArticleAnimatorManager->RegisterAnimationTarget(*this);
  RegisterEvent<&ArticleAnimatorTargetBehaviour::OnArticleAnimationStarted>();
  RegisterEvent<&ArticleAnimatorTargetBehaviour::OnArticleAnimationFinished>();
}

void ArticleAnimatorTargetBehaviour::OnDisable() {
  // Either may be null by now, and the next line goes through both.
  if (!Context() || !Context()->ArticleAnimatorManager) return;
  Context()->ArticleAnimatorManager->UnregisterAnimationTarget(*this);
  UnregisterEvent<&ArticleAnimatorTargetBehaviour::OnArticleAnimationStarted>();
  UnregisterEvent<&ArticleAnimatorTargetBehaviour::OnArticleAnimationFinished>();
}

void ArticleAnimatorTargetBehaviour::Play(const std::string& state, ArticleVO article) const {
  // The events name the article but not the target, so each target judges for itself; two active
  // ones for the same article both play.
  if (Animator && !state.empty() && IsTargetActive() && IsTargetOfArticle(article.Id)) Animator->Play(state);
}
