#pragma once
#include "model/core/ModelBase.h"

struct MonthlyRewardSessionData {};
BOOST_DESCRIBE_STRUCT(MonthlyRewardSessionData, (), ())

class IMonthlyRewardsModel : public IReadOnlyModel {};

class MonthlyRewardsModel : public ModelOf<MonthlyRewardSessionData>, public IMonthlyRewardsModel {
 public:
  void Init() override {}
};
