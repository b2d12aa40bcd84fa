#pragma once
#include "model/definitions/DefinitionBase.h"
#include "utils/maths/Decimal.h"

enum class RegionType : std::int32_t { None, Regular, Event, Journey };
BOOST_DESCRIBE_ENUM(RegionType, None, Regular, Event, Journey)

/// A region of the world.
struct RegionDefinition : DefinitionBase {
  static constexpr std::string_view Table = "region_v2";
  static constexpr ColumnName Columns[] = {
      {"LevelRequirement", "level_req"}, {"RegionType", "type_id"}, {"GoldCoefficient", "gold_amount_coefficient"}};

  std::int32_t Id = 0;
  std::int32_t Ordering = 0;
  std::int32_t LevelRequirement = 0;  ///< the player level that opens it
  std::string LocaKey;
  std::string PictureAssetName;
  ::RegionType RegionType = ::RegionType::None;
  std::string ContractorAssetName;
  std::int32_t GoldCoefficient = 0;  ///< multiplies the gold of shop rewards while the player is here
  bool EventRegistrationRequired = false;
  std::int32_t CityCurrencyCoefficient = 0;  ///< the same for the city currency
  Decimal TrainUpgradePriceCoefficient;
  std::int32_t IsPlaceholder = 0;  ///< above 0: on the map, but not open yet

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(RegionDefinition, (),
                      (Id, Ordering, LevelRequirement, LocaKey, PictureAssetName, RegionType, ContractorAssetName,
                       GoldCoefficient, EventRegistrationRequired, CityCurrencyCoefficient,
                       TrainUpgradePriceCoefficient, IsPlaceholder))
