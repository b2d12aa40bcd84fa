/*
 * Describes the region_progression rows, which pair the texts for a region with its reward. The
 * struct holds data only; the description at the end lists the fields for reflection.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// The reward for completing a region.
struct RegionProgressionDefinition : DefinitionBase {
  static constexpr std::string_view Table = "region_progression";
  static constexpr ColumnName Columns[] = {{"IsVisible", "visible"},
                                           {"TitleLoca", "loca_key_title"},
                                           {"DescriptionLoca", "loca_key_description"},
                                           {"Reward", "rewards"}};

  std::int32_t RegionId = 0;
  bool IsVisible = false;
  std::string TitleLoca;
  std::string DescriptionLoca;
  RewardColumn Reward;

  // The region's own id is the key, so a region has one such row.
  std::int32_t Key() const { return RegionId; }
};
BOOST_DESCRIBE_STRUCT(RegionProgressionDefinition, (), (RegionId, IsVisible, TitleLoca, DescriptionLoca, Reward))
