#pragma once
#include "model/core/BackendCommand.h"
#include "model/core/GameModelContext.h"

struct PurchaseTicketData {
  std::string Category;
};
BOOST_DESCRIBE_STRUCT(PurchaseTicketData, (), (Category))

struct UseTicketData {
  std::string Category;
  std::int32_t Count = 0;
};
BOOST_DESCRIBE_STRUCT(UseTicketData, (), (Category, Count))

void RegisterTicketCommands(Commands& commands);
void RegisterTicketBackendCommands(BackendCommands& commands);
