#pragma once
#include <boost/describe.hpp>
#include <optional>

#include "model/values/ArticleVO.h"
#include "model/values/ReferenceId.h"

/// A price in articles or, with a shop offer's reference, in real money.
struct PriceVO {
  ArticleVO Article;
  std::optional<::ReferenceId> ReferenceId;

  PriceVO() = default;
  PriceVO(ArticleVO article) : Article(article) {}                             // NOLINT: meant to convert
  PriceVO(::ReferenceId referenceId) : ReferenceId(std::move(referenceId)) {}  // NOLINT: meant to convert

  bool IsInAppPurchase() const { return ReferenceId.has_value(); }
  friend bool operator==(const PriceVO&, const PriceVO&) = default;
};
BOOST_DESCRIBE_STRUCT(PriceVO, (), (Article, ReferenceId))
