#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A rank of the company.
struct CompanyRankDefinition : DefinitionBase {
  static constexpr std::string_view Table = "company_rank";
  static constexpr ColumnName Columns[] = {
      {"SpriteName", "sprite_id"}, {"GradeSpriteName", "grade_sprite_id"}, {"Reward", "rewards"}};

  std::int32_t Id = 0;
  std::int32_t ValueRequirement = 0;  ///< the company value it takes
  std::string LocaKey;
  std::string GradeLocaKey;
  std::string SpriteName;
  std::string GradeSpriteName;
  std::int32_t Visual = 0;  ///< the look of the headquarters, from 1
  RewardColumn Reward;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(CompanyRankDefinition, (),
                      (Id, ValueRequirement, LocaKey, GradeLocaKey, SpriteName, GradeSpriteName, Visual, Reward))
