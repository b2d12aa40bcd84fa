/*
 * Answers an upgrade by sending the articles of its price from their sources to Target. OnEnable
 * and OnDisable register and unregister the same handler, so a disabled component lets nothing
 * fly.
 */
#include "ui/popups/depot/DepotArticleAnimatorSourceBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/TrainUpgradeDefinition.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"

void DepotArticleAnimatorSourceBehaviour::OnEnable() {
  RegisterEvent<&DepotArticleAnimatorSourceBehaviour::OnTrainUpgraded>();
}

void DepotArticleAnimatorSourceBehaviour::OnDisable() {
  UnregisterEvent<&DepotArticleAnimatorSourceBehaviour::OnTrainUpgraded>();
}

void DepotArticleAnimatorSourceBehaviour::OnTrainUpgraded(const TrainModel::OnTrainUpgraded& event) {
  const Shared<TrainData> train = Context()->GetModel<ITrainModel>()->GetById(event.TrainId);
  if (!train) return;
  const Definitions& definitions = Context()->Definitions();
  Row<TrainUpgradeDefinition> upgrade = train->GetValidUpgradeDefinition(definitions);
  // When the train itself names no valid upgrade, one is looked up by its level, region and
  // rarity. If that fails too, nothing is animated.
  if (!upgrade)
    upgrade = definitions.GetTrainUpgradeDefinition(train->InstanceLevel(), train->Region(), train->Definition->Rarity);
  if (!upgrade) return;

  for (const ArticleVO& article : upgrade->Price()) {
    const auto pair = std::ranges::find(ArticleSources, article.Id, &ArticleSourcePair::Article);
    // An article without a source is passed over, and the rest of the price still flies.
    if (pair == ArticleSources.end()) continue;
    Context()->ArticleAnimatorManager->AnimateCollect(article, pair->Source->Position(),
                                                      {.ShowCount = false, .Target = Target});
  }
}
