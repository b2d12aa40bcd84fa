/*
 * Holds the inputs of the factory commands, plain values that Boost.Describe makes readable member
 * by member. FactoryId is the id of the factory's definition, which also identifies the factory
 * that the player owns.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>

#include "engine/time/DateTime.h"

struct AcquireFactoryInput {
  std::int32_t FactoryId = 0;
};
// A new field has to be added to this list as well, or code that walks the described members will
// miss it.
BOOST_DESCRIBE_STRUCT(AcquireFactoryInput, (), (FactoryId))

struct OrderProductInput {
  std::int32_t FactoryId = 0;
  // Looked up together with the factory, not alone.
  std::int32_t ArticleId = 0;
};
BOOST_DESCRIBE_STRUCT(OrderProductInput, (), (FactoryId, ArticleId))

struct OrderProductForGemsInput {
  std::int32_t FactoryId = 0;
  std::int32_t ArticleId = 0;
};
BOOST_DESCRIBE_STRUCT(OrderProductForGemsInput, (), (FactoryId, ArticleId))

/// An order is named by its place in the queue.
struct CollectProductInput {
  std::int32_t FactoryId = 0;
  // Counted from 0 at the oldest order. Removing place 0 turns the former place 1 into 0.
  std::int32_t Index = 0;
};
BOOST_DESCRIBE_STRUCT(CollectProductInput, (), (FactoryId, Index))

struct CancelProductOrderInput {
  std::int32_t FactoryId = 0;
  std::int32_t Index = 0;
};
BOOST_DESCRIBE_STRUCT(CancelProductOrderInput, (), (FactoryId, Index))

struct ExtendSlotsInput {
  std::int32_t FactoryId = 0;
};
BOOST_DESCRIBE_STRUCT(ExtendSlotsInput, (), (FactoryId))

/// Whatever the index says, the product in production is finished.
struct SpeedUpFactoryProductInput {
  std::int32_t FactoryId = 0;
  std::int32_t Index = 0;
};
BOOST_DESCRIBE_STRUCT(SpeedUpFactoryProductInput, (), (FactoryId, Index))

struct SpeedUpFactoryProductWithVideoInput {
  std::int32_t FactoryId = 0;
  std::int32_t Index = 0;
  DateTime VideoStartedAt;
};
BOOST_DESCRIBE_STRUCT(SpeedUpFactoryProductWithVideoInput, (), (FactoryId, Index, VideoStartedAt))
