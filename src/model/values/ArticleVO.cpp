/*
 * Prints and combines article amounts, checking that two operands concern the same article before
 * their amounts are joined.
 */
#include "model/values/ArticleVO.h"

#include <fmt/format.h>

#include <stdexcept>

#include "utils/maths/Wrapping.h"

std::string ArticleVO::ToString() const { return fmt::format("{}x Article/{}", Amount, Id); }

ArticleVO operator+(ArticleVO left, ArticleVO right) {
  if (left.Id != right.Id) throw std::logic_error("You can't add ArticleVO with different Article Id");
  return {left.Id, WrappingAdd(left.Amount, right.Amount)};
}

ArticleVO operator*(ArticleVO left, ArticleVO right) {
  if (left.Id != right.Id) throw std::logic_error("You can't multiply ArticleVO with different Article Id");
  // The right side serves as a plain factor once the ids match: 3 and 4 of article 7 give 12 of
  // article 7.
  return left * right.Amount;
}

ArticleVO operator*(ArticleVO article, std::int32_t factor) {
  return {article.Id, WrappingMultiply(article.Amount, factor)};
}
