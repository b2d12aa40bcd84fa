#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/Rarity.h"

/// The power of trains at one level.
struct TrainLevelDefinition : DefinitionBase {
  static constexpr std::string_view Table = "train_level";

  std::int32_t TrainLevel = 0;
  IntListColumn Power;  ///< one number for each rarity, Common first

  std::int32_t Key() const { return TrainLevel; }
  /// -1 for a rarity without a number.
  std::int32_t GetPowerByRarity(Rarity rarity) const {
    const std::size_t place = static_cast<std::size_t>(rarity) - 1;
    return place < Power().size() ? Power()[place] : -1;
  }
};
BOOST_DESCRIBE_STRUCT(TrainLevelDefinition, (), (TrainLevel, Power))
