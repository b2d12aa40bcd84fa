#pragma once
#include "model/core/ModelBase.h"

struct TicketsSessionData {};
BOOST_DESCRIBE_STRUCT(TicketsSessionData, (), ())

class ITicketModel : public IReadOnlyModel {};

class TicketModel : public ModelOf<TicketsSessionData>, public ITicketModel {
 public:
  void Init() override {}
};
