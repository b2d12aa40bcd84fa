#pragma once
#include "model/warehouse/WarehouseModel.h"

/// A warehouse as a record of its own, whatever the player's is like.
struct WarehouseData {
  std::int32_t Level = 0;
  std::int32_t Capacity = 0;
  std::int32_t Occupancy = 0;
  std::vector<ArticleData> Articles;

  /// None when it holds none of it.
  const ArticleData* GetArticle(std::int32_t articleId) const;
  std::int32_t GetArticleAmount(std::int32_t articleId) const;
  std::vector<ArticleVO> GetArticles() const;
  /// Unlimited for special articles.
  std::int32_t MaxAmountToAdd(const ArticleDefinition& article) const;
  /// Counts every article, special ones too, but for those of other events.
  void RecalculateOccupancy(std::int32_t eventId);
};
