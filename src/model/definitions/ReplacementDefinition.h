#pragma once
#include "model/definitions/DefinitionBase.h"

enum class ReplacementType : std::int32_t { None, Job, CityBuildingUpgradeTask, TaskList, ShipContract };
BOOST_DESCRIBE_ENUM(ReplacementType, None, Job, CityBuildingUpgradeTask, TaskList, ShipContract)

/// What it takes to replace an offered task.
struct ReplacementDefinition : DefinitionBase {
  static constexpr std::string_view Table = "replacement";

  ReplacementType Id = ReplacementType::None;
  std::int32_t DelayAfterReplaced = 0;  ///< seconds until the next one of this kind
  std::int32_t ReplaceGemAmount = 0;    ///< gems

  ReplacementType Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(ReplacementDefinition, (), (Id, DelayAfterReplaced, ReplaceGemAmount))
