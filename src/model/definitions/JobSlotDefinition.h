#pragma once
#include "model/definitions/DefinitionBase.h"

/// A place in the job list that holds one job.
struct JobSlotDefinition : DefinitionBase {
  static constexpr std::string_view Table = "job_slot";
  static constexpr ColumnName Columns[] = {{"JobTypeId", "type_id"}};

  std::int32_t Id = 0;
  std::int32_t LevelFrom = 0;  ///< the player level from which it exists
  std::int32_t JobTypeId = 0;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(JobSlotDefinition, (), (Id, LevelFrom, JobTypeId))
