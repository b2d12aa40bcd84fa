#pragma once
#include "model/core/GameModelContext.h"

struct PermanentDispatcherUpgradeInput {
  std::int32_t UpgradeArticleId = 0;  ///< what the player pays with
};
BOOST_DESCRIBE_STRUCT(PermanentDispatcherUpgradeInput, (), (UpgradeArticleId))

struct TemporaryDispatcherHireInput {
  std::int32_t DefinitionId = 0;  ///< the offer
};
BOOST_DESCRIBE_STRUCT(TemporaryDispatcherHireInput, (), (DefinitionId))

void RegisterDispatcherCommands(Commands& commands);
