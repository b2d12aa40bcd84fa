/*
 * Lists what one unit of power costs and yields for a job, as pooled entries with signed amounts.
 * Init decides on visibility and leaves the rebuilding to UpdateArticles.
 */
#include "ui/popups/dispatch/JobArticleConversionBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/JobTypeDefinition.h"
#include "utils/scene/ObjectPool.h"

void ArticleDeltaBehaviour::Init(const ArticleVO& article) {
  IconImage->Sprite = Context()->AssetManager->GetArticleSprite(article.Id);
  // The format always writes a sign: 3 becomes +3, and 0 becomes +0 in the positive colour.
  AmountText->Value = fmt::format("{:+}", article.Amount);
  AmountText->Color = article.Amount < 0 ? NegativeColor : PositiveColor;
}

void JobArticleConversionBehaviour::Init(const JobData& job) {
  Object().SetActive(job.PowerMultiplier() != 1);
  if (Object().IsActiveSelf()) UpdateArticles(job);
}

void JobArticleConversionBehaviour::UpdateArticles(const JobData& job) {
  ObjectPool::ReturnChildrenInstancesToPool(*ArticleParent, ArticlePrefab);
  const auto add = [&](ArticleVO article) {
    ObjectPool::RetrieveInstanceFromPool(*ArticleParent, ArticlePrefab).Init(article);
  };
  // A multiplier of 5 gives -5 of the required article and, for a single expedition, +5 of each
  // article in the reward. The reward's own amounts are not used.
  add({job.RequiredArticle().Id, -job.PowerMultiplier()});
  if (!job.JobType->IsSingleExpedition) return;
  for (const ItemVO& item : job.Reward()) {
    if (item.Id == ItemType::Article) add({item.Value, job.PowerMultiplier()});
  }
}
