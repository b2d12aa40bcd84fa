#pragma once
#include "model/core/ModelBase.h"

struct EventsSessionData {};
BOOST_DESCRIBE_STRUCT(EventsSessionData, (), ())

class IEventsModel : public IReadOnlyModel {};

class EventsModel : public ModelOf<EventsSessionData>, public IEventsModel {
 public:
  void Init() override {}
};
