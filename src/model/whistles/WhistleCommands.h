#pragma once
#include "model/core/BackendCommand.h"
#include "model/core/GameModelContext.h"

struct CollectWhistleInput {
  std::string Category;
  std::int32_t Position = 0;
};
BOOST_DESCRIBE_STRUCT(CollectWhistleInput, (), (Category, Position))

struct CancelWhistleInput {
  std::string Category;
  std::int32_t Position = 0;
};
BOOST_DESCRIBE_STRUCT(CancelWhistleInput, (), (Category, Position))

void RegisterWhistleCommands(Commands& commands);
void RegisterWhistleBackendCommands(BackendCommands& commands);
