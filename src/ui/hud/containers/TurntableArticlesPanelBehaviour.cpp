/*
 * Shows a list of articles as pooled markers, one for each entry, and hides the whole list when
 * there is nothing to show.
 */
#include "ui/hud/containers/TurntableArticlesPanelBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/ArticleDefinition.h"
#include "ui/framework/game/markers/TurntableArticleMarkerBehaviour.h"
#include "utils/scene/ObjectPool.h"

void TurntableArticlesPanelBehaviour::Show(const std::vector<ArticleVO>& articles) {
  // The old markers go back first, otherwise a second call would add its markers to those of the
  // first.
  ObjectPool::ReturnAllChildrenInstancesToPool(ArticlesList->GetTransform(), ArticleMarker);
  for (const ArticleVO& article : articles) {
    auto& marker = ObjectPool::RetrieveInstanceFromPool(ArticlesList->GetTransform(), ArticleMarker);
    marker.Init({Context()->Definitions().Get<ArticleDefinition>(article.Id)->SpriteId, article.Amount});
    marker.Object().SetActive(true);
  }
  ArticlesList->SetActive(!articles.empty());
}
