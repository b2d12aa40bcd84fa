#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// The wagons that a locomotive pulls, in their order.
struct TrainSetDefinition : DefinitionBase {
  static constexpr std::string_view Table = "train_set";

  std::int32_t LocomotiveId = 0;
  IntListColumn WagonIds;

  std::int32_t Key() const { return LocomotiveId; }
};
BOOST_DESCRIBE_STRUCT(TrainSetDefinition, (), (LocomotiveId, WagonIds))
