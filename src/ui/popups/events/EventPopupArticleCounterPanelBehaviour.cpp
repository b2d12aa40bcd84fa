/*
 * Shows the amount of one article and follows its changes while the panel is out of the pool. Init
 * by id reads the warehouse and passes the result to the other overload, which remembers the id
 * that OnArticleChanged compares.
 */
#include "ui/popups/events/EventPopupArticleCounterPanelBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"

void EventPopupArticleCounterPanelBehaviour::Init(std::int32_t articleId) {
  Init(ArticleVO{articleId, Context()->GetModel<IWarehouseModel>()->GetAmount(articleId)});
}

// An amount given by the caller stands until the article changes; then the warehouse's amount
// replaces it.
void EventPopupArticleCounterPanelBehaviour::Init(ArticleVO article) {
  _targetArticleId = article.Id;
  AnimatorTarget->SetArticleTarget(article.Id);
  Article.Set(Context()->AssetManager->GetArticleSprite(article), std::to_string(article.Amount));
}

void EventPopupArticleCounterPanelBehaviour::OnRetrieveFromPool() {
  RegisterEvent<&EventPopupArticleCounterPanelBehaviour::OnArticleChanged>();
}

// Must mirror OnRetrieveFromPool, or a pooled panel would go on reacting to changes.
void EventPopupArticleCounterPanelBehaviour::OnReturnToPool() {
  UnregisterEvent<&EventPopupArticleCounterPanelBehaviour::OnArticleChanged>();
}

void EventPopupArticleCounterPanelBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged& event) {
  if (event.ArticleId == _targetArticleId) Init(_targetArticleId);
}
