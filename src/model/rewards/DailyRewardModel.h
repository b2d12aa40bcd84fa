#pragma once
#include "model/core/ModelBase.h"

struct DailyRewardSessionData {};
BOOST_DESCRIBE_STRUCT(DailyRewardSessionData, (), ())

class IDailyRewardModel : public IReadOnlyModel {};

class DailyRewardModel : public ModelOf<DailyRewardSessionData>, public IDailyRewardModel {
 public:
  void Init() override {}
};
