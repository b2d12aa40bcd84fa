#pragma once
#include "model/core/ModelBase.h"

struct MilestonesSessionData {};
BOOST_DESCRIBE_STRUCT(MilestonesSessionData, (), ())

class IMilestoneModel : public IReadOnlyModel {};

class MilestoneModel : public ModelOf<MilestonesSessionData>, public IMilestoneModel {
 public:
  void Init() override {}
};
