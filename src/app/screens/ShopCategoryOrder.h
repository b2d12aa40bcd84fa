#pragma once
#include <cstdint>

#include "reflect/Type.h"

/// The part of the shop at which it opens.
enum class ShopCategoryOrder : std::int32_t { None = -1, SpecialOffer, Train, Gems, Gold, Dispatcher, DailyOffer };
BOOST_DESCRIBE_ENUM(ShopCategoryOrder, None, SpecialOffer, Train, Gems, Gold, Dispatcher, DailyOffer)
