#pragma once
#include "model/core/ModelBase.h"

struct JobsSessionData {};
BOOST_DESCRIBE_STRUCT(JobsSessionData, (), ())

class IJobModel : public IReadOnlyModel {};

class JobModel : public ModelOf<JobsSessionData>, public IJobModel {
 public:
  void Init() override {}
};
