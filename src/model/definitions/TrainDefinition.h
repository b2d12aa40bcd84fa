/*
 * Describes the train rows. Several columns are plain numbers in which 0 means "does not apply",
 * and small methods turn them into yes-or-no answers.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/Rarity.h"

/// A locomotive that players can own.
struct TrainDefinition : DefinitionBase {
  static constexpr std::string_view Table = "train";
  // The columns rarity_id and era_id fill fields without the "Id" ending.
  static constexpr ColumnName Columns[] = {{"RewardRaw", "reward"}, {"Rarity", "rarity_id"}, {"Era", "era_id"}};

  std::int32_t Id = 0;
  std::string LocaKey;
  std::int32_t MaxLevel = 0;
  std::int32_t RewardRaw = 0;
  std::int32_t Region = 0;  ///< 1000 is the player's current region
  ::Rarity Rarity = ::Rarity::None;
  std::int32_t Era = 0;
  std::int32_t EventId = 0;
  std::string AssetName;
  std::int32_t UnlockedBy = 0;
  std::int32_t ContractorId = 0;  ///< who tells the story of a reward train

  std::int32_t Key() const { return Id; }
  // The column is a number, and any value above 0 marks a reward train.
  bool IsReward() const { return RewardRaw > 0; }
  // With 0, the default, there is no such unlock.
  bool HasCustomUnlock() const { return UnlockedBy > 0; }
  std::string ToString() const { return AssetName + " id=" + std::to_string(Id); }
};
BOOST_DESCRIBE_STRUCT(TrainDefinition, (),
                      (Id, LocaKey, MaxLevel, RewardRaw, Region, Rarity, Era, EventId, AssetName, UnlockedBy,
                       ContractorId))
