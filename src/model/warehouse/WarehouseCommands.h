/*
 * Holds the inputs of the warehouse commands; the upgrades carry no fields because the next level
 * follows from the current one.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>

struct SellArticleInput {
  std::int32_t ArticleId = 0;
  std::int32_t Amount = 0;
};
BOOST_DESCRIBE_STRUCT(SellArticleInput, (), (ArticleId, Amount))

struct UpgradeWarehouseInput {};
BOOST_DESCRIBE_STRUCT(UpgradeWarehouseInput, (), ())

struct UpgradeWarehouseForGemsInput {};
BOOST_DESCRIBE_STRUCT(UpgradeWarehouseForGemsInput, (), ())
