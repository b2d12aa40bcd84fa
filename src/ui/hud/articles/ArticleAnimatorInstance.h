#pragma once

#include <functional>

#include "engine/animation/AnimationCurve.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "ui/framework/widgets/ImageTextPair.h"

class PresentationContext;

/// One flying icon.
class ArticleAnimatorInstance : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::RectTransform> MainTransform;
  ImageTextPair MainArticle;
  engine::AnimationCurve Easing;
  float GroupCircleWidth = 200;  ///< how far it may scatter around the start first; 0: it flies straight
  float DelayThreshold = 0.2f;   ///< seconds over which those that scatter set off

  void Init(ArticleVO article, engine::Vector3 initialPosition, engine::Vector3 targetPosition, float startDelay,
            float length, bool scaleToDouble, std::function<void()> onComplete);

 private:
  void DoScaleTextToDouble(float seconds, std::int32_t amount);

  BOOST_DESCRIBE_CLASS(ArticleAnimatorInstance, (),
                       (MainTransform, MainArticle, Easing, GroupCircleWidth, DelayThreshold), (), ())
};
