#pragma once
#include "model/core/ModelBase.h"

struct AbTestsSessionData {};
BOOST_DESCRIBE_STRUCT(AbTestsSessionData, (), ())

class IAbTestModel : public IReadOnlyModel {};

class AbTestModel : public ModelOf<AbTestsSessionData>, public IAbTestModel {
 public:
  void Init() override {}
};
