#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

/// A condition that a train must meet to serve a job or a destination.
struct JobRequirementData {
  static constexpr std::int32_t CurrentPlayerRegionId = 1000;  ///< stands for the region that the player is in

  std::string Type;  ///< "region", "relative_region", "rarity", "era", "specific_train_id", "event" or "power"
  std::int32_t Value = 0;

  std::string ToString() const { return Type + "=" + std::to_string(Value); }
  friend bool operator==(const JobRequirementData&, const JobRequirementData&) = default;
};
BOOST_DESCRIBE_STRUCT(JobRequirementData, (), (Type, Value))
