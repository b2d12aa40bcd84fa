#pragma once
#include <boost/describe.hpp>
#include <cstdint>

/// The sections of the shop, as the game data and the badges number them.
enum class ShopCategory : std::int32_t { SpecialOffer = 1, Daily, Container, Gem, Gold, Dispatcher };
BOOST_DESCRIBE_ENUM(ShopCategory, SpecialOffer, Daily, Container, Gem, Gold, Dispatcher)
