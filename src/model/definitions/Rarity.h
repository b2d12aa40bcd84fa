/*
 * Names the rarities and makes those names available to reflection.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>

enum class Rarity : std::int32_t { None, Common, Rare, Epic, Legendary };
BOOST_DESCRIBE_ENUM(Rarity, None, Common, Rare, Epic, Legendary)
