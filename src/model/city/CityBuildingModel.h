#pragma once
#include "model/core/ModelBase.h"

struct CityBuildingsSessionData {};
BOOST_DESCRIBE_STRUCT(CityBuildingsSessionData, (), ())

class ICityBuildingModel : public IReadOnlyModel {};

class CityBuildingModel : public ModelOf<CityBuildingsSessionData>, public ICityBuildingModel {
 public:
  void Init() override {}
};
