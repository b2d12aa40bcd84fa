/*
 * Describes what a level of the permanent dispatcher costs and how many trains it lets travel,
 * keyed by Level. The price arrives as two list columns, which PriceArticles joins into articles.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

/// A level of the permanent dispatcher.
struct OfferPermanentDispatcherDefinition : DefinitionBase {
  static constexpr std::string_view Table = "offer_permanent_dispatcher";
  static constexpr ColumnName Columns[] = {
      {"UnlockLevels", "unlock_level"}, {"ArticleIds", "article_id"}, {"ArticleAmounts", "article_amount"}};

  std::int32_t Level = 0;
  IntListColumn UnlockLevels;
  IntListColumn ArticleIds;
  IntListColumn ArticleAmounts;
  std::int32_t SlotsCount = 0;  ///< trains that can travel at once

  std::int32_t Key() const { return Level; }
  // Returns a reference, not a copy, so use it only while this row lives.
  const std::vector<ArticleVO>& PriceArticles() const {
    return _price([this] { return DefinitionUtils::ParseArticles(ArticleIds(), ArticleAmounts()); });
  }

 private:
  // Left out of the description below because it is derived, not a column.
  Kept<std::vector<ArticleVO>> _price;
};
BOOST_DESCRIBE_STRUCT(OfferPermanentDispatcherDefinition, (),
                      (Level, UnlockLevels, ArticleIds, ArticleAmounts, SlotsCount))
