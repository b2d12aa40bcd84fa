#pragma once
#include "framework/events/IEvent.h"
#include "model/core/ModelBase.h"

struct JobsSessionData {};
BOOST_DESCRIBE_STRUCT(JobsSessionData, (), ())

class IJobModel : public IReadOnlyModel {};

class JobModel : public ModelOf<JobsSessionData>, public IJobModel {
 public:
  struct OnJobRewardedEvent : IEvent {
    std::int32_t JobType = 0;
    std::int32_t JobLocationId = 0;
  };

  void Init() override {}
};
