/*
 * Answers stock and room questions from the record's own fields, without asking any model.
 * Occupancy is a stored sum, so RecalculateOccupancy has to run after Articles change.
 */
#include "model/warehouse/WarehouseData.h"

#include <limits>

#include "model/definitions/ArticleDefinition.h"

const ArticleData* WarehouseData::GetArticle(std::int32_t articleId) const {
  const auto found = std::ranges::find(Articles, articleId, &ArticleData::ArticleId);
  // The pointer leads into the vector and is valid only until Articles changes.
  return found == Articles.end() ? nullptr : &*found;
}

std::int32_t WarehouseData::GetArticleAmount(std::int32_t articleId) const {
  const ArticleData* article = GetArticle(articleId);
  return article == nullptr ? 0 : article->Amount;
}

std::vector<ArticleVO> WarehouseData::GetArticles() const {
  std::vector<ArticleVO> articles;
  for (const ArticleData& article : Articles) articles.push_back({article.ArticleId, article.Amount});
  return articles;
}

std::int32_t WarehouseData::MaxAmountToAdd(const ArticleDefinition& article) const {
  if (article.Type == ArticleType::Special) return std::numeric_limits<std::int32_t>::max();
  // Occupancy may exceed the capacity: 120 in a warehouse of 100 leaves 0, not -20.
  return std::max(0, Capacity - Occupancy);
}

void WarehouseData::RecalculateOccupancy(std::int32_t eventId) {
  Occupancy = 0;
  for (const ArticleData& article : Articles) {
    // Owner 0 marks an article that belongs to no event.
    const std::int32_t owner = article.Definition->EventId;
    if (owner == 0 || owner == eventId) Occupancy += article.Amount;
  }
}
