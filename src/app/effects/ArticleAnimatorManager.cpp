/*
 * Picks the counter that an article flies to and hands the flight to the registered behaviour,
 * after playing a sound. The behaviour and the targets have to be registered beforehand; if either
 * is lacking, the sound still plays but nothing flies. Flights and the warning about a full
 * warehouse both find their place through GetTarget.
 */
#include "app/effects/ArticleAnimatorManager.h"

#include "app/audio/SoundManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/settings/SettingsManager.h"
#include "ui/hud/articles/ArticleAnimatorBehaviour.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "utils/maths/MathUtils.h"

void ArticleAnimatorManager::RegisterBehaviour(ArticleAnimatorBehaviour& behaviour) { _behaviour = &behaviour; }

void ArticleAnimatorManager::RegisterAnimationTarget(ArticleAnimatorTargetBehaviour& target) {
  // Registering a target again changes nothing, not even its place in the list, which decides
  // between equal priorities.
  if (std::ranges::count(_animationTargets, Target(&target)) == 0) _animationTargets.push_back(&target);
}

void ArticleAnimatorManager::UnregisterAnimationTarget(ArticleAnimatorTargetBehaviour& target) {
  std::erase(_animationTargets, &target);
}

void ArticleAnimatorManager::AnimateCollect(ArticleVO article, float startDelay) {
  AnimateCollect(article, MathUtils::TryGetSelectedObjectPosition(), {.StartDelay = startDelay});
}

void ArticleAnimatorManager::AnimateCollect(ArticleVO article, engine::Vector3 sourcePosition,
                                            const ArticleFlightOptions& options) {
  Context().SoundManager->PlayAudioClip(GenericAudioClip::collect_article_generic);
  // A target from the options is taken as it is; the search by article runs only without one.
  const Target target = options.Target ? options.Target : GetTarget(article.Id);
  if (target && _behaviour) {
    _behaviour->AnimateCollect(
        {article, sourcePosition, target, options.StartDelay, options.ShowCount, options.ScaleToDouble});
  }
}

void ArticleAnimatorManager::ShowWarehouseFullWarning() {
  Context().SoundManager->PlayAudioClip(GenericAudioClip::can_not_click);
  const Target target = GetTarget(SpecialArticles::None);
  if (target && _behaviour) _behaviour->ShowWarehouseFullWarning(target->TargetPosition());
}

ArticleAnimatorManager::Target ArticleAnimatorManager::GetTarget(std::int32_t articleId) const {
  Target target = FindTarget(articleId);
  if (!target) target = FindTarget(SpecialArticles::None);
  // Outside development mode the caller just gets an empty target, without a word in the log.
  if (!target && Context().SettingsManager->IsDevelopmentMode()) {
    Log::Error("No target found for article " + std::to_string(articleId));
  }
  return target;
}

ArticleAnimatorManager::Target ArticleAnimatorManager::FindTarget(std::int32_t articleId) const {
  Target best;
  for (const Target& target : _animationTargets) {
    // An entry may be empty, so that is tested before its methods are called.
    if (!target || !target->IsTargetActive() || !target->IsTargetOfArticle(articleId)) continue;
    // Only a strictly higher priority replaces the best: of 1, 3 and 3 the second entry wins.
    if (!best || target->Priority > best->Priority) best = target;
  }
  return best;
}
