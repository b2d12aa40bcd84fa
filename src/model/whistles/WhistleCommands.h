/*
 * Two described inputs, each naming one whistle by its category text and its position within that
 * category.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

struct CollectWhistleInput {
  std::string Category;
  std::int32_t Position = 0;
};
BOOST_DESCRIBE_STRUCT(CollectWhistleInput, (), (Category, Position))

struct CancelWhistleInput {
  std::string Category;
  std::int32_t Position = 0;
};
BOOST_DESCRIBE_STRUCT(CancelWhistleInput, (), (Category, Position))
