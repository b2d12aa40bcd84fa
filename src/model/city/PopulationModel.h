#pragma once
#include "engine/time/DateTime.h"
#include "model/city/CityLoopModel.h"
#include "model/core/ModelBase.h"

class IPopulationModel : public IReadOnlyModel {
 public:
  virtual std::int32_t MaxCount() const = 0;
  virtual std::int32_t GetCurrent(DateTime time) const = 0;
};

class PopulationModel : public ModelOf<CityLoopSessionData>, public IPopulationModel {
 public:
  void Init() override {}
  std::int32_t MaxCount() const override { return 0; }
  std::int32_t GetCurrent(DateTime) const override { return 0; }
  void UsePopulation(std::int32_t, DateTime) {}
};
