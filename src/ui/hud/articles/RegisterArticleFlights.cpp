/*
 * Registers the flight layer, the icon, the counter panel and the landing target with the engine,
 * then both flight events with the catalogue, the same types that RegisterUiHudArticles lists.
 */
#include "ui/hud/articles/RegisterArticleFlights.h"

#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorInstance.h"
#include "ui/hud/articles/ArticleAnimatorPanel.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"

void RegisterArticleFlights() {
  engine::RegisterComponents<ArticleAnimatorBehaviour, ArticleAnimatorInstance, ArticleAnimatorPanel,
                             ArticleAnimatorTargetBehaviour>();
  EventCatalogue::Register<ArticleAnimatorBehaviour::OnArticleAnimationStarted,
                           ArticleAnimatorBehaviour::OnArticleAnimationFinished>();
}
