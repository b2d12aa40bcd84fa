#pragma once
#include <boost/describe.hpp>
#include <vector>

#include "model/values/ArticleVO.h"

/// What the player lacks for an action, and the gems that replace it.
struct MissingArticlesVO {
  std::vector<ArticleVO> Articles;  ///< empty when gems cannot replace them
  ArticleVO GemPrice;

  bool IsValid() const { return GemPrice.Amount > 0; }
  friend bool operator==(const MissingArticlesVO&, const MissingArticlesVO&) = default;
};
BOOST_DESCRIBE_STRUCT(MissingArticlesVO, (), (Articles, GemPrice))
