/*
 * Turns one collected article into pooled icons that fly from its source to a target, with events
 * at the start and at the landing. AnimateCollect starts the panel's count where the target is
 * generic and then spawns the icons through InstantiatePrefab. Each icon's completion hands it
 * back to the pool; that of the count icon goes on to OnLanded, which plays the sound and reports
 * the finish.
 */
#include "ui/hud/articles/ArticleAnimatorBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/values/SpecialArticles.h"
#include "ui/hud/articles/ArticleAnimatorInstance.h"
#include "ui/hud/articles/ArticleAnimatorPanel.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "utils/scene/ObjectPool.h"

void ArticleAnimatorBehaviour::Awake() { Context()->ArticleAnimatorManager->RegisterBehaviour(*this); }

void ArticleAnimatorBehaviour::AnimateCollect(const ArticleAnimationParameters& flight) {
  const ArticleVO article = flight.ArticleVo;
  if (flight.Target->IsGenericTarget()) {
    // The panel gets the same delay and length as the icons, so that its count begins when they
    // arrive.
    TargetPanel->AnimateArticleCount(article, flight.Target->TargetPosition(), flight.StartDelay, AnimationLength,
                                     flight.ScaleToDouble);
  }
  // With the limit at 25, an amount of 100 spawns 25 icons and an amount of 3 spawns 3; zero or
  // less spawns none.
  for (int icon = 0; icon < std::min(article.Amount, MaxInstancesForOneAnimation); ++icon) {
    InstantiatePrefab(InstancePrefab, flight);
  }
  // The landing sound hangs on this icon too: with ShowCount false the flight ends in silence.
  if (flight.ShowCount) {
    const auto finish = [this, article] { OnLanded(article); };
    InstantiatePrefab(CountPrefab, flight, engine::Delegate<>(finish).OwnedBy(this));
  }
  TriggerEvent(OnArticleAnimationStarted{.Article = article});
}

void ArticleAnimatorBehaviour::OnLanded(ArticleVO article) {
  if (article.Id == SpecialArticles::Gold) Context()->SoundManager->PlayAudioClip(GenericAudioClip::collect_gold);
  if (article.Id == SpecialArticles::Gems) Context()->SoundManager->PlayAudioClip(GenericAudioClip::gems);
  TriggerEvent(OnArticleAnimationFinished{.Article = article});
}

void ArticleAnimatorBehaviour::InstantiatePrefab(const engine::Ref<ArticleAnimatorInstance>& prefab,
                                                 const ArticleAnimationParameters& flight,
                                                 engine::Delegate<> onComplete) {
  const engine::Ref icon = &ObjectPool::RetrieveInstanceFromPool(GetTransform(), prefab);
  // The callback keeps the prefab because the pool needs it to take the icon back. That happens
  // before onComplete, so whoever hears of the landing finds the icon already returned.
  icon->Init(flight.ArticleVo, flight.SourcePosition, flight.Target->TargetPosition(), flight.StartDelay,
             AnimationLength, flight.ScaleToDouble, [icon, prefab, onComplete] {
               ObjectPool::ReturnInstanceToPool(icon, prefab);
               onComplete();
             });
}

void ArticleAnimatorBehaviour::ShowWarehouseFullWarning(engine::Vector3 targetPosition) const {
  TargetPanel->ShowWarehouseFullWarning(targetPosition, AnimationLength);
}
