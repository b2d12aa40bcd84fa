#pragma once
#include <string>

#include "engine/tweens/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"

class PresentationContext;
class StateMachineComponent;

/// The counter that appears for articles that have none of their own. Cargo counts what the warehouse holds.
class ArticleAnimatorPanel : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateDefault = "Default";
  std::string StateWarehouseFull = "WarehouseFull";
  engine::Ref<engine::Text> ArticleCounterLabel;
  engine::Ref<engine::Image> ArticleImage;
  float CloseDelay = 0.5f;

  /// Counts up to what is held now, from the moment at which the icons arrive.
  void AnimateArticleCount(ArticleVO article, engine::Vector3 targetPosition, float startDelay, float animationLength,
                           bool doubleReward);
  void ShowWarehouseFullWarning(engine::Vector3 targetPosition, float animationLength);
  void Close() { Object().SetActive(false); }

 private:
  struct Count {
    std::int64_t Before = 0;
    std::int64_t After = 0;
    std::int32_t Capacity = 0;  ///< 0: none
  };

  static Count ArticleCount(std::int32_t articleId, std::int64_t gain);
  static Count WarehouseCount(std::int64_t gain);
  void AnimateNumbersAndClose(Count count, float startDelay, float animationLength);
  void EnableStateOnPosition(const std::string& state, engine::Vector3 targetPosition);
  void SetNumbers(std::int64_t value, std::int32_t capacity) const;

  engine::TweenHandle _sequence;

  BOOST_DESCRIBE_CLASS(ArticleAnimatorPanel, (),
                       (MainStateMachine, StateDefault, StateWarehouseFull, ArticleCounterLabel, ArticleImage,
                        CloseDelay),
                       (), ())
};
