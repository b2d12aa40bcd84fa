/*
 * Parameter records for shop actions, made of 32-bit integers that start at zero. The type lists
 * given to Boost.Describe let generic code reach the members by name.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>

struct BuyContainerInput {
  std::int32_t OfferId = 0;
  std::int32_t Amount = 0;
};
BOOST_DESCRIBE_STRUCT(BuyContainerInput, (), (OfferId, Amount))

struct BuyDailyOfferInput {
  std::int32_t Slot = 0;
  std::int32_t Amount = 0;  ///< for the server
};
BOOST_DESCRIBE_STRUCT(BuyDailyOfferInput, (), (Slot, Amount))

struct BuyGoldInput {
  std::int32_t OfferId = 0;
};
BOOST_DESCRIBE_STRUCT(BuyGoldInput, (), (OfferId))

struct BuySpecialOfferCommandInput {
  std::int32_t OfferId = 0;  ///< the group
  std::int32_t PackId = 0;
};
BOOST_DESCRIBE_STRUCT(BuySpecialOfferCommandInput, (), (OfferId, PackId))

struct RefreshDailyOfferInput {};
// Described although it has no members, so that code which works on described types accepts it
// too.
BOOST_DESCRIBE_STRUCT(RefreshDailyOfferInput, (), ())

struct SpecialOfferPresentedInput {
  std::int32_t SpecialOfferId = 0;  ///< the group
};
BOOST_DESCRIBE_STRUCT(SpecialOfferPresentedInput, (), (SpecialOfferId))
