#pragma once
#include <functional>

#include "engine/animation/AnimationCurve.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "ui/framework/texts/ImageTextPair.h"

namespace engine {
class Sequence;
}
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
  void ResetTransform(engine::Vector3 initialPosition);
  void DoTween(engine::Vector3 target, float startDelay, float length, std::function<void()> onComplete);
  /// Scatters around the start first, and sets off at a moment of its own.
  void DoTweenAsGroup(engine::Vector3 start, engine::Vector3 target, float startDelay, float length,
                      std::function<void()> onComplete);
  /// Ends the flight at the target, and starts it.
  void Land(engine::Sequence& flight, engine::Vector3 target, float length, std::function<void()> onComplete);
  void DoScaleTextToDouble(float seconds, std::int32_t amount);

  BOOST_DESCRIBE_CLASS(ArticleAnimatorInstance, (),
                       (MainTransform, MainArticle, Easing, GroupCircleWidth, DelayThreshold), (), ())
};
