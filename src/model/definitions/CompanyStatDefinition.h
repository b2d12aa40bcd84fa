#pragma once
#include "model/definitions/DefinitionBase.h"

/// A statistic of the company profile.
struct CompanyStatDefinition : DefinitionBase {
  static constexpr std::string_view Table = "company_stats";
  static constexpr ColumnName Columns[] = {{"StatType", "type"}, {"UnitScore", "unit_income_value"}};

  std::string StatType;
  std::int32_t UnitScore = 0;  ///< company value for each unit
  std::string UnitLocaKey;
  std::string OverrideLocaKey;  ///< replaces the statistic's own description
};
BOOST_DESCRIBE_STRUCT(CompanyStatDefinition, (), (StatType, UnitScore, UnitLocaKey, OverrideLocaKey))
