#pragma once
#include <boost/describe.hpp>
#include <cstdint>

/// The kinds of reward item, and what `Value` and `Amount` mean for each.
enum class ItemType : std::int32_t {
  None = 0,
  Container = 1,              ///< container id, number of containers
  CityBuilding = 2,           ///< city building id, number of buildings
  TemporaryDispatcher = 3,    ///< dispatcher id, duration in seconds
  Train = 4,                  ///< train id, amount
  DestinationMultiplier = 5,  ///< destination id, the multiplier
  UnlockedContent = 6,        ///< unlocked-content id
  EventDispatcher = 7,        ///< dispatcher id, event id
  Article = 8,                ///< article id, amount
  GenerateJob = 9,            ///< job type, job location id
  FulfillMilestone = 10,      ///< milestone id, the progress still needed
};
BOOST_DESCRIBE_ENUM(ItemType, None, Container, CityBuilding, TemporaryDispatcher, Train, DestinationMultiplier,
                    UnlockedContent, EventDispatcher, Article, GenerateJob, FulfillMilestone)

/// The kinds that a reward holds, one bit for each ItemType.
enum class RewardContent : std::int32_t {
  None = 0,
  Container = 1,
  CityBuilding = 2,
  TemporaryDispatcher = 4,
  Train = 8,
  DestinationMultiplier = 16,
  UnlockedContent = 32,
  EventDispatcher = 64,
  Article = 128,
  GenerateJob = 256,
  FulfillMilestone = 512,
};
BOOST_DESCRIBE_ENUM(RewardContent, None, Container, CityBuilding, TemporaryDispatcher, Train, DestinationMultiplier,
                    UnlockedContent, EventDispatcher, Article, GenerateJob, FulfillMilestone)

constexpr RewardContent operator|(RewardContent left, RewardContent right) {
  return static_cast<RewardContent>(static_cast<std::int32_t>(left) | static_cast<std::int32_t>(right));
}
/// None for a kind that is not listed above.
constexpr RewardContent ContentOf(ItemType type) {
  return type <= ItemType::None || type > ItemType::FulfillMilestone
             ? RewardContent::None
             : static_cast<RewardContent>(1 << (static_cast<std::int32_t>(type) - 1));
}
constexpr RewardContent& operator|=(RewardContent& left, RewardContent right) { return left = left | right; }
constexpr bool HasFlag(RewardContent content, RewardContent flag) {
  return (static_cast<std::int32_t>(content) & static_cast<std::int32_t>(flag)) != 0;
}
