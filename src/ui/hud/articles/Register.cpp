/*
 * Makes the components of the article flights known to the engine, and their start and finish
 * events known to the event catalogue; the included headers supply the types that both lists name.
 */
#include "framework/events/IEvent.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorBehaviour.h"
#include "ui/hud/articles/ArticleAnimatorInstance.h"
#include "ui/hud/articles/ArticleAnimatorPanel.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"

void RegisterUiHudArticles() {
  engine::RegisterComponents<ArticleAnimatorBehaviour, ArticleAnimatorInstance, ArticleAnimatorPanel,
                             ArticleAnimatorTargetBehaviour>();
  EventCatalogue::Register<ArticleAnimatorBehaviour::OnArticleAnimationFinished,
                           ArticleAnimatorBehaviour::OnArticleAnimationStarted>();
}
