#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/jobs/JobData.h"
#include "model/values/ArticleVO.h"

class PresentationContext;

/// An amount that is spent or gained.
class ArticleDeltaBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const ArticleVO& article);

 private:
  engine::Ref<engine::Image> IconImage;
  engine::Ref<engine::Text> AmountText;
  engine::Color PositiveColor{0, 1, 0, 1};
  engine::Color NegativeColor{1, 0, 0, 1};
  BOOST_DESCRIBE_CLASS(ArticleDeltaBehaviour, (), (), (), (IconImage, AmountText, PositiveColor, NegativeColor))
};

/// What one unit of a train's power moves for a job; hidden when that is one article.
class JobArticleConversionBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const JobData& job);
  void UpdateArticles(const JobData& job);

 private:
  engine::Ref<engine::Transform> ArticleParent;
  engine::Ref<ArticleDeltaBehaviour> ArticlePrefab;
  BOOST_DESCRIBE_CLASS(JobArticleConversionBehaviour, (), (), (), (ArticleParent, ArticlePrefab))
};
