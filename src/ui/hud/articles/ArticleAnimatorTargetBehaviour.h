/*
 * Describes a landing place: which articles it takes, where they land and which animator states
 * answer them. Ids, resource types and an event are alternative ways to match, and one hit is
 * enough. Both flight events end in Play, each with its own state name.
 */
#pragma once
#include <string>
#include <vector>

#include "engine/animation/Animator.h"
#include "model/values/SpecialArticles.h"
#include "ui/hud/articles/ArticleAnimatorBehaviour.h"

/// A place where flying articles land, for as long as it is shown.
class ArticleAnimatorTargetBehaviour : public VornethBehavior<PresentationContext> {
 public:
  // One id here is enough to end the generic role, even while ResourceTargetTypes still holds
  // None.
  std::vector<std::int32_t> ArticleIds;
  /// With None it takes all that has no other target.
  std::vector<SpecialArticles::Id> ResourceTargetTypes{SpecialArticles::None};
  std::int32_t EventId = 0;  ///< it takes this event's special articles
  int Priority = 0;
  engine::Ref<engine::Transform> ResourceTargetTransform;  ///< none: its own
  engine::Ref<engine::Animator> Animator;                  ///< may be none
  std::string StartCollectingState;
  std::string FinishCollectingState;

  // Read afresh on each call, but an icon gets the value once, at its start, and does not follow a
  // target that moves.
  engine::Vector3 TargetPosition() const { return Landing().Position(); }
  // The landing transform may belong to another object, so this component and that object must
  // both be on.
  bool IsTargetActive() const { return IsEnabled() && Landing().Object().IsActive(); }
  bool IsTargetOfArticle(std::int32_t articleId) const;
  // With no ids and no event, only None among the resource types can match, as in the default
  // setup. AnimateCollect shows the counter panel for such a target.
  bool IsGenericTarget() const {
    return ArticleIds.empty() && EventId == 0 && IsTargetOfArticle(SpecialArticles::None);
  }
  void SetArticleTarget(std::int32_t articleId) { ArticleIds = {articleId}; }
  // Replaces the whole list. An empty one makes the target generic again if it has no event and
  // still lists None.
  void SetArticleTarget(std::vector<std::int32_t> articleIds) { ArticleIds = std::move(articleIds); }

  void OnEnable() override;
  void OnDisable() override;

 private:
  const engine::Transform& Landing() const {
    return ResourceTargetTransform ? *ResourceTargetTransform : GetTransform();
  }
  void OnArticleAnimationStarted(const ArticleAnimatorBehaviour::OnArticleAnimationStarted& flight) {
    Play(StartCollectingState, flight.Article);
  }
  void OnArticleAnimationFinished(const ArticleAnimatorBehaviour::OnArticleAnimationFinished& flight) {
    Play(FinishCollectingState, flight.Article);
  }
  void Play(const std::string& state, ArticleVO article) const;

  BOOST_DESCRIBE_CLASS(ArticleAnimatorTargetBehaviour, (),
                       (ArticleIds, ResourceTargetTypes, EventId, Priority, ResourceTargetTransform, Animator,
                        StartCollectingState, FinishCollectingState),
                       (), ())
};
