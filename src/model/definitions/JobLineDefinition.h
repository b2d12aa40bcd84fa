#pragma once
#include "model/definitions/DefinitionBase.h"

/// The story of one job of a line.
struct JobLineDefinition : DefinitionBase {
  static constexpr std::string_view Table = "job_line_v2";
  static constexpr ColumnName Columns[] = {{"DescriptionLocaKey", "desc_loca_key"}};

  std::int32_t JobLocationId = 0;
  std::int32_t Level = 0;  ///< the place of the job in its line
  std::string TitleLocaKey;
  std::string DescriptionLocaKey;
};
BOOST_DESCRIBE_STRUCT(JobLineDefinition, (), (JobLocationId, Level, TitleLocaKey, DescriptionLocaKey))
