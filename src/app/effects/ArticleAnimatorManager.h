#pragma once
#include <vector>

#include "app/presentation/Manager.h"
#include "engine/core/Maths.h"
#include "model/values/ArticleVO.h"

class ArticleAnimatorBehaviour;
class ArticleAnimatorTargetBehaviour;

struct ArticleFlightOptions {
  float StartDelay = 0;
  bool ShowCount = true;
  bool ScaleToDouble = false;                          ///< the count doubles during the delay
  engine::Ref<ArticleAnimatorTargetBehaviour> Target;  ///< none: the one that takes this article
};

/// Lets articles fly to their counters. They are expected to be in the warehouse already.
class ArticleAnimatorManager : public Manager {
 public:
  using Target = engine::Ref<ArticleAnimatorTargetBehaviour>;
  using Manager::Manager;

  void RegisterBehaviour(ArticleAnimatorBehaviour& behaviour);
  void RegisterAnimationTarget(ArticleAnimatorTargetBehaviour& target);
  void UnregisterAnimationTarget(ArticleAnimatorTargetBehaviour& target);

  /// From the selected button, or from the middle of the screen.
  void AnimateCollect(ArticleVO article, float startDelay = 0);
  /// From a place on the screen, in pixels.
  void AnimateCollect(ArticleVO article, engine::Vector3 sourcePosition, const ArticleFlightOptions& options = {});
  void ShowWarehouseFullWarning();

  /// The article's own target, else the one for everything; may be none.
  Target GetTarget(std::int32_t articleId) const;
  /// Of the active ones that take it, the first with the highest priority.
  Target FindTarget(std::int32_t articleId) const;

 private:
  std::vector<Target> _animationTargets;
  engine::Ref<ArticleAnimatorBehaviour> _behaviour;
};
