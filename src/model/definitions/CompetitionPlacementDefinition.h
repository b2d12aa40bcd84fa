#pragma once
#include "model/definitions/DefinitionBase.h"

/// How a competition scores.
struct CompetitionPlacementDefinition : DefinitionBase {
  static constexpr std::string_view Table = "competition_placement";
  static constexpr ColumnName Columns[] = {{"Sprite", "sprite_id"}, {"UnitScore", "unit_income_value"}};

  std::int32_t Id = 0;
  std::string Sprite;
  std::int32_t UnitScore = 0;  ///< for each unit
  std::string LocaKey;
  std::string UnitLocaKey;  ///< a text with a place for the score

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(CompetitionPlacementDefinition, (), (Id, Sprite, UnitScore, LocaKey, UnitLocaKey))
