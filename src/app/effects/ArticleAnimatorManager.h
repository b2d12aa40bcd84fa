#pragma once
#include <vector>

#include "app/presentation/Manager.h"
#include "engine/core/Maths.h"
#include "framework/events/IEvent.h"
#include "model/values/ArticleVO.h"
#include "reflect/OrderedMap.h"

class ArticleAnimatorBehaviour;
class ArticleAnimatorTargetBehaviour;

struct ArticleFlightOptions {
  float StartDelay = 0;
  bool ShowCount = true;
  bool ScaleToDouble = false;                          ///< the count doubles during the delay
  engine::Ref<ArticleAnimatorTargetBehaviour> Target;  ///< none: the one that takes this article
};

/// Lets articles fly to their counters. They are expected to be in the warehouse already; counters count them when they
/// arrive.
class ArticleAnimatorManager : public Manager {
 public:
  /// Something has set out, or has arrived.
  struct OnArticlesOnTheWay : IEvent {
    std::int32_t ArticleId = 0;
  };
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

  /// What a counter that shows so many is to count to: the stock, less what is still on its way.
  std::int32_t GetArrived(std::int32_t articleId, std::int32_t shown = 0) const;
  /// It has been paid, and is not to be counted before it arrives.
  void SetOut(ArticleVO article);
  void Arrive(ArticleVO article);

  /// The article's own target, unless a popup lies over it; else the one for everything. May be none.
  Target GetTarget(std::int32_t articleId) const;
  /// Of the active ones that take it, the first with the highest priority.
  Target FindTarget(std::int32_t articleId) const;

 private:
  bool IsCovered(const ArticleAnimatorTargetBehaviour& target) const;

  std::vector<Target> _animationTargets;
  engine::Ref<ArticleAnimatorBehaviour> _behaviour;
  reflect::OrderedMap<std::int32_t, std::int32_t> _onTheWay;
};
