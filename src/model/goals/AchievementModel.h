#pragma once
#include "model/core/ModelBase.h"

struct AchievementSessionData {};
BOOST_DESCRIBE_STRUCT(AchievementSessionData, (), ())

class IAchievementModel : public IReadOnlyModel {};

class AchievementModel : public ModelOf<std::vector<AchievementSessionData>>, public IAchievementModel {
 public:
  void Init() override {}
};
