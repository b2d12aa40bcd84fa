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
  void EnableStateOnPosition(const std::string& state, engine::Vector3 targetPosition);
  void SetNumbers(std::int64_t value, std::int32_t capacity) const;

  engine::TweenHandle _sequence;

  BOOST_DESCRIBE_CLASS(ArticleAnimatorPanel, (),
                       (MainStateMachine, StateDefault, StateWarehouseFull, ArticleCounterLabel, ArticleImage,
                        CloseDelay),
                       (), ())
};
