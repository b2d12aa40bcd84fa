#pragma once
#include "model/core/ModelBase.h"

struct RateBoxSessionData {};
BOOST_DESCRIBE_STRUCT(RateBoxSessionData, (), ())

class IRateBoxModel : public IReadOnlyModel {};

class RateBoxModel : public ModelOf<RateBoxSessionData>, public IRateBoxModel {
 public:
  void Init() override {}
};
