#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/ContainerTypeDefinition.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/DefinitionStore.h"

/// A box with trains or train parts. The server decides what is in it; the row says what can be.
struct ContainerDefinition : DefinitionBase {
  static constexpr std::string_view Table = "container";
  static constexpr ColumnName Columns[] = {{"ContainerType", "type"},
                                           {"TrainPartMaxSumAmount", "train_part_rarity_max_sum_amount"},
                                           {"TrainRegions", "train_region"},
                                           {"TrainEras", "train_era"},
                                           {"SpecificTrains", "train_specific"}};

  std::int32_t Id = 0;
  std::int32_t ContainerType = 0;
  std::int32_t Power = 0;           ///< of its trains; 0: it follows from them
  IntListColumn TrainRarityChance;  ///< percent for each rarity, Common first; 100 marks the one certain rarity
  IntListColumn TrainPartRarityChance;
  IntListColumn TrainPartRarityAmount;     ///< the weight of one part of each rarity
  std::int32_t TrainPartMaxSumAmount = 0;  ///< all parts together, in those weights; 0: no parts
  std::int32_t TrainId = 0;                ///< the train that is shown with it
  IntListColumn TrainRegions;              ///< empty: those of the player's region
  IntListColumn TrainEras;
  IntListColumn SpecificTrains;

  std::int32_t Key() const { return Id; }
  bool HasAnyTrainParts() const { return TrainPartMaxSumAmount != 0; }
  bool HasSpecificTrains() const { return !SpecificTrains().empty(); }
  bool HasEraTrains() const { return !TrainEras().empty(); }
  bool HasRegionTrains() const { return !TrainRegions().empty(); }
  bool HasUniqueTrain() const { return SpecificTrains().size() == 1; }
  bool IsTrainOnlyContainer() const;
  bool IsTrainPartsOnlyContainer() const;
  /// All trains it can give share one rarity, or one region.
  bool AreSameRarity() const;
  bool AreSameRegion() const;
  Row<ContainerTypeDefinition> ContainerTypeId() const {
    return GetDefinitions().Get<ContainerTypeDefinition>(ContainerType);
  }
  /// The power of its trains, and the highest they can reach; 0 when there is no one train to tell.
  std::pair<std::int32_t, std::int32_t> GetCapacity() const;

 private:
  Kept<bool> _areSameRarity;
  Kept<bool> _areSameRegion;
};
BOOST_DESCRIBE_STRUCT(ContainerDefinition, (),
                      (Id, ContainerType, Power, TrainRarityChance, TrainPartRarityChance, TrainPartRarityAmount,
                       TrainPartMaxSumAmount, TrainId, TrainRegions, TrainEras, SpecificTrains))
