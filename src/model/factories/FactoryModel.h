#pragma once
#include "model/core/ModelBase.h"

struct FactoriesSessionData {};
BOOST_DESCRIBE_STRUCT(FactoriesSessionData, (), ())

class IFactoryModel : public IReadOnlyModel {};

class FactoryModel : public ModelOf<FactoriesSessionData>, public IFactoryModel {
 public:
  void Init() override {}
};
