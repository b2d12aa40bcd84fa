#pragma once
#include "engine/tweens/Tween.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "ui/framework/texts/ImageTextPair.h"

class PresentationContext;

/// One article of a reward; a doubled one counts up.
class RewardArticleElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  ImageTextPair IconAndPrice;

  void Set(ArticleVO article, bool doubleReward);
  ArticleVO Article() const { return _article; }

 private:
  ArticleVO _article;
  engine::TweenHandle _counting;

  BOOST_DESCRIBE_CLASS(RewardArticleElementBehaviour, (), (IconAndPrice), (), ())
};

/// Lets a label count from an amount to its double.
engine::TweenHandle CountToDouble(const engine::Ref<engine::Text>& label, std::int32_t amount);
