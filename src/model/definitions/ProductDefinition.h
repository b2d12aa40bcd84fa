/*
 * Describes a factory recipe: the article made, its amount, the time it takes and the articles it
 * uses up. Product gives the output and Articles the input.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

/// What a factory can make.
struct ProductDefinition : DefinitionBase {
  static constexpr std::string_view Table = "product";
  // The columns article_id and article_amount fill the output, Id and AmountRaw, not the similarly
  // named lists ArticleIds and ArticleAmounts, which hold the input.
  static constexpr ColumnName Columns[] = {
      {"Id", "article_id"}, {"AmountRaw", "article_amount"}, {"LevelRequirement", "level_req"}};

  std::int32_t Id = 0;  ///< the article that is made
  std::int32_t AmountRaw = 0;
  std::int32_t FactoryId = 0;
  std::int32_t CraftTime = 0;  ///< seconds
  IntListColumn ArticleIds;
  IntListColumn ArticleAmounts;
  std::int32_t LevelRequirement = 0;

  ArticleVO Product() const { return {Id, AmountRaw}; }
  /// What goes into it.
  const std::vector<ArticleVO>& Articles() const {
    return _articles([this] { return DefinitionUtils::ParseArticles(ArticleIds(), ArticleAmounts()); });
  }

 private:
  Kept<std::vector<ArticleVO>> _articles;
};
BOOST_DESCRIBE_STRUCT(ProductDefinition, (),
                      (Id, AmountRaw, FactoryId, CraftTime, ArticleIds, ArticleAmounts, LevelRequirement))
