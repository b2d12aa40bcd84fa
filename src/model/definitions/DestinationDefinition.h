#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/JobRequirementData.h"

/// A place from which trains bring one article.
struct DestinationDefinition : DefinitionBase {
  static constexpr std::string_view Table = "destination";

  std::int32_t Id = 0;
  std::int32_t RegionId = 0;
  std::int32_t LocationId = 0;
  std::int32_t ArticleId = 0;
  std::string LocaKey;
  std::string SpriteId;
  std::int32_t Time = 0;  ///< seconds of the trip
  std::int32_t Multiplier = 0;
  std::int32_t Capacity = 0;           ///< -1: it may share its location with another destination
  std::int32_t TrainLimit = 0;         ///< trains it accepts until it refreshes; -1: no limit
  std::int32_t RefreshTime = 0;        ///< seconds
  JobRequirementsColumn Requirements;  ///< "rarity;3|region;1000"
  std::int32_t UnlockedBy = 0;

  std::int32_t Key() const { return Id; }
  bool HasCustomUnlock() const { return UnlockedBy > 0; }
};
BOOST_DESCRIBE_STRUCT(DestinationDefinition, (),
                      (Id, RegionId, LocationId, ArticleId, LocaKey, SpriteId, Time, Multiplier, Capacity, TrainLimit,
                       RefreshTime, Requirements, UnlockedBy))
