/*
 * A list of article markers that Show refills on each call and Hide merely switches off, leaving
 * its markers in place.
 */
#pragma once
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"

class PresentationContext;
class TurntableArticleMarkerBehaviour;

/// The articles that a container has given.
class TurntableArticlesPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::SceneObject> ArticlesList;
  // The pool's key: Show returns and retrieves markers by this same prefab.
  engine::Ref<TurntableArticleMarkerBehaviour> ArticleMarker;

  void Show(const std::vector<ArticleVO>& articles);
  void Hide() { ArticlesList->SetActive(false); }

  BOOST_DESCRIBE_CLASS(TurntableArticlesPanelBehaviour, (), (ArticlesList, ArticleMarker), (), ())
};
