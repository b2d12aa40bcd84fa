#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

#include "model/values/SpecialArticles.h"

/// An amount of one article; stock changes have negative amounts.
struct ArticleVO {
  std::int32_t Id = 0;
  std::int32_t Amount = 0;

  static const ArticleVO Empty;

  bool IsEmpty() const { return Amount == 0; }
  bool IsValid() const { return Id > 0; }
  /// "5x Article/3"
  std::string ToString() const;

  /// Sums and products of two amounts throw std::logic_error for different articles. All amounts wrap in 32 bits.
  friend ArticleVO operator+(ArticleVO left, ArticleVO right);
  friend ArticleVO operator*(ArticleVO left, ArticleVO right);
  friend ArticleVO operator*(ArticleVO article, std::int32_t factor);
  friend bool operator==(const ArticleVO&, const ArticleVO&) = default;
};
BOOST_DESCRIBE_STRUCT(ArticleVO, (), (Id, Amount))

inline constexpr ArticleVO ArticleVO::Empty{};
