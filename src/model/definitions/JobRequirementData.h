#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

namespace JobRequirementType {
constexpr const char* Region = "region";
constexpr const char* RelativeRegion = "relative_region";
constexpr const char* Rarity = "rarity";
constexpr const char* Era = "era";
constexpr const char* TrainId = "specific_train_id";
constexpr const char* EventShip = "event";
constexpr const char* Power = "power";
}  // namespace JobRequirementType

/// A condition that a train must meet to serve a job or a destination.
struct JobRequirementData {
  static constexpr std::int32_t CurrentPlayerRegionId = 1000;  ///< stands for the region that the player is in

  std::string Type;  ///< one of JobRequirementType
  std::int32_t Value = 0;

  std::string ToString() const { return Type + "=" + std::to_string(Value); }
  friend bool operator==(const JobRequirementData&, const JobRequirementData&) = default;
};
BOOST_DESCRIBE_STRUCT(JobRequirementData, (), (Type, Value))
