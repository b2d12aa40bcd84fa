#pragma once
#include "model/core/BackendCommand.h"
#include "model/core/GameModelContext.h"

struct CollectJobRewardInput {
  std::int32_t JobLocationId = 0;
};
BOOST_DESCRIBE_STRUCT(CollectJobRewardInput, (), (JobLocationId))

struct ReplaceJobInput {
  std::int32_t JobLocationId = 0;
};
BOOST_DESCRIBE_STRUCT(ReplaceJobInput, (), (JobLocationId))

struct ReplaceJobInstantlyInput {
  std::int32_t JobLocationId = 0;
  std::int32_t ArticleId = 0;  ///< gems, or a video
};
BOOST_DESCRIBE_STRUCT(ReplaceJobInstantlyInput, (), (JobLocationId, ArticleId))

void RegisterJobCommands(Commands& commands);
void RegisterJobBackendCommands(BackendCommands& commands);
