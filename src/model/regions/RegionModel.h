#pragma once
#include "model/core/ModelBase.h"

struct RegionsSessionData {};
BOOST_DESCRIBE_STRUCT(RegionsSessionData, (), ())

class IRegionModel : public IReadOnlyModel {};

class RegionModel : public ModelOf<RegionsSessionData>, public IRegionModel {
 public:
  void Init() override {}
};
