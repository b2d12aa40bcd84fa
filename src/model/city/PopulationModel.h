#pragma once
#include "model/city/CityLoopModel.h"
#include "model/core/ModelBase.h"

class IPopulationModel : public IReadOnlyModel {};

class PopulationModel : public ModelOf<CityLoopSessionData>, public IPopulationModel {
 public:
  void Init() override {}
};
