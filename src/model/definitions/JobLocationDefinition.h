#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A place on the map that gives a line of jobs.
struct JobLocationDefinition : DefinitionBase {
  static constexpr std::string_view Table = "job_location_v2";
  static constexpr ColumnName Columns[] = {{"Id", "job_location_id"}, {"LocationLocaKey", "loca_key"}};

  std::int32_t Id = 0;
  std::int32_t LocationId = 0;
  std::int32_t RegionId = 0;
  std::int32_t ContractorId = 0;
  std::int32_t MaxLevel = 0;  ///< the last job of the line
  std::int32_t LevelFrom = 0;
  std::string LocationLocaKey;
  std::string SequenceLocaKey;  ///< how somebody known is greeted when the line begins
  IntListColumn UnlockedBy;     ///< open when all of this content is unlocked

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(JobLocationDefinition, (),
                      (Id, LocationId, RegionId, ContractorId, MaxLevel, LevelFrom, LocationLocaKey, SequenceLocaKey,
                       UnlockedBy))
