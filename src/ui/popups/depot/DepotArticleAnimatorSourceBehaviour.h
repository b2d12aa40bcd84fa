/*
 * Pairs articles with the places they fly from, and names the one target they share. The handler
 * for upgrades is private, as it is reached through the event alone.
 */
#pragma once
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainModel.h"
#include "model/values/SpecialArticles.h"

class ArticleAnimatorTargetBehaviour;
class PresentationContext;

/// Lets parts and gold fly from their counters to a train that has been upgraded.
class DepotArticleAnimatorSourceBehaviour : public VornethBehavior<PresentationContext> {
 public:
  struct ArticleSourcePair {
    SpecialArticles::Id Article = SpecialArticles::None;
    engine::Ref<engine::Transform> Source;

    BOOST_DESCRIBE_CLASS(ArticleSourcePair, (), (Article, Source), (), ())
  };

  engine::Ref<ArticleAnimatorTargetBehaviour> Target;
  // Searched from the front, so of two pairs for the same article the first is used.
  std::vector<ArticleSourcePair> ArticleSources;

  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnTrainUpgraded(const TrainModel::OnTrainUpgraded& event);

  BOOST_DESCRIBE_CLASS(DepotArticleAnimatorSourceBehaviour, (), (Target, ArticleSources), (), ())
};
