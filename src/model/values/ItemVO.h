#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

#include "model/values/ArticleVO.h"
#include "model/values/ItemType.h"

/// One item of a reward.
struct ItemVO {
  ItemType Id = ItemType::None;
  std::int32_t Value = 0;
  std::int32_t Amount = 0;

  static ItemVO FromArticle(ArticleVO article) { return {ItemType::Article, article.Id, article.Amount}; }
  /// The empty article for an item of any other kind.
  ArticleVO ToArticle() const { return Id == ItemType::Article ? ArticleVO{Value, Amount} : ArticleVO::Empty; }
  ItemVO WithAmount(std::int32_t amount) const { return {Id, Value, amount}; }
  /// "5x Container/12"
  std::string ToString() const;

  /// Throws std::logic_error unless kind and value are the same. Amounts wrap in 32 bits.
  friend ItemVO operator+(ItemVO left, ItemVO right);
  friend ItemVO operator*(ItemVO item, std::int32_t factor);
  friend bool operator==(const ItemVO&, const ItemVO&) = default;
};
BOOST_DESCRIBE_STRUCT(ItemVO, (), (Id, Value, Amount))
