#pragma once
#include "engine/core/Maths.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"

class ArticleAnimatorInstance;
class ArticleAnimatorPanel;
class ArticleAnimatorTargetBehaviour;
class PresentationContext;

struct ArticleAnimationParameters {
  ArticleVO ArticleVo;
  engine::Vector3 SourcePosition{0};
  engine::Ref<ArticleAnimatorTargetBehaviour> Target;
  float StartDelay = 0;
  bool ShowCount = true;
  bool ScaleToDouble = false;  ///< the count doubles during the delay
};

/// The layer in which collected articles fly; the ArticleAnimatorManager sends them.
class ArticleAnimatorBehaviour : public VornethBehavior<PresentationContext> {
 public:
  struct OnArticleAnimationStarted : IEvent {
    ArticleVO Article;
  };
  /// The icon with the count has arrived; a flight without one does not tell.
  struct OnArticleAnimationFinished : IEvent {
    ArticleVO Article;
  };

  engine::Ref<ArticleAnimatorPanel> TargetPanel;
  engine::Ref<ArticleAnimatorInstance> InstancePrefab;
  engine::Ref<ArticleAnimatorInstance> CountPrefab;
  int MaxInstancesForOneAnimation = 25;
  float AnimationLength = 0.5f;

  void AnimateCollect(const ArticleAnimationParameters& flight);
  void ShowWarehouseFullWarning(engine::Vector3 targetPosition) const;

  void Awake() override;

 private:
  void InstantiatePrefab(const engine::Ref<ArticleAnimatorInstance>& prefab, const ArticleAnimationParameters& flight,
                         engine::Delegate<> onComplete = {});
  void OnLanded(ArticleVO article);

  BOOST_DESCRIBE_CLASS(ArticleAnimatorBehaviour, (),
                       (TargetPanel, InstancePrefab, CountPrefab, MaxInstancesForOneAnimation, AnimationLength), (), ())
};
