#include "app/effects/ArticleAnimatorManager.h"

#include "app/audio/SoundManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/settings/SettingsManager.h"
#include "engine/tweens/Sequence.h"
#include "engine/ui/EventSystem.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/hud/articles/ArticleAnimatorBehaviour.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "utils/maths/MathUtils.h"

void ArticleAnimatorManager::RegisterBehaviour(ArticleAnimatorBehaviour& behaviour) {
  _behaviour = &behaviour;
  _onTheWay.clear();
}

void ArticleAnimatorManager::RegisterAnimationTarget(ArticleAnimatorTargetBehaviour& target) {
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
  const Target target = options.Target ? options.Target : GetTarget(article.Id);
  if (!target || !_behaviour) return;
  if (!options.Target) {  // with one of its own it shows what is spent
    const ArticleVO income = article * (options.ScaleToDouble ? 2 : 1);
    SetOut(income);
    engine::Sequence(*_behaviour)
        .Wait(options.StartDelay + _behaviour->AnimationLength)
        .Call([this, income] { Arrive(income); })
        .Start();
  }
  _behaviour->AnimateCollect(
      {article, sourcePosition, target, options.StartDelay, options.ShowCount, options.ScaleToDouble});
}

std::int32_t ArticleAnimatorManager::GetArrived(std::int32_t articleId, std::int32_t shown) const {
  const std::int32_t stock = Context().GetModel<IWarehouseModel>()->GetAmount(articleId);
  const auto flying = _onTheWay.find(articleId);
  // Some set out before the server has paid them.
  return flying == _onTheWay.end() ? stock : std::max(stock - flying->second, std::min(shown, stock));
}

void ArticleAnimatorManager::SetOut(ArticleVO article) {
  _onTheWay[article.Id] += article.Amount;
  Context().EventAggregator()->Trigger(OnArticlesOnTheWay{.ArticleId = article.Id});
}

void ArticleAnimatorManager::Arrive(ArticleVO article) {
  std::int32_t& flying = _onTheWay[article.Id];
  flying = std::max(0, flying - article.Amount);
  Context().EventAggregator()->Trigger(OnArticlesOnTheWay{.ArticleId = article.Id});
}

void ArticleAnimatorManager::ShowWarehouseFullWarning() {
  Context().SoundManager->PlayAudioClip(GenericAudioClip::can_not_click);
  const Target target = GetTarget(SpecialArticles::None);
  if (target && _behaviour) _behaviour->ShowWarehouseFullWarning(target->TargetPosition());
}

ArticleAnimatorManager::Target ArticleAnimatorManager::GetTarget(std::int32_t articleId) const {
  Target target = FindTarget(articleId);
  if (!target || IsCovered(*target)) {
    if (const Target general = FindTarget(SpecialArticles::None)) target = general;
  }
  if (!target && Context().SettingsManager->IsDevelopmentMode()) {
    Log::Error("No target found for article " + std::to_string(articleId));
  }
  return target;
}

bool ArticleAnimatorManager::IsCovered(const ArticleAnimatorTargetBehaviour& target) const {
  const engine::Ref<PopupBehaviour> popup = Context().PopupManager->GetActualInstance();
  if (!popup || popup->IsClosing() || target.Object().IsChildOf(popup->Object())) return false;
  const auto hits = engine::EventSystem::Current()->RaycastAll(engine::WorldToScreen(target.TargetPosition()));
  return !hits.empty() && hits.front().Object->IsChildOf(popup->Object());
}

ArticleAnimatorManager::Target ArticleAnimatorManager::FindTarget(std::int32_t articleId) const {
  Target best;
  for (const Target& target : _animationTargets) {
    if (!target || !target->IsTargetActive() || !target->IsTargetOfArticle(articleId)) continue;
    if (!best || target->Priority > best->Priority) best = target;
  }
  return best;
}
